/*
 * Picks bubbles through the replacer and turns each into a butterfly. With a pot, a butterfly
 * flies to the cell first and the bubble changes when it lands; without one, the bubbles change at
 * once.
 */
#include "round/win_streak/win_streak_butterflies.h"

#include "engine/tasks/waits.h"
#include "grid/grid_item_type_to_colors.h"

namespace velmora
{
namespace
{
// Also the number of propellers that the pot must hold, as the flights use indexes 0 to 2.
constexpr int ButterfliesCount = 3;
}

GridItemType WinStreakButterflies::ButterflyFor(GridItemType bubble)
{
    // A bubble of several colours counts as its first.
    auto color = GridItemTypeToColors::ColorsOf(bubble).front();
    // There are none in pink.
    bool isThere = GridItemTypeToColors::HasTypeByColor(ColoredBubbleType::Butterfly, color);
    return GridItemTypeToColors::GetTypeByColor(isThere ? color : GridItemColor::Blue, ColoredBubbleType::Butterfly);
}

Task<> WinStreakButterflies::PlaceAsync(Ref<WinStreakPotRewardAnimation> pot)
{
    std::vector<AnyTask> flights;
    for (auto& bubble : _replacer.GetBubblesToReplace(ButterfliesCount, true))
        flights.push_back(PlaceAsync(pot, static_cast<int>(flights.size()), bubble));
    return WhenEveryOne(std::move(flights));
}

Task<> WinStreakButterflies::PlaceAsync(Ref<WinStreakPotRewardAnimation> pot, int index, BubbleReplacer::Bubble bubble)
{
    // Checked again after the flight, as the bubble may be gone by then.
    Ref<IBubbleView> old = bubble.View;
    if (pot)
        co_await Attempt("Showing a butterfly", pot->FlyPropellerAsync(index, bubble.Coordinate, _geometry,
                                                                       _level.BubbleContainer(), _lifetimeToken));
    if (old)
        Forget(_replacer.ReplaceAsync(old, _replacer.CreateReplacementBubble(ButterflyFor(old->Type())),
                                      bubble.Coordinate));
}
}
