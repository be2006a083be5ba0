/*
 * Binds what judges, shows and rewards the goals of a level, chosen by the goals in its
 * BubbleLevelVo and by the score feature. InstallBindings begins with InstallCore, which binds the
 * coins model and the analyzers, and then adds the icons and the presenters. The level and the
 * features model have to be in the container before either runs.
 */
#include "round/goals/level_goals_installer.h"

#include "engine/container/container.h"
#include "engine/scene/settings.h"
#include "level/features/features_model.h"
#include "round/goals/goal_presenters.h"
#include "round/goals/level_complete_coins_model.h"
#include "round/goals/level_goals_analyzer.h"
#include "round/goals/level_goals_presenter.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, LevelGoalsInstaller> LevelGoalsInstallerRegistered;

// Decides for the analyzer and the presenter alike, so that they follow one rule. The feature
// alone is enough, even if the score is no goal of the level.
bool IsForScore(Container& container)
{
    return container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Score) ||
           container.Resolve<BubbleLevelVo>().HasGoal(LevelGoalType::MaxScore);
}

// Collected items fly to one goal: of several to the one that asks for guests.
void BindCollecting(Container& container)
{
    using Goal = ICollectBubblesLevelGoalPresenter;
    auto& level = container.Resolve<BubbleLevelVo>();
    bool isForGuests = level.HasGoal(LevelGoalType::CollectBubbles);
    bool isForCoins = level.HasGoal(LevelGoalType::BonusLevel);
    // Goal gets one binding in every case. Guests and coins together give it to the guests'
    // presenter, coins alone to the bonus presenter, and neither to the one without a goal.
    if (isForGuests)
        container.Bind<CollectBubblesLevelGoalPresenter>().As<ILevelGoalPresenter, Goal>();
    if (isForCoins)
    {
        auto presenter = container.Bind<BonusLevelGoalPresenter>();
        presenter.As<ILevelGoalPresenter>();
        if (!isForGuests)
            presenter.As<Goal>();
    }
    if (!isForGuests && !isForCoins)
        container.Bind<CollectedWithoutGoalPresenter>().As<Goal>();
}
}

void LevelGoalsInstaller::InstallBindings(Container& container)
{
    InstallCore(container);
    container.BindInstance(FindSettings<CollectBubbleLevelGoalIconsConfig>("level/goal_icons"));
    container.Bind<LevelGoalsPresenter>().As<ILevelInitializable>();
    // LevelGoalsPresenter throws when a goal of the level has no presenter, so each goal type that
    // levels use needs a binding here or in BindCollecting.
    container.Bind<ClearAllBubblesLevelGoalPresenter>().As<ILevelGoalPresenter>();
    container.Bind<LeadUpGoalPresenter>().As<ILevelGoalPresenter>();
    if (IsForScore(container))
        container.Bind<MaxScoreLevelGoalPresenter>().As<ILevelGoalPresenter>().AsSelf();
    BindCollecting(container);
}

void LevelGoalsInstaller::InstallCore(Container& container)
{
    auto& level = container.Resolve<BubbleLevelVo>();
    container.Bind<LevelCompleteCoinsModel>().As<ILevelCompleteCoinsModel>();
    container.Bind<LevelGoalsAnalyzer>().As<ILevelGoalsAnalyzer>();
    // Bound in every level, because CalculateBubblesToClearLeft looks for this analyzer whatever
    // the goals are.
    container.Bind<ClearAllBubblesLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IClearAllBubblesLevelGoalAnalyzer>();
    container.Bind<LeadUpGoalAnalyzer>().As<ILevelGoalAnalyzer>();
    if (IsForScore(container))
        container.Bind<MaxScoreLevelGoalAnalyzer>().As<ILevelGoalAnalyzer>();
    // The same conditions as in BindCollecting, so a presenter of guests or coins finds its
    // analyzer bound.
    if (level.HasGoal(LevelGoalType::CollectBubbles))
        container.Bind<CollectBubblesGoalAnalyzer>().As<ILevelGoalAnalyzer, ICollectBubblesLevelGoalAnalyzer>();
    if (level.HasGoal(LevelGoalType::BonusLevel))
        container.Bind<BonusLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IBonusLevelGoalAnalyzer>();
}
}
