#pragma once

#include "engine/tasks/task.h"

#include <functional>

// What the game gets from outside, played by this machine.
namespace services
{
// What has to run before anything can be bought.
struct OnlineServices
{
    // Succeeds at once, unless a developer wants to see what happens otherwise.
    static inline std::function<engine::Task<>()> StartAsync = [] { return engine::DoneTask(); };
};
}
