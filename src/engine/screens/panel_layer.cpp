/*
 * Makes the priority of a layer an authored field, None by default.
 */
#include "engine/screens/panel_layer.h"

namespace engine
{
namespace
{
const RegisterComponent<PanelLayer> PanelLayerRegistered;
}

void PanelLayer::Describe(Fields<PanelLayer>& fields)
{
    fields("priority", &PanelLayer::_priority);
}
}
