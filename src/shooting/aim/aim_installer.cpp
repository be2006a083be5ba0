#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "shooting/aim/aim_controller.h"
#include "shooting/aim/aim_line_points_calculator.h"
#include "shooting/aim/aim_line_presenter.h"
#include "shooting/aim/aim_model.h"
#include "shooting/aim/column_booster_matcher.h"
#include "shooting/aim/grid_snapper.h"
#include "shooting/aim/tap_to_shoot/tap_to_shoot_fail_feedback.h"

namespace velmora
{
namespace
{
// Brings the aim into a level. It comes after the shooter that it belongs to: what the aim is shown at has to be there.
class AimInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<AimHelperSettings>();
        container.Bind<AimHelperContainerModel>();
        container.Bind<AimLinePointsCalculator>().As<IAimLinePointsCalculator>();
        container.Bind<GridSnapper>();
        container.Bind<AimLineDebugUtil>();
        container.Bind<AimModel>().As<IAimModel>();
        container.Bind<AimLimiter>();
        container.Bind<AimLimiterModel>();
        container.Bind<AimInput>();
        container.Bind<ColumnBoosterMatcher>().As<IBoosterMatcher>().AsSelf();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::TapToShoot))
            BindTapping(container);
        else
            BindDragging(container);
    }

private:
    static void BindDragging(Container& container)
    {
        container.Bind<AimController>().As<ILevelInitializable>().AsSelf();
        container.Bind<AimLinePresenter>().As<ILevelInitializable>();
        container.Bind<AimHelper>().As<ILevelInitializable>().AsSelf();
    }
    static void BindTapping(Container& container)
    {
        container.Bind<TapToShootController>().As<ILevelInitializable>().AsSelf();
        container.Bind<TapToShootFailFeedbackController>().As<ILevelInitializable>();
        container.Bind<TapToShootFailFeedbackPanelPresenter>();
    }
};
const RegisterNamed<IInstaller, AimInstaller> AimInstallerRegistered;
}
}
