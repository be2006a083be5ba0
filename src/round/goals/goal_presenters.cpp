/*
 * Ties the state of the goals to their views. Init runs the base Init, subscribes to what changes
 * the goal and shows a first value, as no event has come yet. Collecting is the exception: it
 * subscribes to nothing here and relies on calls to UpdateState.
 */
#include "round/goals/goal_presenters.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <stdexcept>

namespace velmora
{
void ClearAllBubblesLevelGoalPresenter::Init(const LevelGoalVO& goal)
{
    LevelGoalPresenter::Init(goal);
    using Self = ClearAllBubblesLevelGoalPresenter;
    MessageDispatcher::AddListener(BubbleEvents::SnappedBubble, this, &Self::ShowBubblesLeft);
    MessageDispatcher::AddListener(BubbleEvents::BubbleTypesAmountChanged, this, &Self::ShowBubblesLeft);
    ShowBubblesLeft();
}

void CollectBubbleLevelGoalIconsConfig::Describe(Fields<CollectBubbleLevelGoalIconsConfig>& fields)
{
    fields("unicorns", &CollectBubbleLevelGoalIconsConfig::Unicorns);
    fields("fruits", &CollectBubbleLevelGoalIconsConfig::Fruits);
    fields("hats", &CollectBubbleLevelGoalIconsConfig::Hats);
}

void CollectBubblesLevelGoalPresenter::Init(const LevelGoalVO& goal)
{
    // Looked up before the base Init, so types without an icon throw before the base sets anything
    // up.
    auto& icon = IconFor(goal.GridItemTypes);
    LevelGoalPresenter::Init(goal);
    View().SetIcon(icon);
    UpdateState();
}

const Sprite& CollectBubblesLevelGoalPresenter::IconFor(const std::vector<GridItemType>& types) const
{
    auto hasAny = [&](const GridItemTypeSet& wanted)
    { return std::ranges::any_of(types, [&](GridItemType type) { return wanted.Contains(type); }); };
    // The first group found wins: creatures and fruits together show the creatures' icon. An empty
    // list matches none and throws below.
    if (hasAny(GridItemTypes::Creatures))
        return _icons.Unicorns;
    if (hasAny(GridItemTypes::Fruits))
        return _icons.Fruits;
    if (hasAny(GridItemTypes::Hats))
        return _icons.Hats;
    std::vector<std::string_view> names;
    for (GridItemType type : types)
        names.push_back(EnumName(type));
    throw std::invalid_argument(fmt::format("No setup icon in CollectBubbleLevelGoalIconsConfig, levelItemTypes=\"{}\"",
                                            fmt::join(names, ",")));
}

void CollectBubblesLevelGoalPresenter::UpdateState()
{
    auto& state = _goal.LevelGoalState();
    View().ShowStatus(state.Collected, state.Total);
}

void LeadUpGoalPresenter::Init(const LevelGoalVO& goal)
{
    LevelGoalPresenter::Init(goal);
    _leadUp.LeadUpGridPositionChanged.Add(this, &LeadUpGoalPresenter::OnPositionChanged);
    OnPositionChanged(_leadUp.LeadUpGridPosition());
}

void MaxScoreLevelGoalPresenter::Init(const LevelGoalVO& goal)
{
    TopPanel().RegularBackground().SetActive(false);
    TopPanel().ScoreBackground().SetActive(true);
    LevelGoalPresenter::Init(goal);
    _score.ScoreChanged.Add(this, &MaxScoreLevelGoalPresenter::OnScoreChanged);
    // Not awaited, and ScoreUpdated isn't raised for this first score.
    Forget(View().UpdateScoreAsync(_score.BubblesScore(), _lifetimeToken));
}

Task<> MaxScoreLevelGoalPresenter::OnScoreChangedAsync()
{
    co_await View().UpdateScoreAsync(_score.BubblesScore(), _lifetimeToken);
    // Comes after the view's update has finished; the score was read when that update started.
    ScoreUpdated();
}

void BonusLevelGoalPresenter::Init(const LevelGoalVO& goal)
{
    LevelGoalPresenter::Init(goal);
    _collectables.CollectableReachedGoal.Add(this, &BonusLevelGoalPresenter::OnCollectableReachedGoal);
    UpdateState();
}

void BonusLevelGoalPresenter::OnCollectableReachedGoal()
{
    View().PlayCoinsReachedEffect();
    UpdateState();
}

void BonusLevelGoalPresenter::UpdateState()
{
    // LevelGoalState() of this goal doesn't recount, so without this call the coins shown would be
    // those of the last update.
    _goal.UpdateState();
    View().ShowCoins(_goal.LevelGoalState().CurrencyCollected);
}
}
