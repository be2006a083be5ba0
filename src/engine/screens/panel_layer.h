#pragma once

#include "engine/screens/panel_controller.h"

namespace engine
{
// Holds the frame's panels of one priority.
class PanelLayer : public Component
{
public:
    static void Describe(Fields<PanelLayer>& fields);
    PanelPriority Priority() const { return _priority; }

private:
    PanelPriority _priority = PanelPriority::None;
};
}
