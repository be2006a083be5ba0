/*
 * Adds the currency collected in a bonus level to the reward for completing it. The installer
 * wraps the coins model in the decorator only if the level has the BonusLevel goal, so other
 * levels keep their model unchanged.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "foundation/values/balance.h"
#include "level/file/bubble_level_vo.h"
#include "round/goals/goal_analyzers.h"
#include "round/goals/level_complete_coins_model.h"

namespace velmora
{
namespace
{
// The coins that were collected in the level are the player's, too.
class LevelCompleteBonusLevelCoinsModelDecorator : public ILevelCompleteCoinsModel
{
public:
    LevelCompleteBonusLevelCoinsModelDecorator(ILevelCompleteCoinsModel& inner, const IBonusLevelGoalAnalyzer& goal)
        : _inner(inner)
        , _goal(goal)
    {
    }
    int OverAllReward() const override
    {
        // The reward is widened to 64 bits before the addition, so the sum can't overflow an int
        // on its way to AsBalance. The goal state is read at each call, so the result follows what
        // has been collected.
        return AsBalance(std::int64_t{_inner.OverAllReward()} + _goal.LevelGoalState().CurrencyCollected);
    }

private:
    ILevelCompleteCoinsModel& _inner;
    const IBonusLevelGoalAnalyzer& _goal;
};

// Lets a level for collecting coins pay them.
class BonusLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (container.Resolve<BubbleLevelVo>().HasGoal(LevelGoalType::BonusLevel))
            container.Decorate<ILevelCompleteCoinsModel, LevelCompleteBonusLevelCoinsModelDecorator>();
    }
};
const RegisterNamed<IInstaller, BonusLevelInstaller> BonusLevelInstallerRegistered;
}
}
