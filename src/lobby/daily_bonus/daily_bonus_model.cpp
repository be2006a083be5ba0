/*
 * Keeps the last collected date and its streak in the preferences and derives the rest from these
 * two and today's date.
 */
#include "lobby/daily_bonus/daily_bonus_model.h"

#include "foundation/time/date_time_provider.h"

namespace velmora
{
namespace
{
constexpr auto LastCollectedDateKey = "DailyBonus.LastCollectedDate";
constexpr auto StreakKey = "DailyBonus.Streak";
}

DateTime DailyBonusModel::NowDateOnly()
{
    return DateTimeProvider::Instance->Now().Date();
}

std::optional<DateTime> DailyBonusModel::LastCollectedDateOnly() const
{
    return _preferences.TryGetDateTime(LastCollectedDateKey);
}

bool DailyBonusModel::IsStreakConsistent() const
{
    auto last = LastCollectedDateOnly();
    // Both are bare dates: collected yesterday makes 1 day and the streak holds, the day before
    // yesterday makes 2 and it breaks.
    return !last || NowDateOnly() - *last < TimeSpan::FromDays(2);
}

int DailyBonusModel::Streak() const
{
    // With 3 stored, yesterday's collection gives 4 today; once that is collected 4 is stored, and
    // the answer remains 4.
    return IsStreakConsistent() ? _preferences.GetInt(StreakKey) + (IsCollectedToday() ? 0 : 1) : 1;
}

DateTime DailyBonusModel::NextCollectDateOnly() const
{
    return LastCollectedDateOnly().value_or(NowDateOnly()) + TimeSpan::FromDays(1);
}

void DailyBonusModel::Collect(int streak, DateTime date)
{
    _preferences.SetInt(StreakKey, streak);
    _preferences.SetDateTime(LastCollectedDateKey, date);
    // Raised last, since listeners ask the model for the next date.
    Collected();
}
}
