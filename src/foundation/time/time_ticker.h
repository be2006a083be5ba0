#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/event.h"
#include "engine/time/date_time.h"
#include "game.h"

namespace velmora
{
// Tells about once a second that time goes on: countdowns redraw then. It also tells when the clock jumps.
class TimeTicker : public ITickable
{
public:
    Event<> TimeChanged;
    void Tick() override;

private:
    DateTime _lastRaise;
};

// The same, with pauses that don't count.
class PausableTimeTicker : public ITickable
{
public:
    Event<> TimeChanged;
    Event<bool> PauseStateChanged;

    float PauseStartTime = 0; // real time since the start, in seconds
    float PauseEndTime = 0;
    float PauseDeltaTime = 0; // of the last pause, until the next tick has made up for it

    bool IsPaused() const { return _isPaused; }
    void SetIsPaused(bool paused);
    void ForceTick() { TimeChanged(); }
    void Tick() override;

private:
    DateTime _lastRaise;
    bool _isPaused = false;
};
}
