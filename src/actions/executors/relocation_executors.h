#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/base/disposable.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Moves items to other cells. On their way they don't belong to the grid.
class RelocationExecutor : public IBubbleActionExecutor
{
public:
    RelocationExecutor(BubbleViewsRepository& views, const IBubbleDynamicUtils& positions)
        : _bubbleViewsRepository(views)
        , _bubbleDynamicUtils(positions)
    {
    }
    int Order() const override { return 0; }

protected:
    Vec2 PlaceOf(Vec2Int cell) const { return _bubbleDynamicUtils.LocalPositionFromGridCoordinates(cell); }
    // Takes the item off the grid. When the handle is disposed it hangs in its new cell, however it got there.
    Disposable Take(IBubbleView& view, Vec2Int newCell) const;

    BubbleViewsRepository& _bubbleViewsRepository;

private:
    const IBubbleDynamicUtils& _bubbleDynamicUtils;
};

// Fruits and creatures hop, each in its own way.
class RelocateBubbleActionExecutor : public RelocationExecutor
{
public:
    using RelocationExecutor::RelocationExecutor;
    BubbleActionType ActionType() const override { return BubbleActionType::Relocate; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> RelocateAsync(GridItemId id, Vec2Int cell, ExecutionContext context);
};

// What shares a cell moves as one: a box with all that is in it.
class RelocateGroupActionExecutor : public RelocationExecutor
{
public:
    using RelocationExecutor::RelocationExecutor;
    BubbleActionType ActionType() const override { return BubbleActionType::RelocateGroup; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    static Task<> FlyAsync(Ref<SceneObject> item, Vec2 localPosition);
};
}
