#include "round/scene/bubbles_game_settings_installer.h"

#include "actions/matchers/falling_bubbles_checker.h"
#include "engine/scene/settings.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_drop_effect_view.h"
#include "grid/views/bubble_spawner.h"
#include "level/lead_up/lead_up_model.h"
#include "level/search/root_navigator.h"
#include "level/session/level_animation_model.h"
#include "round/analysis/level_complete_analyzer.h"
#include "round/intro/bubble_level_intro_presenter.h"
#include "round/layout/grid_item_type_changed_controller.h"
#include "round/reactions/bubble_pop_controller.h"
#include "shooting/aim/aim_line_points_calculator.h"
#include "shooting/bubble_shooter_controller.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, BubblesGameSettingsInstaller> BubblesGameSettingsInstallerRegistered;
}

void BubblesGameSettingsInstaller::InstallBindings(Container& container)
{
    container.BindInstance(FindSettings<LevelResizeConfig>("level/sizes"));
    container.BindInstance(FindSettings<BubbleGameSettings>("level/bubble_game")).As<IBubbleGameSettings>();
    container.Bind<LevelCompleteAnalyzer>().As<ILevelCompleteAnalyzer>();
    container.Bind<LevelResultGradeAnalyzer>();
    container.Bind<FallingBubblesChecker>();
    container.Bind<BubbleViewsRepository>();
    container.Bind<BubblePopController>().As<IBubblePopController, ILevelInitializable>();
    container.Bind<GridItemTypeChangedController>().As<ILevelInitializable>();
    container.Bind<BubbleLevelIntroPresenter>().As<IBubbleLevelIntroPresenter>();
    container.Bind<BubbleViewsContainerPresenter>();
    container.Bind<BubbleLevelInitialBubblesPlacer>();
    container.Bind<PopEffectConfig>();
    container.Bind<PopEffectFactory>();
    container.Bind<BubbleSpawner>();
    container.Bind<PopEffectPool>();
    container.Bind<BubbleView::Factory>();
    container.Bind<CustomBubbleCreator>().As<IBubbleCreator>();
    container.Bind<BubbleCreator>().As<IBubbleCreator>().OnlyFor<BubbleShooterController>();
    container.Bind<BubbleLevelModel>().IfFree();
    container.Bind<LevelAnimationModel>();
    container.Bind<AimHelperContainerModel>();
    container.Bind<AimLinePointsCalculator>().As<IAimLinePointsCalculator>();
    container.Bind<LeadUpModel>();
    container.Bind<RootNavigator>();
    container.Bind<BubbleDropEffectView::Pool>().With(BubbleDropEffectView::TenReady());
    GridItemIdFactory::Init();
}
}
