/*
 * Holds the sound names, three for each of four kinds of collectable, and the listener that plays
 * them. The handlers share one Play, which takes the step as a pointer to a member, so a new kind
 * of item needs no new handler.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/fields.h"
#include "items/collectables/collectable_controller.h"

#include <string>

namespace velmora
{
struct CollectableSounds
{
    std::string Release; // heard when one has arrived
    std::string Fly;
    std::string Collect; // heard when one leaves the grid

    static void Describe(Fields<CollectableSounds>& fields);
};

struct CollectableBubblesSoundConfig
{
    CollectableSounds Fruit;
    CollectableSounds Unicorn; // of creatures
    CollectableSounds Hat;
    CollectableSounds Coin;

    static void Describe(Fields<CollectableBubblesSoundConfig>& fields);
};

// Collected items are heard as they set off, fly and arrive.
class CollectableSoundEventsProxy : public IInitializable
{
public:
    CollectableSoundEventsProxy(CollectableController& collectables, const CollectableBubblesSoundConfig& sounds,
                                SignalBus& signalBus)
        : _collectables(collectables)
        , _sounds(sounds)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override;

private:
    // Event and field names cross over: CollectableReleased plays Collect, while
    // CollectableReachedGoal plays Release.
    void OnReleased(GridItemType type) { Play(type, &CollectableSounds::Collect); }
    void OnScaled(GridItemType type) { Play(type, &CollectableSounds::Fly); }
    void OnReachedGoal(GridItemType type) { Play(type, &CollectableSounds::Release); }
    void Play(GridItemType type, std::string CollectableSounds::* sound) const;

    CollectableController& _collectables;
    // Kept by reference, so the config must outlive this object.
    const CollectableBubblesSoundConfig& _sounds;
    SignalBus& _signalBus;
};
}
