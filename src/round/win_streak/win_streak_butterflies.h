#pragma once

#include "round/layout/bubble_replacer.h"
#include "round/win_streak/win_streak_pot_reward_animation.h"

namespace velmora
{
// Three butterflies fly out of the pot, and three bubbles become butterflies of their colours.
class WinStreakButterflies
{
public:
    WinStreakButterflies(BubbleReplacer& replacer, const IBubbleDynamicUtils& geometry, const BubbleLevel& level,
                         CancellationToken lifetimeToken)
        : _replacer(replacer)
        , _geometry(geometry)
        , _level(level)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // The pot may be missing.
    Task<> PlaceAsync(Ref<WinStreakPotRewardAnimation> pot);
    static GridItemType ButterflyFor(GridItemType bubble);

private:
    Task<> PlaceAsync(Ref<WinStreakPotRewardAnimation> pot, int index, BubbleReplacer::Bubble bubble);

    BubbleReplacer& _replacer;
    const IBubbleDynamicUtils& _geometry;
    const BubbleLevel& _level;
    CancellationToken _lifetimeToken;
};
}
