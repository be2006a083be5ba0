/*
 * Colours a bubble by its type on waking, and listens for later changes.
 */
#include "grid/views/colored_bubble_view.h"

namespace velmora
{
void AColoredBubbleView::Awake()
{
    View().GridItemTypeChanged.Add(this, &AColoredBubbleView::OnTypeChanged);
    ChangeColorFromType(GridItemTypeToColors::ColorsOf(View().Type()));
}
}
