/*
 * Registers an installer that binds everything the player's account needs: the providers with the
 * chooser in front of them, one of two account services, the model, the controller, the popups and
 * the resolver of progress. The account service is picked by a key in the stored preferences, so
 * the preferences must be resolvable from the container before this installer runs. Other code
 * asks for IAuthService and needn't know which of the two it got.
 */
#include "account/auth/chosen_sign_in_provider.h"
#include "account/auth/firebase_auth_service.h"
#include "account/auth/offline_mode_auth_service.h"
#include "account/development/identity_provider_window.h"
#include "account/popups/sign_out_popup.h"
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
        // The key in the file begins with a small letter, unlike the field.
        fields("webClientId", &FirebaseAuthClientConfig::WebClientId);
    }
};

// Brings into the project the player's account and the ways to sign in and out.
class AuthInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        InstallProviders(container);
        // Only the key's presence is asked, so a stored "false" would choose the offline service
        // as well.
        if (container.Resolve<IPlayerPrefsRepository>().HasKey(OfflineModePlayerPrefsKeys::EnableOfflineModePrefsKey))
            container.Bind<OfflineModeAuthService>().As<IAuthService, IOnlineService>().IfFree();
        else
            container.Bind<FirebaseAuthService>().As<IAuthService, IOnlineService>().IfFree();
        container.Bind<AuthModel>();
        container.Bind<AuthController>();
        InstallPopups(container);
        container.Bind<UserProgressPopups>();
        container.Bind<UserProgressResolver>();
    }

private:
    static void InstallProviders(Container& container)
    {
        auto config = FindSettings<FirebaseAuthClientConfig>("auth_client");
        // The id is a plain string, which no type in the container stands for, so it is handed to
        // the constructor here.
        container.Bind<GoogleSignInProvider>().With(config->WebClientId);
        container.Bind<AppleSignInProvider>();
        container.Bind<EmailPasswordSignInProvider>();
        container.Bind<ChosenSignInProvider>().As<ISignInProvider>().IfFree();
        container.Bind<IdentityProvidersController>();
    }

    // The fold makes one binding per presenter, in the order listed, each reachable both as a
    // window presenter and as its own type. A new popup needs only its name in InstallPopups.
    template <class... Presenters>
    static void BindWindows(Container& container)
    {
        (container.Bind<Presenters>().template As<IUIFrameWindowPresenter>().AsSelf(), ...);
    }
    static void InstallPopups(Container& container)
    {
        BindWindows<LoginConnectedPresenter, LoginFailedPresenter, SignOutPresenter, SaveProgressPopupPresenter,
                    SaveProgressConfirmPopupPresenter, AuthLoadingPopupPresenter, SignInPopupPresenter,
                    EmailPasswordSignInPopupPresenter, IdentityProviderWindowPresenter>(container);
    }
};
const RegisterNamed<IInstaller, AuthInstaller> AuthInstallerRegistered;
}
}
