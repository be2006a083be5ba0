/*
 * Adds the popup field to those of ScreenController, and registers the component.
 */
#include "engine/screens/window_controller.h"

namespace engine
{
namespace
{
const RegisterComponent<WindowController> WindowControllerRegistered;
}

void WindowController::Describe(Fields<WindowController>& fields)
{
    fields.Of<ScreenController>();
    fields("popup", &WindowController::_popup);
}
}
