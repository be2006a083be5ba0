#include "shooting/bubble_shooter_component_installer.h"

#include "engine/scene/bind_from_scene.h"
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
const RegisterNamed<IInstaller, BubbleShooterComponentInstaller> BubbleShooterComponentInstallerRegistered;

void InstallGridItemGenerators(Container& container)
{
    container.Bind<CompositeGridItemGenerator>().As<IGridItemGenerator>().IfFree();
    container.Bind<ActualColorsGridItemGenerator>();
    if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AdaptiveUserChallenge))
        container.Bind<LuckinessGridItemGenerator>();
    container.Bind<BucketGridItemGenerator>().As<ILevelInitializable>().AsSelf();
    container.Bind<InitialLevelColorsGridItemGenerator>().As<ILevelInitializable>().AsSelf();
}
}

void BubbleShooterComponentInstaller::InstallBindings(Container& container)
{
    InstallCore(container);
    container.Bind<PlaceOnGridShootBehaviour>().As<IShootBehaviour, IDefaultShootBehaviour>();
    container.Bind<MulticolorShootBehaviour>().As<IShootBehaviour>();
    container.Bind<LineBlastBoosterShootBehaviour>().As<IShootBehaviour>();
    container.Bind<ColumnBlastBoosterShootBehaviour>().As<IShootBehaviour>();
    container.Bind<BubbleGridAdjuster>();
    container.Bind<BubbleSnapper>();
    container.Bind<AimAnalyticsModel>();
    container.Bind<UserShotsController>();
    container.Bind<BubbleShooterController>().As<IBubbleShooterController, ILevelInitializable>();
    container.Bind<BubbleShooterShotsLeftPresenter>().As<IBubbleShooterShotsLeftPresenter, ILevelInitializable>();
    container.Bind<FinishedLevelsModelPatcher>();
}

void BubbleShooterComponentInstaller::InstallCore(Container& container)
{
    container.Bind<ShootBehaviourProvider>();
    container.Bind<LevelExtraShotsCalculator>();
    container.Bind<BubbleShooterModel>();
    container.Bind<BubblesCounterModel>().As<ILevelInitializable>().AsSelf().Eager();
    container.Bind<ActualColorsAnalyzer>().As<IActualColorsAnalyzer>();
    BindFromScene<BubbleShooterView>(container).As<IBubbleShooterView>();
    container.Bind<BubbleShooterInteractionModel>();
    container.Bind<GridItemTypeQueue>().IfFree();
    container.Bind<InactiveGridItemTypeQueueCleaner>();
    InstallGridItemGenerators(container);
}
}
