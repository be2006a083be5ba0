/*
 * Registers an installer that binds the player's model, the initialisation flag, the cloud save
 * service, the saver of remote properties and the session model. The user and session models are
 * bound under their interfaces, where those are free.
 */
#include "account/cloud_save/user_remote_properties_saver.h"
#include "account/session_model.h"
#include "account/user_model.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"

namespace velmora
{
namespace
{
// Brings into the project who plays.
class UserInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<UserModel>().As<IUserModel>().IfFree();
        container.Bind<UserInitialisationModel>();
        container.Bind<UserService>();
        // Before anybody changes what is saved.
        container.Bind<UserRemotePropertiesSaver>().Order(-1);
        container.Bind<SessionModel>().As<ISessionModel>().IfFree();
    }
};
const RegisterNamed<IInstaller, UserInstaller> UserInstallerRegistered;
}
}
