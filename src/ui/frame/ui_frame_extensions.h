#pragma once

#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "game.h"

// Looks for screens that somebody else opened: tutorials and tools do.
namespace velmora
{
// Null when there is none.
template <class T>
T* GetWindow(const UIFrame& uiFrame, bool includeInactive = false)
{
    return uiFrame.Object().GetInChildren<T>(includeInactive);
}

inline WindowLayer& GetWindowLayer(const UIFrame& uiFrame)
{
    return uiFrame.Windows();
}
}
