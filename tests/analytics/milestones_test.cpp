/*
 * Checks which milestones are reported for time played, days of return and levels reached, and
 * that none comes twice. A listener notes the names of the events in order. The services are made
 * anew for each look or start, so what was already reported has to be remembered by the models and
 * preferences they share.
 */
#include "analytics/sessions/sessions_analytics_service.h"
#include "analytics/user_levels_analytics_listener.h"
#include "tests/analytics/heard_events.h"
#include "tests/engine/temporary_folder.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;
using testing::IsEmpty;

namespace
{
class Milestones : public Clocks
{
protected:
    Milestones()
    {
        events.Tracked.Add(this, [this](AnalyticsEvent event, auto&) { heard.emplace_back(EnumName(event)); });
        sessions.UpdateSession(1, 11, 0);
    }
    // The minutes played in all, at this moment.
    void Look(int minutes)
    {
        clock->Pass(60);
        sessions.UpdateSession(1, 11, minutes * 60'000);
        Make<SessionsAnalyticsService>(model, sessions, events)->Tick();
    }
    void StartAfter(double days)
    {
        // Replaced in place, so the model's reference to the session stays good.
        session.emplace(folder.Path() / "sessions");
        clock->now = DateTime(2026, 1, 1, 12) + TimeSpan::FromHours(24 * days);
        Make<SessionsAnalyticsService>(model, sessions, events)->Initialize();
    }

    InMemoryPlayerPrefsRepository preferences;
    TemporaryFolder folder;
    std::optional<Session> session{std::in_place, folder.Path() / "sessions"};
    SessionsAnalyticsModel model{preferences, *session};
    SessionModel sessions{preferences};
    HeardEvents events;
    std::vector<std::string> heard;
};

TEST_F(Milestones, OfTheTimePlayedCountOnTheFirstDay)
{
    Look(30);
    EXPECT_THAT(heard, IsEmpty()) << "nobody knows when the first day began";
    Make<SessionsAnalyticsService>(model, sessions, events)->Initialize();
    // 9 brings nothing, 10 the first milestone, 19 nothing, 25 the one for 20, and 60 no more.
    for (int minutes : {9, 10, 19, 25, 60})
        Look(minutes);
    clock->now += TimeSpan::FromDays(1);
    Look(50);
    EXPECT_THAT(heard, ElementsAre("Session10Min", "Session20Min"));
}

TEST_F(Milestones, PlayersWhoComeBackAreCountedByTheDay)
{
    Make<SessionsAnalyticsService>(model, sessions, events)->Initialize();
    StartAfter(2);
    EXPECT_THAT(heard, IsEmpty());
    // Noon plus 14.4 hours is 02:24 of the next day. Both this and 1.4 fall on that date, which is
    // counted once.
    StartAfter(0.6); // past midnight
    StartAfter(1.4);
    EXPECT_THAT(heard, ElementsAre("DayOneRetention"));
    StartAfter(3);
    StartAfter(3);
    EXPECT_THAT(heard, ElementsAre("DayOneRetention", "DayThreeRetention"));
}

TEST_F(Milestones, LevelsTellWhetherTheyWereReachedOnTheFirstDay)
{
    UserModel user(preferences);
    auto listener = Make<UserLevelsAnalyticsListener>(user, events);
    listener->Initialize();
    user.SetUserLevel(10);
    user.SetFirstSignUpDateTime(clock->now);
    user.SetUserLevel(11);
    clock->now += TimeSpan::FromDays(1);
    // Exactly one day after signing up still counts as within it; level 100, a moment later,
    // doesn't.
    user.SetUserLevel(15);
    clock->Pass(1);
    user.SetUserLevel(100);
    EXPECT_THAT(heard, ElementsAre("Level10", "Level15", "Level15_24H", "Level100"));
}
}
