/*
 * Computes the scroll height that keeps the deepest rows visible.
 */
#include "round/layout/grid_target_provider.h"

#include <algorithm>

namespace velmora
{
float SimpleTargetProvider::GetTargetY() const
{
    float top = std::min(_topEdge.CurrentIndicationYShift, static_cast<float>(_views.GetMinGridY()));
    // With 20 as the deepest row and 12 visible, this is row 9. With 5 it is -6, and `top` wins,
    // so a short grid isn't scrolled past its top edge.
    float deepest = static_cast<float>(_views.GetMaxGridY() - _settings.VisibleAmountOfRows() + 1);
    return std::max(top, deepest) * _settings.BubbleRowHeight();
}
}
