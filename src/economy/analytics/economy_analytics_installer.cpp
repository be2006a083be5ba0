/*
 * Binds the two reports and their users: the envelope builder for records, and the classes that
 * pass the player's properties to the analytics SDK. The builder takes both reports, the tracker
 * the one on goods, and the values initializer the one on build and machine. Listener and
 * initializer know the tracker through its interface.
 */
#include "economy/analytics/envelope_parameters_builder.h"
#include "economy/analytics/firebase_user_property_listener.h"
#include "economy/analytics/firebase_user_property_values_initializer.h"
#include "engine/scene/scene_manager.h"

namespace velmora
{
namespace
{
// Brings into the project what reports tell of the player, the build and the machine.
class EconomyAnalyticsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<OwnedGoodsReport>();
        container.Bind<BuildAndMachineReport>();
        container.Bind<EnvelopeParametersBuilder>().As<IEnvelopeParametersBuilder>();
        container.Bind<FirebaseAnalyticsUserPropertyTracker>().As<IFirebaseAnalyticsUserPropertyTracker>().IfFree();
        container.Bind<FirebaseUserPropertyListener>();
        container.Bind<FirebaseUserPropertyValuesInitializer>();
    }
};
const RegisterNamed<IInstaller, EconomyAnalyticsInstaller> EconomyAnalyticsInstallerRegistered;
}
}
