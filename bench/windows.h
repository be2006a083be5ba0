#pragma once

#include "engine/loop/frame_loop.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"

// What waits for the player in the lobby comes one after the other: closed until nothing comes any more.
inline void CloseWindows(engine::UIFrame& frame)
{
    constexpr int Enough = 3;
    for (int quietSeconds = 0; quietSeconds < Enough; quietSeconds++)
    {
        engine::FrameLoop::Play(1);
        if (!frame.Windows().CurrentWindow())
            continue;
        frame.CloseCurrentWindow();
        quietSeconds = 0;
    }
}
