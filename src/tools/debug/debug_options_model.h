/*
 * Declares a console page over the player's account, level record and sessions. The models belong
 * to others and must outlive the page, which itself stores nothing but the name of a level.
 */
#pragma once

#include "account/user_model.h"
#include "analytics/sessions/sessions_analytics_model.h"
#include "engine/events/signal_bus.h"
#include "foundation/debug/base_debug_options_model.h"
#include "level/records/levels_model.h"
#include "level/records/levels_repository.h"
#include "tools/game_restart.h"

namespace velmora
{
// Makes somebody else of the player.
class DebugOptionsModel : public BaseDebugOptionsModel
{
public:
    DebugOptionsModel(IUserModel& user, LevelsModel& record, const ILevelsRepository& levels,
                      ISessionsAnalyticsModel& sessions, SignalBus& signals, GameRestart& restart)
        : _user(user)
        , _record(record)
        , _levels(levels)
        , _sessions(sessions)
        , _signals(signals)
        , _restart(restart)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    void ChangeABGroup(const std::string& group);
    // Turns the stored date into a number of days, and the setter turns days back into a date, so
    // the console never handles the date itself.
    int DaysSinceFirstSession() const;
    void SetDaysSinceFirstSession(int days);
    void SetLevel(int level);

    IUserModel& _user;
    LevelsModel& _record;
    const ILevelsRepository& _levels;
    ISessionsAnalyticsModel& _sessions;
    SignalBus& _signals;
    GameRestart& _restart;
    // Empty until SetLevel has run once, since nothing else fills it.
    std::string _levelName;
};
}
