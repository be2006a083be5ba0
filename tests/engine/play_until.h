#pragma once

#include "engine/loop/frame_loop.h"

#include <chrono>
#include <functional>
#include <stdexcept>
#include <thread>

namespace engine
{
// Plays until this is so. Servers, disks and other programs take their time, so the frames do, too.
inline void PlayUntil(const std::function<bool()>& condition, double frame = 0.001)
{
    for (int i = 0; !condition(); i++)
    {
        if (i == 10'000)
            throw std::runtime_error("What the test waits for doesn't happen");
        FrameLoop::Step(frame);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}
}
