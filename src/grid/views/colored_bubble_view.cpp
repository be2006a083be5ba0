#include "grid/views/colored_bubble_view.h"

namespace velmora
{
void AColoredBubbleView::Awake()
{
    View().GridItemTypeChanged.Add(this, &AColoredBubbleView::OnTypeChanged);
    ChangeColorFromType(GridItemTypeToColors::ColorsOf(View().Type()));
}

void AColoredBubbleView::ChangeColors(const Colors& colors)
{
    View().ChangeGridItemType(GridItemTypeToColors::Recolor(View().Type(), colors));
}
}
