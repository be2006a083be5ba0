#pragma once

#include "engine/events/signal_bus.h"
#include "engine/tasks/waits.h"
#include "game.h"

namespace velmora
{
// Ends when the signal was fired or the time is over, whichever comes first; the caller isn't told which. Real time:
// a paused game doesn't hold it up.
template <class Signal>
Task<> WaitForSignal(SignalBus& signals, float timeoutSec)
{
    bool received = false;
    auto subscription = signals.Subscribe<Signal>([&received](const Signal&) { received = true; });
    CancellationSource timeout;
    timeout.CancelAfter(timeoutSec);
    co_await WasCancelled(WaitUntil([&received] { return received; }, timeout.Token()));
}
}
