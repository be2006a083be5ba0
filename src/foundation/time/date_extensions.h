#pragma once

#include "engine/time/time_span.h"
#include "game.h"

#include <string>

namespace velmora
{
struct DateExtensions
{
    // What is left, as timers show it: "1d 2h" or "2h 5m", in letters of one width. Seconds are never shown.
    static std::string TimeFromTimeSpan(TimeSpan timeSpan);
    static std::string TimeFromInt(int seconds) { return TimeFromTimeSpan(TimeSpan::FromSeconds(seconds)); }
};
}
