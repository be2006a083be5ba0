#pragma once

#include "grid/grid_item_type_to_colors.h"
#include "grid/views/bubble_view.h"

namespace velmora
{
// An item whose look follows its colours. It stands on the bubble's own object.
class AColoredBubbleView : public Component
{
public:
    using Colors = GridItemTypeToColors::Colors;

protected:
    void Awake() override;
    // Shows the colours.
    virtual void ChangeColorFromType(const Colors& colors) = 0;
    BubbleView& View() const { return Object().Require<BubbleView>(); }

private:
    void OnTypeChanged(GridItemType, GridItemType type) { ChangeColorFromType(GridItemTypeToColors::ColorsOf(type)); }
};
}
