#pragma once

#include "engine/tasks/waits.h"
#include "game.h"

#include <functional>
#include <string>

namespace velmora
{
// Asks once a frame, first in the next one. After so many seconds of real time it fails with this message: a bot never
// waits for ever.
Task<> WaitPatiently(std::function<bool()> condition, double seconds, std::string failure,
                     CancellationToken token = {});
}
