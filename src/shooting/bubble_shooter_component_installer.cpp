#include "engine/scene/bind_from_scene.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "level/records/finished_levels_model_patcher.h"
#include "level/session/level_extra_shots_calculator.h"
#include "shooting/behaviours/booster_shoot_behaviours.h"
#include "shooting/behaviours/bubble_grid_adjuster.h"
#include "shooting/behaviours/place_on_grid_shoot_behaviour.h"
#include "shooting/bubble_shooter_controller.h"
#include "shooting/queue/composite_grid_item_generator.h"
#include "shooting/statistics/aim_analytics_model.h"
#include "shooting/statistics/bubbles_counter_model.h"
#include "shooting/statistics/user_shots_controller.h"
#include "shooting/view/bubble_shooter_shots_left_presenter.h"
#include "shooting/view/bubble_shooter_view.h"

namespace velmora
{
namespace
{
// Brings the shooter into a level, whose scene has one.
class BubbleShooterComponentInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<PlaceOnGridShootBehaviour>().As<IShootBehaviour, IDefaultShootBehaviour>();
        container.Bind<MulticolorShootBehaviour>().As<IShootBehaviour>();
        container.Bind<LineBlastBoosterShootBehaviour>().As<IShootBehaviour>();
        container.Bind<ColumnBlastBoosterShootBehaviour>().As<IShootBehaviour>();
        container.Bind<ShootBehaviourProvider>();
        container.Bind<LevelExtraShotsCalculator>();
        container.Bind<BubbleShooterModel>();
        container.Bind<BubbleGridAdjuster>();
        container.Bind<BubbleSnapper>();
        container.Bind<BubblesCounterModel>().As<ILevelInitializable>().AsSelf().Eager();
        container.Bind<AimAnalyticsModel>();
        container.Bind<UserShotsController>();
        container.Bind<BubbleShooterController>().As<IBubbleShooterController, ILevelInitializable>();
        container.Bind<ActualColorsAnalyzer>().As<IActualColorsAnalyzer>();
        container.Bind<BubbleShooterShotsLeftPresenter>().As<IBubbleShooterShotsLeftPresenter, ILevelInitializable>();
        BindFromScene<BubbleShooterView>(container).As<IBubbleShooterView>();
        container.Bind<BubbleShooterInteractionModel>();
        container.Bind<GridItemTypeQueue>().IfFree();
        container.Bind<InactiveGridItemTypeQueueCleaner>();
        container.Bind<FinishedLevelsModelPatcher>();
        InstallGridItemGenerators(container);
    }

private:
    static void InstallGridItemGenerators(Container& container)
    {
        container.Bind<CompositeGridItemGenerator>().As<IGridItemGenerator>().IfFree();
        container.Bind<ActualColorsGridItemGenerator>();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AdaptiveUserChallenge))
            container.Bind<LuckinessGridItemGenerator>();
        container.Bind<BucketGridItemGenerator>().As<ILevelInitializable>().AsSelf();
        container.Bind<InitialLevelColorsGridItemGenerator>().As<ILevelInitializable>().AsSelf();
    }
};
const RegisterNamed<IInstaller, BubbleShooterComponentInstaller> BubbleShooterComponentInstallerRegistered;
}
}
