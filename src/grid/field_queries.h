#pragma once

#include "grid/bubble_dynamic_utils.h"
#include "grid/bubbles_game_field_repository.h"
#include "grid/dynamic_bubble_game_settings.h"

// What the rules ask about a field besides who stands where: what the player can see and reach, what an explosion
// takes with it, where there is room.
namespace velmora
{
// The layers that an explosion goes through, to what lies below.
struct ExplodeTransparentGridItemTypeConfig
{
    GridItemTypeSet Types{GridItemType::Poisoned};
    bool Match(GridItemType type) const { return Types.Contains(type); }
};

// --- The visible rows are the deepest ones. Whether a view hides an item doesn't matter here.

bool IsVisible(const BubblesGameFieldRepository& field, Vec2Int coordinate, const IDynamicBubbleGameSettings& settings);
bool IsVisible(const BubblesGameFieldRepository& field, GridItemId id, const IDynamicBubbleGameSettings& settings);
GridItemList GetVisibleGridItems(const BubblesGameFieldRepository& field, const IDynamicBubbleGameSettings& settings);
std::vector<Vec2Int> GetVisibleCoordinates(const BubblesGameFieldRepository& field,
                                           const IDynamicBubbleGameSettings& settings);
// The top items that the view shows in the visible rows.
GridItemList GetTopVisibleGridItems(const BubblesGameFieldRepository& field,
                                    const IDynamicBubbleGameSettings& settings);
// A view of the visible rows only. It looks at `field` for as long as it is used.
BubblesGameFieldRepository WhereVisibleGridItems(const BubblesGameFieldRepository& field,
                                                 const IDynamicBubbleGameSettings& settings);
BubblesGameFieldRepository WhereVisibleGridItems(BubblesGameFieldRepository&& field,
                                                 const IDynamicBubbleGameSettings& settings) = delete;

// The cells so many steps around a cell, itself included, in which the view shows something. The nearest come first.
std::vector<Vec2Int> GetOccupiedCoordinatesInRadius(const BubblesGameFieldRepository& field, Vec2Int center,
                                                    int radius);
// What an explosion in a cell destroys: the top item, and what lies under a layer that lets it through.
GridItemIdList GetGridItemIdsToDestroy(const BubblesGameFieldRepository& field, Vec2Int coordinate,
                                       const ExplodeTransparentGridItemTypeConfig& config);
GridItemIdList GetGridItemIdsToDestroy(const BubblesGameFieldRepository& field, const std::vector<Vec2Int>& coordinates,
                                       const ExplodeTransparentGridItemTypeConfig& config);

// The cells beside an item that are free once some items have left and others have moved to a new cell. The item
// may be one that moves.
std::vector<Vec2Int> GetNeighborEmptyCells(const BubblesGameFieldRepository& field,
                                           const GridItemIdSet& gridItemIdsWillBeRemovedFromRepository,
                                           const OrderedMap<GridItemId, Vec2Int>& gridItemIdsWillBeAddedToRepository,
                                           GridItemId id, const IBubbleDynamicUtils& positions);

// Whether a shot can act on the item: nothing lies over it, or only what lets the shot through.
bool IsInteractable(const BubblesGameFieldRepository& field, GridItemId id);

// The items in groups that hang together, each group beginning with its first id.
std::vector<GridItemIdSet> GroupByNeighbors(const GridItemIdSet& gridItemIds, const BubblesGameFieldRepository& field);
}
