#pragma once

#include "engine/base/ordered_map.h"
#include "engine/container/container.h"
#include "engine/scene/template.h"
#include "engine/screens/ui_frame.h"
#include "game.h"

#include <vector>

namespace velmora
{
using ScreenTemplates = std::vector<Template<ScreenController>>;

// The screens that a scene holds ready, so that they open without being loaded first.
class UIFrameRepository
{
public:
    explicit UIFrameRepository(UIFrame& uiFrame)
        : _uiFrame(uiFrame)
    {
    }

    // Their components get what they need from the scene's container.
    void RegisterScreens(const ScreenTemplates& templates, Container& instantiator);
    void UnregisterScreens(const ScreenTemplates& templates);

private:
    OrderedMap<std::string, Ref<ScreenController>> _registeredScreens;
    Ref<UIFrame> _uiFrame;
};
}
