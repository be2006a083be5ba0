#include "ui/canvas/non_drawing_graphic.h"

namespace velmora
{
namespace
{
const RegisterComponent<NonDrawingGraphic> NonDrawingGraphicRegistered;
}

void NonDrawingGraphic::Describe(Fields<NonDrawingGraphic>& fields)
{
    fields.Of<Graphic>();
}
}
