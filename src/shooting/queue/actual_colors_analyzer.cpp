#include "shooting/queue/actual_colors_analyzer.h"

#include "grid/grid_item_types.h"

namespace velmora
{
GridItemTypeSet ActualColorsAnalyzer::Analyze() const
{
    GridItemTypeSet colors;
    for (auto* view : _views.GetVisibleGridItems())
        for (auto color : GridItemTypes::GetColors(view->Type()))
            colors.Add(color);
    return colors;
}
}
