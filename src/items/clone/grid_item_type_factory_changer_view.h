#pragma once

#include "grid/views/bubble_creator.h"
#include "items/type_changers/grid_item_type_animator.h"

namespace velmora
{
// An item that turns into a wholly different one, as a clone does: after its clip, that one fades in.
class GridItemTypeFactoryChangerView : public GridItemTypeChangerView
{
public:
    static constexpr float ChangingDelay = 0.5f; // seconds

    static void Describe(Fields<GridItemTypeFactoryChangerView>& fields);
    void Construct(IBubbleCreator& bubbleCreator, PopEffectPool& popEffectPool);
    Task<> ChangeTypeAsync(GridItemType newGridItemType, CancellationToken token) override;

private:
    Ref<GridItemTypeAnimator> _gridItemTypeAnimator;
    IBubbleCreator* _bubbleCreator = nullptr;
    PopEffectPool* _popEffectPool = nullptr;
};
}
