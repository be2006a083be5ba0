#pragma once

#include "engine/base/math.h"
#include "grid/grid_item.h"

#include <memory>
#include <string>
#include <vector>

namespace velmora
{
class IProjectileActionGenerator;

enum class BubbleActionType : std::int32_t
{
    Trigger = 0, // what the shot touched: the first action of every analysis
    Pop = 1,
    SequentialPop = 2,      // a matched group, spreading outward from its trigger
    Fall = 3,               // they lost their hold
    Relocate = 4,           // each to a cell of its own
    ProjectileMovement = 5, // an item flies at cells
    ActivateProjectile = 6, // it is about to hit; known to the rules only, never played
    Uncover = 7,            // covering layers go
    LeadUp = 8,             // the lead-up character's turn
    ChangeGridItemType = 9,
    ChangeGridItemColor = 10,
    RelocateGroup = 11, // all to one cell
    Add = 12,
    PaintAndChangeGridItemType = 13,
    DizCharacterThrowGridItemType = 14,
    ActivateGridItem = 15
};

// "5,7"
std::string ToString(const GridItemIdList& ids);

// One consequence of a shot: what happens to which items, because of which other items, and when. The rules find
// them, the executors play them. Two actions are the same only if they are the same object.
class BubblesActionVo
{
public:
    virtual ~BubblesActionVo() = default;
    BubblesActionVo(const BubblesActionVo&) = delete;
    BubblesActionVo& operator=(const BubblesActionVo&) = delete;

    const BubbleActionType ActionType;
    // The action starts when these have had their own.
    const GridItemIdList TriggeredGridItemIds;
    const GridItemIdList GridItemIds;

    // The pop of a match.
    bool IsMatch = false;
    // A projectile made it, not the player's shot itself.
    bool IsTriggeredByProjectile = false;

    // The step of the analysis it takes place in; steps are played in ascending order.
    int Order() const { return _order; }
    bool OrderWasSet() const { return _orderWasSet; }
    void SetOrder(int order)
    {
        _order = order;
        _orderWasSet = true;
    }

    std::string ToString() const;

protected:
    BubblesActionVo(BubbleActionType type, GridItemIdList triggered, GridItemIdList ids)
        : ActionType(type)
        , TriggeredGridItemIds(std::move(triggered))
        , GridItemIds(std::move(ids))
    {
    }

private:
    int _order = 0;
    bool _orderWasSet = false;
};

template <class T>
using ActionsOf = std::vector<std::shared_ptr<T>>;
using ActionList = ActionsOf<BubblesActionVo>;

struct TriggerChainBubbleActionVo : BubblesActionVo
{
    explicit TriggerChainBubbleActionVo(const GridItemIdList& ids)
        : BubblesActionVo(BubbleActionType::Trigger, ids, ids)
    {
    }
};

struct PopBubbleActionVo : BubblesActionVo
{
    PopBubbleActionVo(GridItemIdList triggered, GridItemIdList ids)
        : BubblesActionVo(BubbleActionType::Pop, std::move(triggered), std::move(ids))
    {
    }
    // Without the show that the items' types would make of it.
    bool DestroySilently = false;
};

struct SequentialPopBubbleActionVo : BubblesActionVo
{
    SequentialPopBubbleActionVo(GridItemIdList triggered, GridItemIdList ids)
        : BubblesActionVo(BubbleActionType::SequentialPop, std::move(triggered), std::move(ids))
    {
    }
};

struct FallBubbleActionVo : BubblesActionVo
{
    FallBubbleActionVo(GridItemIdList triggered, GridItemIdList ids)
        : BubblesActionVo(BubbleActionType::Fall, std::move(triggered), std::move(ids))
    {
    }
};

// The first item moves to the first cell, the second to the second...
struct RelocateBubbleActionVo : BubblesActionVo
{
    RelocateBubbleActionVo(GridItemIdList triggered, GridItemIdList ids, std::vector<Vec2Int> coordinates)
        : BubblesActionVo(BubbleActionType::Relocate, std::move(triggered), std::move(ids))
        , NewGridCoordinates(std::move(coordinates))
    {
    }
    const std::vector<Vec2Int> NewGridCoordinates;
};

// All items move to one cell.
struct RelocateGroupActionVo : BubblesActionVo
{
    RelocateGroupActionVo(GridItemIdList triggered, GridItemIdList ids, Vec2Int coordinate)
        : BubblesActionVo(BubbleActionType::RelocateGroup, std::move(triggered), std::move(ids))
        , NewCoordinates(GridItemIds.size(), coordinate)
    {
    }
    const std::vector<Vec2Int> NewCoordinates;

