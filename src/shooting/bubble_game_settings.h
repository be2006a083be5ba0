#pragma once

#include "engine/base/math.h"
#include "grid/grid_item_type.h"

namespace velmora
{
// How one kind of grid item plays.
class IBubbleSettings
{
public:
    virtual ~IBubbleSettings() = default;
    virtual GridItemType Type() const = 0;
    virtual Color BaseColor() const = 0;
    // So many of them together pop.
    virtual int LowestMatch() const = 0;
};

// What the designers set for the whole bubble game.
class IBubbleGameSettings
{
public:
    virtual ~IBubbleGameSettings() = default;
    // Nothing for a type without settings.
    virtual const IBubbleSettings* GetBubbleSettingsByType(GridItemType type) const = 0;
};
}
