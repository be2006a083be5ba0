/*
 * Gives the console entries that show and change the player's group, level, stars, coins and first
 * session. The entries read the models each time they are asked and write straight back to them.
 * Changes that take more than one step go through the private methods below. The functions hold
 * this, so the model must live as long as its entries are in use.
 */
#include "tools/debug/debug_options_model.h"

#include "foundation/signals/project_signals.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
std::vector<ConsoleOption> DebugOptionsModel::ConsoleOptions()
{
    return {
        Button("User AB group", "a", [this] { ChangeABGroup("a"); }),
        Button("User AB group", "b", [this] { ChangeABGroup("b"); }),
        Button("User AB group", "c", [this] { ChangeABGroup("c"); }),
        ReadOnly("User", "Active Group", [this] { return _user.UserABGroup().value_or(""); }),
        Number(
            "User", "FirstSessionDateForAnalytics", [this] { return DaysSinceFirstSession(); },
            [this](int days) { SetDaysSinceFirstSession(days); }),
        ReadOnly("User", "Level Name", [this] { return _levelName; }),
        Number(
            "User", "Level", [this] { return _user.UserLevel(); }, [this](int to) { SetLevel(to); }),
        Number(
            "User", "Stars", [this] { return _user.UserStars(); }, [this](int to) { _user.SetUserStars(to); }),
        Number(
            "User", "Coins", [this] { return _user.UserCoins(); }, [this](int to) { _user.SetUserCoins(to); }),
        Button("User", "ShowLevelIntro",
               [this]
               {
                   // Hidden first, so that the console isn't in the way of what the signal opens.
                   Console::SetVisible(false);
                   _signals.Fire(LobbyLantrelWindowLaunchLevelClickedSignal());
               }),
    };
}

void DebugOptionsModel::ChangeABGroup(const std::string& group)
{
    // The group is stored before the restart is asked for.
    _user.SetUserABGroup(group);
    _restart.Execute();
}

int DebugOptionsModel::DaysSinceFirstSession() const
{
    auto first = _sessions.FirstSessionDate();
    // Whole calendar days in local time: a first session at 23:00 yesterday counts as 1 at 01:00
    // today. Without a first session it is 0.
    return first ? (DateTimeProvider::Instance->Now().Date() - first->ToLocal().Date()).Days() : 0;
}

void DebugOptionsModel::SetDaysSinceFirstSession(int days)
{
    // Counts back from this moment in UTC, so 3 means exactly 72 hours ago.
    _sessions.SetFirstSessionDate(DateTimeProvider::Instance->UtcNow() - TimeSpan::FromDays(days));
}

// Told by the name that the level has for the player's present attempt.
void DebugOptionsModel::SetLevel(int level)
{
    _user.SetUserLevel(level);
    auto entry = _levels.FindLevelVoById(level);
    _levelName = entry ? entry->Name() : fmt::format("Level {} is not available", level);
    _record.SetLevelIterationsCount(0);
}
}