    // The same move, item by item. It has no order yet.
    std::shared_ptr<RelocateBubbleActionVo> ToRelocate() const
    {
        return std::make_shared<RelocateBubbleActionVo>(TriggeredGridItemIds, GridItemIds, NewCoordinates);
    }
};

// One item flies at cells; the generator decides what the hits do.
struct ProjectileMovementBubbleActionVo : BubblesActionVo
{
    ProjectileMovementBubbleActionVo(GridItemIdList triggered, GridItemId id, std::vector<Vec2Int> targets,
                                     IProjectileActionGenerator& generator)
        : BubblesActionVo(BubbleActionType::ProjectileMovement, std::move(triggered), id)
        , TargetCoordinates(std::move(targets))
        , ProjectileActionGenerator(generator)
    {
    }
    const std::vector<Vec2Int> TargetCoordinates;
    IProjectileActionGenerator& ProjectileActionGenerator;
};

struct ActivateProjectileBubbleActionsVo : BubblesActionVo
{
    ActivateProjectileBubbleActionsVo(GridItemIdList ids, std::vector<Vec2Int> targets,
                                      IProjectileActionGenerator& generator, GridItemIdList triggered)
        : BubblesActionVo(BubbleActionType::ActivateProjectile, std::move(triggered), std::move(ids))
        , TargetCoordinates(std::move(targets))
        , ProjectileActionGenerator(generator)
    {
    }
    const std::vector<Vec2Int> TargetCoordinates;
    IProjectileActionGenerator& ProjectileActionGenerator;
};

struct UncoverGridItemActionVo : BubblesActionVo
{
    UncoverGridItemActionVo(GridItemIdList triggered, GridItemIdList ids)
        : BubblesActionVo(BubbleActionType::Uncover, std::move(triggered), std::move(ids))
    {
    }
};

struct LeadUpActionVo : BubblesActionVo
{
    LeadUpActionVo()
        : BubblesActionVo(BubbleActionType::LeadUp, {}, {})
    {
    }
};

// The first item takes the first type, the second the second...
struct ChangeGridItemTypeActionVo : BubblesActionVo
{
    ChangeGridItemTypeActionVo(GridItemIdList triggered, GridItemIdList ids, std::vector<GridItemType> types)
        : BubblesActionVo(BubbleActionType::ChangeGridItemType, std::move(triggered), std::move(ids))
        , ChangeToGridItemTypes(std::move(types))
    {
    }
    const std::vector<GridItemType> ChangeToGridItemTypes;
};

struct ChangeColorActionVo : BubblesActionVo
{
    ChangeColorActionVo(GridItemId triggered, GridItemId id, std::vector<GridItemColor> colors)
        : BubblesActionVo(BubbleActionType::ChangeGridItemColor, triggered, id)
        , ChangeToGridItemColors(std::move(colors))
    {
    }
    const std::vector<GridItemColor> ChangeToGridItemColors;
};

// New items for one cell, the bottom one first.
struct AddGridItemPayload
{
    Vec2Int Position;
    std::vector<GridItemType> Types;
};

// The items have no ids before they are made.
struct AddGridItemActionVo : BubblesActionVo
{
    AddGridItemActionVo(GridItemIdList triggered, std::vector<AddGridItemPayload> payload)
        : BubblesActionVo(BubbleActionType::Add, std::move(triggered), {})
        , Payload(std::move(payload))
    {
    }
    const std::vector<AddGridItemPayload> Payload;
};

struct PaintAndChangeGridItemTypeActionVo : BubblesActionVo
{
    PaintAndChangeGridItemTypeActionVo(GridItemId painter, GridItemIdList triggered, GridItemId id, GridItemType type)
        : BubblesActionVo(BubbleActionType::PaintAndChangeGridItemType, std::move(triggered), id)
        , ChangeToGridItemTypes{type}
        , PainterGridItemId(painter)
    {
    }
    const std::vector<GridItemType> ChangeToGridItemTypes;
    const GridItemId PainterGridItemId;
};

// For items that do something of their own, such as the otter.
struct ActivateBubbleActionVo : BubblesActionVo
{
    ActivateBubbleActionVo(GridItemIdList triggered, GridItemIdList ids)
        : BubblesActionVo(BubbleActionType::ActivateGridItem, std::move(triggered), std::move(ids))
    {
    }
};
}
