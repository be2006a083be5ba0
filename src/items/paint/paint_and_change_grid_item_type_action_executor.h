#pragma once

#include "actions/bubble_action_executor.h"
#include "actions/paint/paint_config.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
// Paint flies over everything around its pot, which all takes its colour.
class PaintAndChangeGridItemTypeActionExecutor : public IBubbleActionExecutor
{
public:
    PaintAndChangeGridItemTypeActionExecutor(const BubbleViewsRepository& views, IBubbleCreator& bubbleCreator,
                                             PopEffectPool& popEffectPool, const PaintConfig& config)
        : _bubbleViewsRepository(views)
        , _bubbleCreator(bubbleCreator)
        , _popEffectPool(popEffectPool)
        , _paintConfig(config)
    {
    }
    BubbleActionType ActionType() const override { return BubbleActionType::PaintAndChangeGridItemType; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> PaintAsync(GridItemId id, GridItemType type, GridItemId painter, ExecutionContext context);
    Task<> TryChangeTypeAsync(GridItemId id, GridItemType type, GridItemId painter, CancellationToken token);
    void Splash(const IBubbleView& painter, GridItemType type, CancellationToken token);
    void ChangeType(IBubbleView& view, GridItemType type);

    const BubbleViewsRepository& _bubbleViewsRepository;
    IBubbleCreator& _bubbleCreator;
    PopEffectPool& _popEffectPool;
    const PaintConfig& _paintConfig;
    GridItemIdSet _paintIds; // the pots that have splashed
};
}
