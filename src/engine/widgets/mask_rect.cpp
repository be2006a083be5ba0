#include "engine/widgets/mask_rect.h"

#include "engine/drawing/painter.h"

namespace engine
{
namespace
{
const RegisterComponent<MaskRect> MaskRectRegistered;
}

void MaskRect::BeginDraw(Painter& painter)
{
    painter.BeginClip(Object().World(), Object().LocalRect());
}

void MaskRect::EndDraw(Painter& painter)
{
    painter.EndClip();
}
}
