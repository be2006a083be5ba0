/*
 * Makes a panel's priority an authored field, and puts the panel below its home as soon as one is
 * set.
 */
#include "engine/screens/panel_controller.h"

namespace engine
{
namespace
{
const RegisterComponent<PanelController> PanelControllerRegistered;
}

void PanelController::Describe(Fields<PanelController>& fields)
{
    fields.Of<ScreenController>();
    fields("priority", &PanelController::_priority);
}

void PanelController::SetHome(SceneObject& home)
{
    _home = home;
    Object().SetParent(&home, false);
}
}
