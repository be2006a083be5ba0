/*
 * Works out progress on goals from the item totals in the level model. The collecting goals
 * compare the present total with the highest one seen, so they have to be updated while the items
 * are still on the grid. The bonus goal also turns the coins of the current shot into currency,
 * kept by shot.
 */
#include "round/goals/goal_analyzers.h"

#include "engine/text/numbers.h"
#include "level/session/non_countable_bubbles_config.h"

#include <algorithm>

namespace velmora
{
int CountOnGrid(const BubbleLevelModel& level, const GridItemTypeSet& types)
{
    int count = 0;
    for (GridItemType type : types)
        count += level.TotalOf(type);
    return count;
}

// With 5 on the grid, then 3, Collected is 2 of 5. If 7 are there next, Total rises to 7 and
// Collected falls back to 0.
void CollectBubblesLevelGoalState::Update(int onGrid)
{
    Total = std::max(Total, onGrid);
    Collected = Total - onGrid;
}

ClearAllBubblesLevelGoalAnalyzer::ClearAllBubblesLevelGoalAnalyzer(BubbleLevelModel& level)
    : _level(level)
{
    // Called for its effect: it fills _state, so that BubblesToClearLeft() has a count from the
    // start.
    LevelGoalState();
}

const ClearAllBubblesLevelGoalState& ClearAllBubblesLevelGoalAnalyzer::LevelGoalState()
{
    _state.BubblesToClearLeft = 0;
    for (auto& [type, total] : _level.TypeTotals())
        if (!NonCountableBubblesConfig::IsNonCountable(type))
            _state.BubblesToClearLeft += total;
    return _state;
}

const CollectBubblesLevelGoalState& CollectBubblesGoalAnalyzer::LevelGoalState()
{
    _state.Update(CountOnGrid(_level, CollectBubblesConfig::Types));
    return _state;
}

bool MaxScoreLevelGoalAnalyzer::IsGoalReached()
{
    // The ceiling is never counted.
    return std::ranges::all_of(_level.TypeTotals(), [](auto& total) { return total.second == 0; });
}

int BonusLevelGoalAnalyzer::GoalItemsLeft()
{
    UpdateState();
    return _state.Total - _state.Collected;
}

bool BonusLevelGoalAnalyzer::IsGoalReached()
{
    UpdateState();
    // Running out of shots reaches the goal too, even with coins still on the grid.
    return _state.IsReached() || _level.ShotsLeft() < 1;
}

void BonusLevelGoalAnalyzer::UpdateState()
{
    _state.Update(CountOnGrid(_level, GridItemTypes::Coins));
    if (!_exchangeRate)
        _exchangeRate = _settings.GetValue("BonusLevelCoinsExchangeRate", 1.f);
    int shot = _counter.FiredBubblesCount;
    int coins =
        _counter.GetBubblesPopped(shot, GridItemTypes::Coins) + _counter.GetBubblesFallen(shot, GridItemTypes::Coins);
    // A shot is rounded as a whole, however often it is looked at.
    _currencyByShot[shot] = static_cast<int>(RoundAwayFromZero(static_cast<float>(coins) * *_exchangeRate));
    // Summed afresh each time. At a rate of 0.5, two shots of 3 coins give 2 + 2 = 4; rounding the
    // sum of 6 would give 3. Looking at a shot again overwrites its entry and adds nothing twice.
    _state.CurrencyCollected = 0;
    for (auto [of, currency] : _currencyByShot)
        _state.CurrencyCollected += currency;
}
}
