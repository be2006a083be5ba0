#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <optional>

namespace velmora
{
// One reward a day. Who comes every day gets better ones; a day left out begins anew.
class DailyBonusModel
{
public:
    explicit DailyBonusModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    Event<> Collected;

    bool IsCollectedToday() const { return LastCollectedDateOnly() == NowDateOnly(); }
    // The day that can be collected now, or was collected today. Counts on past the last one of the table.
    int Streak() const;
    DateTime NextCollectDateOnly() const;
    static DateTime NowDateOnly();
    // Once a day, and after the reward was given. Whose gift was still closed at midnight has had that of the day
    // before: today's is to come.
    void Collect(int streak, DateTime date);

private:
    std::optional<DateTime> LastCollectedDateOnly() const;
    bool IsStreakConsistent() const;

    IPlayerPrefsRepository& _preferences;
};
}
