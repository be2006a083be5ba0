/*
 * Turns an item into another type by playing a clip for the new type and then replacing its look
 * with a newly created bubble's. Construct has to supply the creator and the effect pool before
 * ChangeTypeAsync is called.
 */
#include "items/clone/grid_item_type_factory_changer_view.h"

#include "items/type_changers/nested_bubble.h"

namespace velmora
{
namespace
{
const RegisterComponent<GridItemTypeFactoryChangerView> GridItemTypeFactoryChangerViewRegistered;
}

void GridItemTypeFactoryChangerView::Describe(Fields<GridItemTypeFactoryChangerView>& fields)
{
    fields("gridItemTypeAnimator", &GridItemTypeFactoryChangerView::_gridItemTypeAnimator);
}

void GridItemTypeFactoryChangerView::Construct(IBubbleCreator& bubbleCreator, PopEffectPool& popEffectPool)
{
    _bubbleCreator = &bubbleCreator;
    _popEffectPool = &popEffectPool;
}

Task<> GridItemTypeFactoryChangerView::ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token)
{
    CancellationSource ended{token, Token()};
    co_await _gridItemTypeAnimator->PlayAsync(newGridItemType, ended.Token());
    // The clip can come back after the caller or the view itself has been cancelled. No new bubble
    // is created then, and the old look stays.
    if (!ended.Token().IsCancelled())
        ReplaceLook(BubbleView(), _bubbleCreator->Create(newGridItemType), *_popEffectPool, ChangingDelay);
}
}
