/*
 * Chooses the sound effect for an arriving reward by its goods type, and for the gift's animation
 * by its event name. Both functions send their choice over the signal bus to the FX mixer group.
 */
#pragma once

#include "economy/goods/goods_type.h"
#include "engine/text/numbers.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
// What a reward sounds like when it arrives.
inline void PlayRewardSound(SignalBus& signalBus, const std::string& goodsType)
{
    // A name that can't be parsed counts as GridItemType, which has no case of its own and so gets
    // the booster sound.
    switch (ParseEnum<GoodsType>(goodsType).value_or(GoodsType::GridItemType))
    {
    case GoodsType::Coins:
        return PlaySound(signalBus, SoundNames::GiftRewardCoin, MixerGroups::FX);
    case GoodsType::UnlimitedLives:
    case GoodsType::Lives:
        return PlaySound(signalBus, SoundNames::GiftRewardLife, MixerGroups::FX);
    default:
        return PlaySound(signalBus, SoundNames::GiftRewardBooster, MixerGroups::FX);
    }
}

// What the gift itself does, as its animation tells: "BagShake", "BagOpened".
inline void PlayGiftSound(SignalBus& signalBus, const std::string& eventName)
{
    // Other event names are passed over in silence, so an animation may tell more than these two.
    if (eventName == "BagShake")
        PlaySound(signalBus, SoundNames::GiftRewardShaking, MixerGroups::FX);
    else if (eventName == "BagOpened")
        PlaySound(signalBus, SoundNames::GiftRewardBoxOpens, MixerGroups::FX);
}
}
