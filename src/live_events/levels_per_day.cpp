/*
 * Reads the developers' number and measures the player's own pace.
 */
#include "live_events/levels_per_day.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
std::optional<float> LevelsPerDay::Override() const
{
    // The default of -1 means not set, so 0 is still a number that can be set.
    float levels = _preferences.GetFloat("Debug.AverageLevelsPerDay", -1);
    return levels >= 0 ? std::optional(levels) : std::nullopt;
}

float LevelsPerDay::Measure() const
{
    _preferences.SetFloat(_key,
                          _succeeded.GetAverageLevelsPerDay(DateTimeProvider::Instance->Now(),
                                                            _days.SegmentationDaysCount(), _user.UserLevel() - 1));
    // Read back through Value, so an override wins over what was just saved.
    return Value();
}
}
