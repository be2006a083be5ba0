/*
 * Declares the executor that turns the items of a paint action into their new types. The public
 * call splits the action into one task per item, and the private methods follow each other from
 * there: order and bookkeeping first, then effect and splash, then the change of type. The ids of
 * splashed pots are the only state it keeps between items.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "actions/paint/paint_available_colors_model.h"
#include "actions/paint/paint_config.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
class IPainterEffect;

// Paint flies over everything around its pot, which all takes its colour.
class PaintAndChangeGridItemTypeActionExecutor : public IBubbleActionExecutor
{
public:
    PaintAndChangeGridItemTypeActionExecutor(const BubbleViewsRepository& views, IBubbleCreator& bubbleCreator,
                                             PopEffectPool& popEffectPool, const PaintConfig& config,
                                             const PaintAvailableColorsModel& colors)
        : _bubbleViewsRepository(views)
        , _bubbleCreator(bubbleCreator)
        , _popEffectPool(popEffectPool)
        , _paintConfig(config)
        , _colors(colors)
    {
    }
    BubbleActionType ActionType() const override { return BubbleActionType::PaintAndChangeGridItemType; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    // Wraps the change in the started and completed marks that the context keeps for the item.
    Task<> PaintAsync(GridItemId id, GridItemType type, GridItemId painter, ExecutionContext context);
    // Does nothing if the item has no view any more, and leaves the type alone if it is right
    // already.
    Task<> TryChangeTypeAsync(GridItemId id, GridItemType type, GridItemId painter, CancellationToken token);
    // The scene object owns the effect, so the returned reference is good only while that lives.
    IPainterEffect& CreateEffect(const Template<>& effect, const SceneObject& item, SceneObject* parent) const;
    // Not waited for: the splash cleans up after itself.
    void Splash(const IBubbleView& painter, CancellationToken token);
    void ChangeType(IBubbleView& view, GridItemType type);

    const BubbleViewsRepository& _bubbleViewsRepository;
    IBubbleCreator& _bubbleCreator;
    PopEffectPool& _popEffectPool;
    const PaintConfig& _paintConfig;
    const PaintAvailableColorsModel& _colors;
    GridItemIdSet _paintIds; // the pots that have splashed
};
}
