/*
 * Decides whether a level has points at all, then binds what counts them and what shows them.
 * InstallBindings reads the level and the feature switch, and runs InstallCore before InstallUI.
 * InstallCore doesn't look at the switch itself, so whoever calls it directly gets the counting in
 * any case.
 */
#include "round/score/score_installer.h"

#include "engine/container/container.h"
#include "level/features/features_model.h"
#include "round/score/level_complete_animation_score_indication.h"
#include "round/score/score_indication_controller.h"
#include "round/score/score_level_completed_popup_controller.h"
#include "round/score/score_progress_bar_panel_presenter.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, ScoreInstaller> ScoreInstallerRegistered;
}

void ScoreInstaller::InstallBindings(Container& container)
{
    auto& level = container.Resolve<BubbleLevelVo>();
    // A MaxScore goal brings the points even with the feature off. The feature is asked only when
    // there is no such goal.
    if (!level.HasGoal(LevelGoalType::MaxScore) &&
        !container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Score))
        return;
    InstallCore(container, level);
    InstallUI(container, level);
}

void ScoreInstaller::InstallCore(Container& container, const BubbleLevelVo& level)
{
    // IfFree leaves a binding that is already there in place.
    container.Bind<GridItemGeneratorAnalyticsModel>().As<IGridItemGeneratorAnalyticsModel>().IfFree();
    container.Bind<ScoredEvents>();
    container.Bind<ScoreController>();
    container.Bind<ScoreModel>();
    container.Bind<ScoreCalculator>();
    container.Bind<ScoreCalculationConfig>();
    container.Bind<ScoreCalculationConfigInitializer>();
    container.Bind<ScoreAnalyticsService>();
    if (level.HasGoal(LevelGoalType::LeadUp))
        container.Bind<LeadUpScoreController>();
}

void ScoreInstaller::InstallUI(Container& container, const BubbleLevelVo& level)
{
    container.Bind<ScoreIndicationView::Pool>().With(ScoreIndicationView::TenReady());
    container.Bind<ScoreIndicationController>();
    container.Bind<LevelCompleteAnimationScoreIndication>();
    container.Bind<ScoreLevelCompletedPopupController>();
    // Without star costs there must be no bar, because ScoreProgressBarPanel::Init throws on an
    // empty list. The name picks the template: a level with characters gets the bar that sits
    // below them.
    if (!level.ScoreStarCosts.empty())
        container.Bind<ScoreProgressBarPanelPresenter>().With(
            std::string(level.CharacterIds.empty() ? "ScoreProgressBarPanel" : "ScoreProgressBarPanelBelowCharacters"));
}
}
