#include "round/sink/water_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<WaterView> WaterViewRegistered;
}

void WaterView::Describe(Fields<WaterView>& fields)
{
    fields("moveByEffect", &WaterView::_moveByEffect)("clearEffect", &WaterView::_clearEffect);
    fields("fillUpEffect", &WaterView::_fillUpEffect)("standEffect", &WaterView::_standEffect);
    fields("clearMoveEffect", &WaterView::_clearMoveEffect)("throwMoveEffect", &WaterView::_throwMoveEffect);
    fields("throwInitMoveEffect", &WaterView::_throwInitMoveEffect)("throwEffect", &WaterView::_throwEffect);
    fields("bottomHeight", &WaterView::_bottomHeight)("topHeight", &WaterView::_topHeight);
}
}
