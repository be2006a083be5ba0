#include "shooting/installers/bubble_shooter_component_installer.h"

#include "engine/scene/scene.h"
#include "level/records/finished_levels_model_patcher.h"
#include "level/session/level_extra_shots_calculator.h"
#include "shooting/behaviours/bubble_grid_adjuster.h"
#include "shooting/behaviours/place_on_grid_shoot_behaviour.h"
#include "shooting/bubble_shooter_controller.h"
#include "shooting/queue/composite_grid_item_generator.h"
#include "shooting/statistics/user_shots_controller.h"
#include "shooting/view/bubble_shooter_shots_left_presenter.h"
#include "shooting/view/bubble_shooter_view.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, BubbleShooterComponentInstaller> BubbleShooterComponentInstallerRegistered;
}

void BubbleShooterComponentInstaller::InstallBindings(Container& container)
{
    InstallShootBehaviours(container);
    container.Bind<LevelExtraShotsCalculator>();
    container.Bind<BubbleShooterModel>();
    container.Bind<BubbleGridAdjuster>();
    container.Bind<BubbleSnapper>();
    container.Bind<UserShotsController>();
    container.Bind<BubbleShooterController>().As<IBubbleShooterController, ILevelInitializable>();
    container.Bind<ActualColorsAnalyzer>().As<IActualColorsAnalyzer>();
    container.Bind<BubbleShooterShotsLeftPresenter>()
        .As<IBubbleShooterShotsLeftPresenter, ILevelInitializable>();
    container.BindInstance(Ref(_scene.FindFirst<BubbleShooterView>(true))).As<IBubbleShooterView>();
    container.Bind<BubbleShooterInteractionModel>();
    container.Bind<GridItemTypeQueue>().IfFree();
    container.Bind<InactiveGridItemTypeQueueCleaner>();
    container.Bind<FinishedLevelsModelPatcher>();
    InstallGridItemGenerators(container);
}

void BubbleShooterComponentInstaller::InstallShootBehaviours(Container& container)
{
    container.Bind<PlaceOnGridShootBehaviour>().As<IShootBehaviour, IDefaultShootBehaviour>();
    container.Bind<ShootBehaviourProvider>();
}

void BubbleShooterComponentInstaller::InstallGridItemGenerators(Container& container) const
{
    container.Bind<CompositeGridItemGenerator>().As<IGridItemGenerator>().IfFree();
    container.Bind<ActualColorsGridItemGenerator>();
    if (_features.IsFeatureEnabled(FeatureType::AdaptiveUserChallenge))
        container.Bind<LuckinessGridItemGenerator>();
    container.Bind<BucketGridItemGenerator>().As<ILevelInitializable>().AsSelf();
    container.Bind<InitialLevelColorsGridItemGenerator>().As<ILevelInitializable>().AsSelf();
}
}
