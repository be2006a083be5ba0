/*
 * Picks the sound for a popped item and sends it to the bubble mixer group. Regular colours choose
 * between two sounds, one kind has a fixed sound, and the cooldown sources drop pops that follow
 * too closely. The two constructors at the end supply type, sound, volume and cooldown to the
 * shared Play.
 */
#include "round/sounds/grid_item_pop_sound_source.h"

#include "engine/tasks/time.h"
#include "foundation/sound/play_sound.h"
#include "grid/grid_item_type_to_colors.h"

#include <algorithm>

namespace velmora
{
bool RegularColorGridItemPopSoundSource::IsSupportedType(GridItemType gridItemType) const
{
    return GridItemTypes::Colors.Contains(gridItemType) || GridItemTypes::MultiColors.Contains(gridItemType);
}

void RegularColorGridItemPopSoundSource::Play(GridItemType gridItemType)
{
    // One bright colour is enough: a multicoloured item with red among its colours counts as
    // bright.
    bool isBright = std::ranges::any_of(GridItemTypeToColors::ColorsOf(gridItemType), [](GridItemColor color)
                                        { return color == GridItemColor::Yellow || color == GridItemColor::Red; });
    PlaySound(_signalBus, isBright ? SoundNames::BubblePopped1 : SoundNames::BubblePopped2, MixerGroups::Bubble);
}

void CandyGridItemPopSoundSource::Play(GridItemType)
{
    PlaySound(_signalBus, SoundNames::CandyPop, MixerGroups::Bubble, 0.5f);
}

void CooldownGridItemPopSoundSource::Play(GridItemType)
{
    // With a cooldown of 0.1 s, a pop at 2.00 plays, one at 2.05 is dropped without moving the
    // limit, and one at 2.12 plays.
    if (Time::Now < _canPlaySoundAt)
        return;
    _canPlaySoundAt = Time::Now + _cooldown;
    // Stopped first, so that the sound starts over instead of overlapping itself.
    _signalBus.Fire(SoundTriggeredSignal{SoundEvents::StopSound, {.SoundName = _soundName}});
    PlaySound(_signalBus, _soundName, MixerGroups::Bubble, _volume);
}

CircleBlastGridItemPopSoundSource::CircleBlastGridItemPopSoundSource(SignalBus& signalBus)
    : CooldownGridItemPopSoundSource(signalBus, GridItemType::CircleBlast, SoundNames::CircleBlast, 0.8f,
                                     CooldownValueMilliseconds)
{
}

CoinGridItemPopSoundSource::CoinGridItemPopSoundSource(SignalBus& signalBus)
    : CooldownGridItemPopSoundSource(signalBus, GridItemType::Coin, SoundNames::CoinPop, 0.5f,
                                     CooldownValueMilliseconds)
{
}
}
