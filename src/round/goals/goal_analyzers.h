#pragma once

#include "config/common/common_remote_config.h"
#include "grid/grid_item_types.h"
#include "level/lead_up/lead_up_model.h"
#include "level/session/bubble_level_model.h"
#include "level/session/collect_bubbles_config.h"
#include "round/goals/level_goal_analyzer.h"
#include "shooting/statistics/bubbles_counter_model.h"

#include <map>
#include <optional>

namespace velmora
{
struct ClearAllBubblesLevelGoalState
{
    static constexpr velmora::LevelGoalType LevelGoalType = velmora::LevelGoalType::CleaAllBubbles;
    int BubblesToClearLeft = 0;
};

struct CollectBubblesLevelGoalState
{
    static constexpr velmora::LevelGoalType LevelGoalType = velmora::LevelGoalType::CollectBubbles;
    int Collected = 0;
    int Total = 0; // the most there ever were at once

    // What is on the grid now tells how much was collected.
    void Update(int onGrid);
    bool IsReached() const { return Total > 0 && Collected == Total; }
};

// Coins are collected too, and each is worth something.
struct BonusLevelGoalState : CollectBubblesLevelGoalState
{
    static constexpr velmora::LevelGoalType LevelGoalType = velmora::LevelGoalType::BonusLevel;
    int CurrencyCollected = 0;
};

// So many items of these types are on the grid.
int CountOnGrid(const BubbleLevelModel& level, const GridItemTypeSet& types);

class IClearAllBubblesLevelGoalAnalyzer
{
public:
    virtual ~IClearAllBubblesLevelGoalAnalyzer() = default;
    virtual int BubblesToClearLeft() const = 0;
    virtual const ClearAllBubblesLevelGoalState& LevelGoalState() = 0;
};

class ICollectBubblesLevelGoalAnalyzer
{
public:
    virtual ~ICollectBubblesLevelGoalAnalyzer() = default;
    virtual const CollectBubblesLevelGoalState& LevelGoalState() = 0;
};

class IBonusLevelGoalAnalyzer
{
public:
    virtual ~IBonusLevelGoalAnalyzer() = default;
    // As it was when it was last updated.
    virtual const BonusLevelGoalState& LevelGoalState() const = 0;
    virtual void UpdateState() = 0;
};

// Every bubble has to go; obstacles and helpers may stay.
class ClearAllBubblesLevelGoalAnalyzer : public ILevelGoalAnalyzer, public IClearAllBubblesLevelGoalAnalyzer
{
public:
    explicit ClearAllBubblesLevelGoalAnalyzer(BubbleLevelModel& level);

    velmora::LevelGoalType LevelGoalType() const override { return _state.LevelGoalType; }
    int GoalItemsLeft() override { return LevelGoalState().BubblesToClearLeft; }
    bool IsGoalReached() override { return GoalItemsLeft() == 0; }
    int BubblesToClearLeft() const override { return _state.BubblesToClearLeft; }
    const ClearAllBubblesLevelGoalState& LevelGoalState() override;

private:
    BubbleLevelModel& _level;
    ClearAllBubblesLevelGoalState _state;
};

// Creatures, fruits, hats and coins have to come down.
class CollectBubblesGoalAnalyzer : public ILevelGoalAnalyzer, public ICollectBubblesLevelGoalAnalyzer
{
public:
    explicit CollectBubblesGoalAnalyzer(BubbleLevelModel& level)
        : _level(level)
    {
    }

    velmora::LevelGoalType LevelGoalType() const override { return _state.LevelGoalType; }
    int GoalItemsLeft() override { return LevelGoalState().Total - _state.Collected; }
    bool IsGoalReached() override { return LevelGoalState().IsReached(); }
    const CollectBubblesLevelGoalState& LevelGoalState() override;

private:
    BubbleLevelModel& _level;
    CollectBubblesLevelGoalState _state;
};

// The character has to reach the top row.
class LeadUpGoalAnalyzer : public ILevelGoalAnalyzer
{
public:
    explicit LeadUpGoalAnalyzer(LeadUpModel& leadUp)
        : _leadUp(leadUp)
    {
    }

    velmora::LevelGoalType LevelGoalType() const override { return velmora::LevelGoalType::LeadUp; }
    int GoalItemsLeft() override { return _leadUp.LeadUpGridPosition().y; }
    // Higher up than the top row is as good.
    bool IsGoalReached() override { return GoalItemsLeft() <= 0; }

private:
    LeadUpModel& _leadUp;
};

// Nothing at all may be left under the ceiling.
class MaxScoreLevelGoalAnalyzer : public ILevelGoalAnalyzer
{
public:
    explicit MaxScoreLevelGoalAnalyzer(BubbleLevelModel& level)
        : _level(level)
    {
    }

    velmora::LevelGoalType LevelGoalType() const override { return velmora::LevelGoalType::MaxScore; }
    int GoalItemsLeft() override { return 0; }
    bool IsGoalReached() override;

private:
    BubbleLevelModel& _level;
};

// As many coins as the shots allow: the level can't be lost, and what was collected by its end is the player's.
class BonusLevelGoalAnalyzer : public ILevelGoalAnalyzer, public IBonusLevelGoalAnalyzer
{
public:
    BonusLevelGoalAnalyzer(BubbleLevelModel& level, BubblesCounterModel& counter, ICommonRemoteConfig& settings)
        : _level(level)
        , _counter(counter)
        , _settings(settings)
    {
    }

    velmora::LevelGoalType LevelGoalType() const override { return velmora::LevelGoalType::BonusLevel; }
    int GoalItemsLeft() override;
    bool IsGoalReached() override;
    const BonusLevelGoalState& LevelGoalState() const override { return _state; }
    void UpdateState() override;

private:
    BubbleLevelModel& _level;
    BubblesCounterModel& _counter;
    ICommonRemoteConfig& _settings;
    BonusLevelGoalState _state;
    std::map<int, int> _currencyByShot;
    std::optional<float> _exchangeRate;
};
}
