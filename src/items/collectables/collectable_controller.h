#pragma once

#include "engine/scene/template.h"
#include "grid/grid_item_type.h"
#include "grid/pop_effects/pop_effect.h"
#include "items/collectables/collectable.h"

#include <vector>

namespace velmora
{
// How collected items look on their way, by type.
struct CollectableSettings
{
    static constexpr float DefaultDuration = 1;
    struct CollectableEntry
    {
        GridItemType Type = GridItemType::Empty;
        Template<Collectable> CollectableTemplate;
        Template<PopEffect> BlowEffect;
        bool HasPopEffect = false; // the item pops like others before it flies
        float DurationSeconds = DefaultDuration;

        static void Describe(Fields<CollectableEntry>& fields);
    };
    std::vector<CollectableEntry> CollectableEntries;

    static void Describe(Fields<CollectableSettings>& fields);
    // Nothing for a type without one.
    const CollectableEntry* Find(GridItemType type) const;
    bool HasPopEffect(GridItemType type) const;
    float GetDuration(GridItemType type) const;
};

// Lets collected items fly to the goal, any number at once.
class CollectableController
{
public:
    explicit CollectableController(const CollectableSettings& settings)
        : _settings(settings)
    {
    }
    Event<GridItemType> CollectableReleased;
    Event<GridItemType> CollectableScaled;
    Event<GridItemType> CollectableReachedGoal;

    // Over when it has arrived. A type without a look arrives at once.
    Task<> ShowCollectableAsync(GridItemType type, Collectable::Settings settings, CancellationToken token);

private:
    Task<> FlyAsync(const CollectableSettings::CollectableEntry& entry, Collectable::Settings settings,
                    CancellationToken token);

    const CollectableSettings& _settings;
};
}
