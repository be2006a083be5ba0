/*
 * Lets a coroutine pause until a screen's way in or out is over, and fakes a pointer click. The
 * first two waits ask the screen whether it has such a transition before they wait for its
 * finished event. The two with a time limit go straight to the event and rely on the seconds to
 * end a wait that would otherwise go on.
 */
#include "ui/screen_waits.h"

#include "ui/event_wait.h"

namespace velmora
{
namespace
{
Task<> WaitAtMost(Event<>& event, double seconds)
{
    // The outcome isn't passed on, so the caller can't tell a finished transition from a time that
    // ran out.
    co_await WasCancelled(EventWait(event).WaitOrCancel(seconds));
}
}

Task<> WaitAnimInFinished(ScreenController& screen)
{
    if (screen.InTransition())
        co_await EventWait(screen.InTransitionFinished).Wait({});
}

Task<> WaitAnimOutFinished(ScreenController& screen)
{
    if (screen.OutTransition())
        co_await EventWait(screen.OutTransitionFinished).Wait({});
}

Task<> WaitInTransitionFinishedAsync(ScreenController& screen, double timeoutSec)
{
    return WaitAtMost(screen.InTransitionFinished, timeoutSec);
}

Task<> WaitOutTransitionFinishedAsync(ScreenController& screen, double timeoutSec)
{
    return WaitAtMost(screen.OutTransitionFinished, timeoutSec);
}

void SimulatePointerClick(IPointerClickHandler& clickHandler, PointerButton button)
{
    clickHandler.OnPointerClick({.button = button});
}
}
