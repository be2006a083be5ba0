#include "foundation/time/time_ticker.h"

#include "foundation/time/date_time_provider.h"

#include <cmath>

namespace velmora
{
void TimeTicker::Tick()
{
    DateTime now = DateTimeProvider::Instance->Now();
    if (!(std::abs((now - _lastRaise).TotalSeconds()) > 1))
        return;
    _lastRaise = now;
    TimeChanged();
}

void PausableTimeTicker::SetIsPaused(bool paused)
{
    if (std::exchange(_isPaused, paused) == paused)
        return;
    float now = DateTimeProvider::Instance->RealtimeSinceStartup();
    (paused ? PauseStartTime : PauseEndTime) = now;
    if (!paused)
        PauseDeltaTime = now - PauseStartTime;
    PauseStateChanged(paused);
}

void PausableTimeTicker::Tick()
{
    if (_isPaused)
        return;
    DateTime now = DateTimeProvider::Instance->Now();
    if (!(std::abs((now - _lastRaise).TotalSeconds()) > PauseDeltaTime + 1))
        return;
    _lastRaise = now;
    PauseDeltaTime = 0;
    TimeChanged();
}
}
