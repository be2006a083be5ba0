/*
 * Turns the player's level changes into analytics events. A level found in a fixed table sends its
 * own event, and a second one if it was reached within a day of the first sign-up.
 */
#include "analytics/user_levels_analytics_listener.h"

#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
namespace
{
struct LevelMark
{
    int level;
    AnalyticsEvent reached;
    AnalyticsEvent reachedOnFirstDay;
};
using enum AnalyticsEvent;
constexpr LevelMark LevelMarks[] = {
    {10, Level10, Level10_24H}, {15, Level15, Level15_24H}, {20, Level20, Level20_24H},
    {25, Level25, Level25_24H}, {30, Level30, Level30_24H}, {35, Level35, Level35_24H},
    {40, Level40, Level40_24H}, {50, Level50, Level50_24H}, {100, Level100, Level100_24H}};
}

void UserLevelsAnalyticsListener::OnLevelChanged(int level, int)
{
    // Only an exact match counts: a change from 9 straight to 11 reports nothing for 10.
    auto mark = std::ranges::find(LevelMarks, level, &LevelMark::level);
    if (mark == std::end(LevelMarks))
        return;
    _sendAnalyticsController.TrackEvent(mark->reached);
    auto signUp = _userModel.FirstSignUpDateTime();
    auto now = DateTimeProvider::Instance->Now();
    // Both ends are included, so a level reached exactly one day after sign-up still counts.
    // Without a sign-up time only the first event goes out.
    if (signUp && now >= *signUp && now <= *signUp + TimeSpan::FromDays(1))
        _sendAnalyticsController.TrackEvent(mark->reachedOnFirstDay);
}
}
