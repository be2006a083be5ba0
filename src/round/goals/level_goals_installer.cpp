#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "round/goals/goal_analyzers.h"
#include "round/goals/level_complete_coins_model.h"
#include "round/goals/level_goals_analyzer.h"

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
        container.Bind<LevelCompleteCoinsModel>().As<ILevelCompleteCoinsModel>();
        container.Bind<LevelGoalsAnalyzer>().As<ILevelGoalsAnalyzer>();
        container.Bind<ClearAllBubblesLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IClearAllBubblesLevelGoalAnalyzer>();
        container.Bind<LeadUpGoalAnalyzer>().As<ILevelGoalAnalyzer>();
        auto& level = container.Resolve<BubbleLevelVo>();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Score) ||
            level.HasGoal(LevelGoalType::MaxScore))
            container.Bind<MaxScoreLevelGoalAnalyzer>().As<ILevelGoalAnalyzer>();
        if (level.HasGoal(LevelGoalType::BonusLevel))
            container.Bind<BonusLevelGoalAnalyzer>().As<ILevelGoalAnalyzer, IBonusLevelGoalAnalyzer>();
        if (level.HasGoal(LevelGoalType::CollectBubbles))
            container.Bind<CollectBubblesGoalAnalyzer>().As<ILevelGoalAnalyzer, ICollectBubblesLevelGoalAnalyzer>();
    }
};
const RegisterNamed<IInstaller, LevelGoalsInstaller> LevelGoalsInstallerRegistered;
}
}
