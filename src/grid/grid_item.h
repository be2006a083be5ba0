#pragma once

#include "engine/base/ordered_map.h"
#include "foundation/collections/small_list.h"
#include "grid/grid_item_type.h"

#include <compare>
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace velmora
{
// Tells one item of a level from all others, whatever becomes of it.
struct GridItemId
{
    std::uint64_t Payload = 0;
    constexpr auto operator<=>(const GridItemId&) const = default;
};
std::string ToString(GridItemId id);
}

template <>
struct std::hash<velmora::GridItemId>
{
    std::size_t operator()(velmora::GridItemId id) const { return id.Payload; }
};

namespace velmora
{
// Hands out the ids of a level: 0, 1, 2...
class GridItemIdFactory
{
public:
    // A new level counts from 0 again.
    static void Init() { _createdBubblesAmount = 0; }
    static GridItemId Generate() { return {_createdBubblesAmount++}; }

private:
    static inline std::uint64_t _createdBubblesAmount = 0;
};

// One thing on the grid: which one, and what it is at the moment. It stays the same item when its type changes.
struct GridItem
{
    GridItemId Id;
    GridItemType Type = GridItemType::Empty;
    constexpr bool operator==(const GridItem& other) const { return Id == other.Id; }
};
std::string ToString(const GridItem& item);

// The items of one cell, the bottom one first.
using GridItemStack = SmallList<GridItem, 3>;
// The answer to a question about the grid.
using GridItemList = SmallList<GridItem, 12>;
using GridItemIdSet = OrderedSet<GridItemId>;

// Ids in order. Where ids are asked for, a single one will do.
class GridItemIdList : public std::vector<GridItemId>
{
public:
    using std::vector<GridItemId>::vector;
    GridItemIdList(GridItemId id)
        : vector{id}
    {
    }
    GridItemIdList(const GridItemIdSet& ids)
        : vector(ids.begin(), ids.end())
    {
    }
};

// The ids of the items, each once.
template <int Room>
GridItemIdSet GetGridItemIds(const SmallList<GridItem, Room>& items)
{
    GridItemIdSet ids;
    for (const GridItem& item : items)
        ids.Add(item.Id);
    return ids;
}
}
