#pragma once

#include "engine/tasks/task.h"
#include "grid/grid_item_type.h"

namespace velmora
{
// Where a booster comes from, as reports name it. Only the player's own are counted down.
enum class ConsumeItemOrigin : std::int32_t
{
    Inventory = 0,
    BeforeLevelFreeAdBooster = 1,
    InventoryPanelAdFreeBooster = 2
};

// In this order they are tried: the first that has the booster is asked, and no other.
enum class BoosterSource
{
    Inventory,
    Ad,
    Purchase
};

// What came of the wish for one.
enum class BoosterAnswer
{
    Given,
    Declined,   // by the player, who has looked at what it costs
    Unavailable // it can't be had just now
};

// A source of boosters for somebody who wants to use one now. A feature that has one binds it in the level's scene.
class IBoosterProvider
{
public:
    virtual ~IBoosterProvider() = default;
    virtual BoosterSource Source() const = 0;
    virtual bool ConditionFullFilled(GridItemType booster) const = 0;
    virtual Task<BoosterAnswer> TrySpendAsync(GridItemType booster, CancellationToken token) = 0;
    // What isn't from the inventory can't be put back there.
    virtual ConsumeItemOrigin Origin() const { return ConsumeItemOrigin::Inventory; }
};
}
