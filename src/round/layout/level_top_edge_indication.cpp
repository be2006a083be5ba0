/*
 * Registers the top edge view and describes its shift, which LevelTopEdgeIndicationController
 * copies into the model when it initializes.
 */
#include "round/layout/level_top_edge_indication.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelTopEdgeIndicationView> LevelTopEdgeIndicationViewRegistered;
}

void LevelTopEdgeIndicationView::Describe(Fields<LevelTopEdgeIndicationView>& fields)
{
    fields("yShiftRequired", &LevelTopEdgeIndicationView::_yShiftRequired);
}
}
