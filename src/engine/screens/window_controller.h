#pragma once

#include "engine/screens/screen_controller.h"

namespace engine
{
struct WindowProperties : ScreenProperties
{
};

// A screen that the player deals with before going on: a popup, or a whole page. The one opened last lies on top.
class WindowController : public ScreenController
{
public:
    static void Describe(Fields<WindowController>& fields);

    // Popups darken what lies behind them.
    bool IsPopup() const { return _popup; }

private:
    bool _popup = true;
};
}
