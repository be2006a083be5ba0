/*
 * Wraps the drawing of its object and all below it in a painter look that is white but for its
 * alpha, so that they fade together.
 */
#include "engine/widgets/canvas_group.h"

#include "engine/drawing/painter.h"

namespace engine
{
namespace
{
const RegisterComponent<CanvasGroup> CanvasGroupRegistered;
}

void CanvasGroup::Describe(Fields<CanvasGroup>& fields)
{
    fields("alpha", &CanvasGroup::_alpha)("interactable", &CanvasGroup::_interactable);
    fields("blocksPointer", &CanvasGroup::_blocksPointer);
}

void CanvasGroup::BeginDraw(Painter& painter)
{
    painter.BeginLook({}, {1, 1, 1, _alpha});
}

void CanvasGroup::EndDraw(Painter& painter)
{
    painter.EndLook();
}
}
