/*
 * Binds the parts of the daily bonus into the lobby's container, or none of them when the feature
 * is switched off.
 */
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "lobby/daily_bonus/daily_bonus_controller.h"

namespace velmora
{
namespace
{
// Brings the daily gift into the lobby.
class DailyBonusInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& features = container.Resolve<IFeaturesModel>();
        if (!features.IsFeatureEnabled(FeatureType::DailyBonus))
            return;
        container.Bind<DailyBonusModel>();
        // Bound as itself too, because the controller and the tutorial ask for this very class and
        // not for the window interface.
        container.Bind<DailyBonusPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<DailyBonusController>();
        container.Bind<DailyBonusTutorialPresenter>();
        container.Bind<DailyBonusConfigurationService>().IfFree();
        container.Bind<DailyBonusConfigurationInitializer>().Order(-1);
        // The notification controller takes INotificationsController by reference, so the switch
        // alone isn't enough: one must be bound as well.
        if (features.IsFeatureEnabled(FeatureType::Notifications) && container.Has<INotificationsController>())
            container.Bind<DailyBonusNotificationController>();
    }
};
const RegisterNamed<IInstaller, DailyBonusInstaller> DailyBonusInstallerRegistered;
}
}
