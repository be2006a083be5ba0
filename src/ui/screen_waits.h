#pragma once

#include "engine/screens/screen_controller.h"
#include "engine/tasks/task.h"
#include "engine/widgets/pointer_handlers.h"
#include "game.h"

namespace velmora
{
// Until the screen has come, or gone. At once for one that does so without a transition.
Task<> WaitAnimInFinished(ScreenController& screen);
Task<> WaitAnimOutFinished(ScreenController& screen);

// For robots that play the game. Too late, in real time, ends the wait as well.
Task<> WaitInTransitionFinishedAsync(ScreenController& screen, double timeoutSec);
Task<> WaitOutTransitionFinishedAsync(ScreenController& screen, double timeoutSec);
// Clicks without looking whether a finger would meet it.
void SimulatePointerClick(IPointerClickHandler& clickHandler, PointerButton button = PointerButton::Left);
}
