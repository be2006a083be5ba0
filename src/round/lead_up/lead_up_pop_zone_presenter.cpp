/*
 * Places the marker of the fall line so that its upper edge lies at a given height.
 */
#include "round/lead_up/lead_up_pop_zone_presenter.h"

namespace velmora
{
namespace
{
const RegisterComponent<LeadUpFallMarkerView> LeadUpFallMarkerViewRegistered;
}

void LeadUpFallMarkerView::Describe(Fields<LeadUpFallMarkerView>& fields)
{
    fields("area", &LeadUpFallMarkerView::_area);
}

void LeadUpFallMarkerView::SetTopYPosition(float y)
{
    // Half the height is taken off to get from the edge to the position: for a top of 4 and a
    // height of 2, y becomes 3.
    Object().SetPosition({Object().Position().x, y - _area->Bounds().height / 2});
}
}
