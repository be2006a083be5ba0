#include "account/auth/auth_model.h"
#include "account/auth/firebase_auth_service.h"
#include "account/auth/google_sign_in_provider.h"
#include "account/auth/offline_mode_auth_service.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"

namespace velmora
{
namespace
{
// What the game is called at the companies that vouch for players, from assets/settings/auth_client.json.
struct FirebaseAuthClientConfig
{
    std::string WebClientId;
    static void Describe(Fields<FirebaseAuthClientConfig>& fields)
    {
        fields("webClientId", &FirebaseAuthClientConfig::WebClientId);
    }
};

// Brings into the project the player's account and the ways to sign in.
class AuthInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto config = FindSettings<FirebaseAuthClientConfig>("auth_client");
        container.Bind<GoogleSignInProvider>().As<ISignInProvider>().With(config->WebClientId);
        if (container.Resolve<IPlayerPrefsRepository>().HasKey(OfflineModePlayerPrefsKeys::EnableOfflineModePrefsKey))
            container.Bind<OfflineModeAuthService>().As<IAuthService, IOnlineService>().IfFree();
        else
            container.Bind<FirebaseAuthService>().As<IAuthService, IOnlineService>().IfFree();
        container.Bind<AuthModel>();
    }
};
const RegisterNamed<IInstaller, AuthInstaller> AuthInstallerRegistered;
}
}
