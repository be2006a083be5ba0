/*
 * Binds the online services to the container: first the platform, sign-in and storage services,
 * then the initializer and the database, whose constructors take the platform and the document
 * store by reference. The rest of the program can ask for those two by interface. Registration
 * happens through a constant at namespace scope.
 */
#include "account/cloud_platform/firebase_initializer.h"
#include "account/cloud_save/firestore_database.h"
#include "engine/container/container.h"
#include "engine/outside/files.h"
#include "engine/scene/scene_manager.h"
#include "services/cloud_platform.h"
#include "services/document_store.h"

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
        InstallServices(container);
        container.Bind<FirebaseInitializer>().As<IFirebaseInitializer>().IfFree();
        container.Bind<FirestoreDatabase>().As<IDatabase, IOnlineService>().IfFree();
    }

private:
    static void InstallServices(Container& container)
    {
        container.BindInstance(services::CloudFolder{DataFolder() / "cloud"}).IfFree();
        container.Bind<services::CloudPlatform>();
        // Both sign-ins share one interface and stay reachable by their own types, for whoever
        // needs a particular one.
        container.Bind<services::GoogleSignIn>().As<services::IdentityProvider>().AsSelf();
        container.Bind<services::AppleSignIn>().As<services::IdentityProvider>().AsSelf();
        container.Bind<services::Accounts>().With(DataFolder() / "signed_in.json");
        container.Bind<services::DocumentStore>();
    }
};
// Its construction during static initialization does the registering; no code here refers to it by
// name.
const RegisterNamed<IInstaller, FirebaseInstaller> FirebaseInstallerRegistered;
}
}
