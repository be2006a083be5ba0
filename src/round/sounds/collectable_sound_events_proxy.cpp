/*
 * Turns three events of the collectables into sounds: the item's type picks the set of names, the
 * event picks the name within it. Nothing is heard until Initialize has added the handlers, so it
 * has to run before the first item sets off.
 */
#include "round/sounds/collectable_sound_events_proxy.h"

#include "foundation/sound/play_sound.h"
#include "grid/grid_item_types.h"

namespace velmora
{
void CollectableSounds::Describe(Fields<CollectableSounds>& fields)
{
    fields("release", &CollectableSounds::Release);
    fields("fly", &CollectableSounds::Fly);
    fields("collect", &CollectableSounds::Collect);
}

void CollectableBubblesSoundConfig::Describe(Fields<CollectableBubblesSoundConfig>& fields)
{
    fields("fruit", &CollectableBubblesSoundConfig::Fruit);
    fields("unicorn", &CollectableBubblesSoundConfig::Unicorn);
    fields("hat", &CollectableBubblesSoundConfig::Hat);
    fields("coin", &CollectableBubblesSoundConfig::Coin);
}

void CollectableSoundEventsProxy::Initialize()
{
    _collectables.CollectableReleased.Add(this, &CollectableSoundEventsProxy::OnReleased);
    _collectables.CollectableScaled.Add(this, &CollectableSoundEventsProxy::OnScaled);
    _collectables.CollectableReachedGoal.Add(this, &CollectableSoundEventsProxy::OnReachedGoal);
}

void CollectableSoundEventsProxy::Play(GridItemType type, std::string CollectableSounds::* sound) const
{
    // The first list that contains the type wins; a type in none of the four gives nullptr and
    // stays silent.
    auto* sounds = GridItemTypes::Fruits.Contains(type)      ? &_sounds.Fruit
                   : GridItemTypes::Creatures.Contains(type) ? &_sounds.Unicorn
                   : GridItemTypes::Hats.Contains(type)      ? &_sounds.Hat
                   : GridItemTypes::Coins.Contains(type)     ? &_sounds.Coin
                                                             : nullptr;
    // The null test must come first, because the member pointer is applied to sounds. An empty
    // name also means silence for that step.
    if (sounds && !(sounds->*sound).empty())
        PlaySound(_signalBus, sounds->*sound, MixerGroups::Bubble);
}
}
