/*
 * Lets a touch meet a graphic only inside its object's rectangle and while it is touchable.
 */
#include "engine/widgets/graphic.h"

namespace engine
{
void Graphic::Describe(Fields<Graphic>& fields)
{
    fields("tint", &Graphic::_tint)("touchable", &Graphic::_touchable);
}

bool Graphic::Covers(Vec2 world) const
{
    return _touchable && IsInRect(Object(), world);
}
}
