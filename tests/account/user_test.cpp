/*
 * Covers the player's stars, coins, level and dates, and the adding up of time over sessions.
 * Stars and coins have two values: the owned one changes at once, the visible one follows when no
 * handler of the "changing" event holds the commit any longer. The fixture logs each visible
 * change as "name old>new", so the log also shows that nothing was reported twice. The session
 * tests open new models over the same preferences to see what was really saved.
 */
#include "account/session_model.h"
#include "account/user_model.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
class User : public testing::Test
{
protected:
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    std::string log;
    Disposable hold;

    User()
    {
        auto changed = [this](const char* what)
        {
            return [this, what](int value, int previous)
            { log += std::string(what) + std::to_string(previous) + ">" + std::to_string(value) + " "; };
        };
        user.UserStarsChanged.Add(this, changed("stars "));
        user.UserCoinsChanged.Add(this, changed("coins "));
        user.UserLevelChanged.Add(this, changed("level "));
    }
};

TEST_F(User, StarsAreOwnedAtOnceAndShownWhenNobodyHoldsThemAnyMore)
{
    user.SetUserStars(2);
    user.SetUserStars(2);
    // Keeps the lock in the fixture, so the commit stays open after the handler returns and
    // hold.Dispose() completes it.
    user.UserStarsChanging.Add(this, [this](IDeferredInvocation& commit, int) { hold = commit.Lock(); });
    user.SetUserStars(5);
    EXPECT_EQ(user.UserStars(), 5);
    EXPECT_EQ(user.UserStarsVisible(), 2);
    hold.Dispose();
    EXPECT_EQ(user.UserStarsVisible(), 5);
    user.UserStarsChanging.Add(this, [](IDeferredInvocation& commit, int) { commit.Cancel(); });
    // Both handlers run now: one locks the commit again, the other cancels it. The owned stars
    // fall back from 9 to 5, and releasing the lock afterwards changes nothing.
    user.SetUserStars(9);
    hold.Dispose();
    EXPECT_EQ(user.UserStars(), 5);
    EXPECT_EQ(user.UserStarsVisible(), 5);
    EXPECT_EQ(log, "stars 0>2 stars 2>5 ");
}

TEST_F(User, CoinsAreOwnedAtOnceAndShownLater)
{
    user.AddUserCoins(100);
    user.UserCoinsChanging.Add(this, [this](IDeferredInvocation& commit, int) { hold = commit.Lock(); });
    user.AddUserCoins(50);
    EXPECT_EQ(user.UserCoins(), 150);
    EXPECT_EQ(user.UserCoinsVisible(), 100);
    hold.Dispose();
    EXPECT_EQ(user.UserCoinsVisible(), 150);
    user.SetUserCoins(0);
    hold.Dispose();
    EXPECT_EQ(log, "coins 0>100 coins 100>150 coins 150>0 ");
}

TEST_F(User, AnAbsurdRewardMakesNobodyPoor)
{
    constexpr int Most = std::numeric_limits<int>::max();
    user.AddUserCoins(100);
    // 100 more than the largest int would overflow, so the sum stops at the largest int. Taking 50
    // away then counts from there.
    user.AddUserCoins(Most);
    EXPECT_EQ(user.UserCoins(), Most);
    EXPECT_EQ(user.UserCoinsVisible(), Most);
    user.AddUserCoins(-50);
    EXPECT_EQ(user.UserCoins(), Most - 50);
    user.SetUserStars(2);
    user.AddUserStarsFromAds(Most);
    EXPECT_EQ(user.UserStars(), Most);
}

TEST_F(User, RemembersItsRecord)
{
    user.SetUserLevel(3);
    user.SetUserLevel(3);
    EXPECT_EQ(log, "level 0>3 ");
    user.SetFirstSignUpDateTime(DateTime(2026, 1, 1));
    // The first date stays; a later one is ignored.
    user.SetFirstSignUpDateTime(DateTime(2027, 1, 1));
    EXPECT_EQ(user.FirstSignUpDateTime(), DateTime(2026, 1, 1));
    EXPECT_FALSE(user.HasSegment("non_payer"));
    user.SetSegments(UserModelDefaultValues::Segments());
    EXPECT_TRUE(user.HasSegment("non_payer"));
    user.SetPreviousSegments({"a", "", "b"});
    EXPECT_EQ(user.PreviousSegments()->size(), 3u);
    EXPECT_EQ(user.UserId(), std::nullopt);
}

TEST(Sessions, AddUpFromTheFirstOneOn)
{
    InMemoryPlayerPrefsRepository preferences;
    SessionModel session(preferences);
    std::int64_t heard = 0;
    session.TotalSessionsTimeChanged.Add(&session, [&](std::int64_t total) { heard = total; });
    session.UpdateSession(1, 11, 100);
    // Time is given per session, not as a step: 500 replaces the 100 of session 11. Session 12
    // then adds its 30, which makes 530.
    session.UpdateSession(1, 11, 500);
    session.UpdateSession(2, 12, 30);
    EXPECT_EQ(heard, 530);
    EXPECT_EQ(SessionModel(preferences).TotalSessionsTime(), 530);

    InMemoryPlayerPrefsRepository old;
    SessionModel late(old);
    // The first session this model hears of is the third, so the time before it is unknown. The
    // total stays at 0 rather than showing 80, while the count goes on.
    late.UpdateSession(3, 5, 40);
    late.UpdateSession(4, 6, 40);
    EXPECT_EQ(late.TotalSessionsTime(), 0);
    EXPECT_EQ(late.Count(), 4);
}

TEST(Sessions, AreSavedNowAndThenAndWhenTheProgramMayEnd)
{
    InMemoryPlayerPrefsRepository preferences;
    SessionModel session(preferences);
    session.UpdateSession(1, 11, 0);
    int writes = 0;
    preferences.PreferenceChanged.Add(&writes, [&](auto&, auto&) { writes++; });
    // 750 updates, 16 ms apart, may cause two writes in all. SessionTime() is still exact, since
    // it doesn't depend on the last write.
    for (int time = 16; time <= 12'000; time += 16)
        session.UpdateSession(1, 11, time);
    EXPECT_EQ(writes, 2);
    EXPECT_EQ(session.SessionTime(), 12'000);
    session.SaveSessionTime();
    // Nothing has changed since the call before, so this one writes nothing and the count stays at
    // 3.
    session.SaveSessionTime();
    EXPECT_EQ(writes, 3);
    EXPECT_EQ(SessionModel(preferences).TotalSessionsTime(), 12'000);
}

TEST(Sessions, OfAnotherRecordGoOnWithItsTime)
{
    InMemoryPlayerPrefsRepository preferences;
    SessionModel session(preferences);
    session.UpdateSession(1, 11, 60'000);
    // Another record replaces the stored session, as taking one over from the cloud would. Its
    // total is 500 + 300 = 800. The running session 11 isn't the stored 99, so its whole 60'010 is
    // added to that, giving 60'810.
    preferences.SetLong("Session.Id", 99);
    preferences.SetLong("Session.PreviousSessionsTime", 500);
    preferences.SetLong("Session.ElapsedTime", 300);
    EXPECT_EQ(session.TotalSessionsTime(), 800);
    session.UpdateSession(1, 11, 60'010);
    EXPECT_EQ(session.TotalSessionsTime(), 60'810);
}
}
