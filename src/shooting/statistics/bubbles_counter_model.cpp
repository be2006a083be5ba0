#include "shooting/statistics/bubbles_counter_model.h"

#include "grid/bubble_events.h"
#include "grid/views/i_bubble_view.h"
#include "level/session/non_countable_bubbles_config.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
void BubblesCounterModel::InitializeLevel()
{
    _pops.BubblePopped.Add(this, &BubblesCounterModel::OnBubblePopped);
    MessageDispatcher::AddListener(BubbleEvents::FiredBubble, this, &BubblesCounterModel::OnFiredBubble);
}

void BubblesCounterModel::OnFiredBubble(const Message& message)
{
    if (IsLastBubbleFromShooterFired())
        throw std::logic_error("Shot " + std::to_string(FiredBubblesCount) + " was fired twice");
    _firedBubbles[FiredBubblesCount] = message.Data<GridItemType>();
}

void BubblesCounterModel::OnBubblePopped(IBubbleView& view, bool isForced)
{
    if (!NonCountableBubblesConfig::IsNonCountable(view.Type()))
        (isForced ? _shotsFallen : _shotsPopped)[FiredBubblesCount].push_back(view.Type());
}

int BubblesCounterModel::Count(const TypesByShot& shots, int shot, const GridItemTypeSet* types)
{
    auto* of = shots.Find(shot);
    if (!of)
        return 0;
    return static_cast<int>(std::ranges::count_if(*of, [&](auto type) { return !types || types->Contains(type); }));
}

int BubblesCounterModel::CountAll(const TypesByShot& shots)
{
    int total = 0;
    for (auto& [shot, types] : shots)
        total += static_cast<int>(types.size());
    return total;
}
}
