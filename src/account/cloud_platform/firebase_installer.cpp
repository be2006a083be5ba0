#include "account/cloud_platform/firebase_initializer.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "services/cloud_platform.h"

namespace velmora
{
namespace
{
// Brings into the project the platform behind accounts, saves in the cloud and analytics.
class FirebaseInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<services::CloudPlatform>();
        container.Bind<FirebaseInitializer>().As<IFirebaseInitializer>().IfFree();
    }
};
const RegisterNamed<IInstaller, FirebaseInstaller> FirebaseInstallerRegistered;
}
}
