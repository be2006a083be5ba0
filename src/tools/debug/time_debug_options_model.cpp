/*
 * Shows the game's time and moves it by days, hours or minutes. The shift sits in the shared
 * DateTimeProvider::Instance, so whatever reads the time there sees it.
 */
#include "tools/debug/time_debug_options_model.h"

namespace velmora
{
std::vector<ConsoleOption> TimeDebugOptionsModel::ConsoleOptions()
{
    auto step = [](std::string name, TimeSpan span)
    { return Button("Time", std::move(name), [span] { Shift(span); }); };
    const auto day = TimeSpan::FromDays(1), hour = TimeSpan::FromHours(1), minute = TimeSpan::FromMinutes(1);
    return {
        ReadOnly("Time", "DateTime", [] { return DateTimeProvider::Instance->Now().Format("MM/dd/yyyy HH:mm:ss"); }),
        step("+1d", day),
        step("-1d", -day),
        step("+1h", hour),
        step("-1h", -hour),
        step("+1m", minute),
        step("-1m", -minute)};
}

// One shifted clock, however often it is shifted.
void TimeDebugOptionsModel::Shift(TimeSpan step)
{
    auto clock = std::dynamic_pointer_cast<ShiftedDateTimeProvider>(DateTimeProvider::Instance);
    // The old provider is wrapped before Instance is replaced, and just once: "+1d" and then "-1h"
    // move the same clock by 23 hours in all.
    if (!clock)
        DateTimeProvider::Instance = clock = std::make_shared<ShiftedDateTimeProvider>(DateTimeProvider::Instance);
    clock->Shift += step;
}
}
