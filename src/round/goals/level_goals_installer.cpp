#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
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
// Brings into a level what it takes to win it, and what that is worth.
class LevelGoalsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        container.Bind<LevelCompleteCoinsModel>().As<ILevelCompleteCoinsModel>();
        container.BindInstance(FindSettings<CollectBubbleLevelGoalIconsConfig>("level/goal_icons"));
        container.Bind<LevelGoalsAnalyzer>().As<ILevelGoalsAnalyzer>();
        container.Bind<LevelGoalsPresenter>().As<ILevelInitializable>();
        container.Bind<ClearAllBubblesLevelGoalPresenter>().As<ILevelGoalPresenter>();
        container.Bind<ClearAllBubblesLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IClearAllBubblesLevelGoalAnalyzer>();
        container.Bind<LeadUpGoalPresenter>().As<ILevelGoalPresenter>();
        container.Bind<LeadUpGoalAnalyzer>().As<ILevelGoalAnalyzer>();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Score) ||
            level.HasGoal(LevelGoalType::MaxScore))
        {
            container.Bind<MaxScoreLevelGoalPresenter>().As<ILevelGoalPresenter>().AsSelf();
            container.Bind<MaxScoreLevelGoalAnalyzer>().As<ILevelGoalAnalyzer>();
        }
        BindCollecting(container, level);
    }

private:
    // Collected items fly to one goal: of several to the one that asks for guests.
    static void BindCollecting(Container& container, const BubbleLevelVo& level)
    {
        using Goal = ICollectBubblesLevelGoalPresenter;
        bool isForGuests = level.HasGoal(LevelGoalType::CollectBubbles);
        bool isForCoins = level.HasGoal(LevelGoalType::BonusLevel);
        if (isForGuests)
        {
            container.Bind<CollectBubblesLevelGoalPresenter>().As<ILevelGoalPresenter, Goal>();
            container.Bind<CollectBubblesGoalAnalyzer>().As<ILevelGoalAnalyzer, ICollectBubblesLevelGoalAnalyzer>();
        }
        if (isForCoins)
        {
            auto presenter = container.Bind<BonusLevelGoalPresenter>();
            presenter.As<ILevelGoalPresenter>();
            if (!isForGuests)
                presenter.As<Goal>();
            container.Bind<BonusLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IBonusLevelGoalAnalyzer>();
        }
        if (!isForGuests && !isForCoins)
            container.Bind<CollectedWithoutGoalPresenter>().As<Goal>();
    }
};
const RegisterNamed<IInstaller, LevelGoalsInstaller> LevelGoalsInstallerRegistered;
}
}
