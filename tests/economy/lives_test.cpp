/*
 * Follows lost lives on their way back, with a clock moved by hand and a scheduler ticked by hand.
 * LivesModel holds the count, RefillLivesModel the time from which the next life is counted, and
 * RefillLivesController adds lives as that time passes. Both models share one set of preferences,
 * so a test can prepare a saved state and then build a Run, which stands for opening the game.
 */
#include "economy/lives/lives_notification_controller.h"
#include "economy/lives/refill_lives_controller.h"
#include "tests/account/planned_reminders.h"
#include "tests/analytics/heard_events.h"
#include "tests/engine/log_notes.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Somebody with five lives, and half an hour for each that is lost. It is noon.
class Lives : public Clocks
{
protected:
    // The game runs, until it is closed.
    struct Run
    {
        // Initialize belongs to the start: lives earned while the game was closed are expected as
        // soon as a Run exists, before any tick.
        explicit Run(Lives& lives)
            : refill(Make<RefillLivesController>(lives.config, lives.lives, scheduler, lives.refill))
        {
            refill->Initialize();
        }
        // Declared before the controller, which is given it on construction and is destroyed
        // first.
        Scheduler scheduler;
        std::shared_ptr<RefillLivesController> refill;
    };
    // Ticks once, however many minutes go by, so one tick has to make up for the whole time.
    void Pass(Run& run, double minutes)
    {
        clock->Pass(minutes * 60);
        run.scheduler.Tick();
    }
    static DateTime At(int hour, int minute) { return {2026, 1, 1, hour, minute}; }

    // The order matters: config is built on rules and remote, lives on config, and refill on the
    // three before it.
    InMemoryPlayerPrefsRepository preferences;
    PersistantLivesConfig rules;
    CommonRemoteConfig remote;
    LivesConfig config{rules, remote};
    LivesModel lives{config, preferences};
    RefillLivesModel refill{preferences, config, lives};
};

TEST_F(Lives, ComeBackOneAfterTheOther)
{
    Run run(*this);
    lives.SetUserLives(4);
    Pass(run, 10);
    lives.SetUserLives(3);
    EXPECT_EQ(refill.LifeSpendLastTime(), At(12, 0)) << "the first one is on its way already";
    EXPECT_EQ(refill.LivesWillRestoreAt(), At(13, 0));
    // It is 12:29 now, and 12:31 after the next step. The life came at 12:30, so of the following
    // half hour 29 minutes are left, not 30.
    Pass(run, 19);
    EXPECT_EQ(lives.UserLives(), 3);
    Pass(run, 2);
    EXPECT_EQ(lives.UserLives(), 4);
    EXPECT_EQ(refill.LifeRefillTimeLeft(), TimeSpan::FromMinutes(29));
    Pass(run, 29);
    EXPECT_TRUE(lives.IsMaxLives());
    EXPECT_EQ(refill.LifeSpendLastTime(), std::nullopt);
    Pass(run, 600);
    lives.SetUserLives(4);
    EXPECT_EQ(refill.LifeRefillTimeLeft(), TimeSpan::FromMinutes(30)) << "time with all lives earns nothing";
}

TEST_F(Lives, ComeBackWhileTheGameIsClosed)
{
    struct Case
    {
        int lives;
        std::optional<DateTime> clock;
        int minutesAway;
        int livesThen;
        std::optional<DateTime> clockThen;
    };
    // 45 minutes give one life, and the odd 15 count towards the next, so the time moves to 12:30.
    // 130 minutes would give four, but three fill up the lives and the time is cleared. A clock
    // set back gives nothing and keeps the time; with no time saved, counting begins at the
    // opening.
    for (auto& [had, clockBefore, away, livesThen, clockThen] : {Case{4, At(12, 0), 45, 5, {}},
                                                                 {3, At(12, 0), 45, 4, At(12, 30)},
                                                                 {2, At(12, 0), 130, 5, {}},
                                                                 {3, At(12, 0), -60, 3, At(12, 0)},
                                                                 {3, {}, 45, 3, At(12, 45)}})
    {
        SCOPED_TRACE(fmt::format("{} lives, {} minutes later", had, away));
        preferences.SetInt("UserLives", had);
        refill.SetLifeSpendLastTime(clockBefore);
        clock->now = At(12, 0) + TimeSpan::FromMinutes(away);
        Run run(*this);
        EXPECT_EQ(lives.UserLives(), livesThen);
        EXPECT_EQ(refill.LifeSpendLastTime(), clockThen);
        Pass(run, 30);
        // Another half hour brings one more life, up to five. Where the clock was set back an hour
        // it is 11:30 by now, still before the saved noon, so nothing comes.
        EXPECT_EQ(lives.UserLives(), std::min(livesThen + (away >= 0), 5));
    }
}

TEST_F(Lives, AreCountedRightWhenSomebodySpendsThemAtOnce)
{
    lives.SetUserLives(4);
    // Spends a life from within the change that brought it. The nested change lowers the count, so
    // the listener doesn't answer itself again.
    lives.UserLivesChanged.Add(this,
                               [&](int now, int before)
                               {
                                   if (now > before)
                                       lives.SetUserLives(now - 1);
                               });
    refill.SetLifeSpendLastTime(At(12, 0));
    clock->now = At(12, 40);
    Run run(*this);
    // One life arrived for the 40 minutes and was spent at once: 4, 5, 4. The time left must still
    // lie within one refill.
    EXPECT_EQ(lives.UserLives(), 4);
    EXPECT_GT(refill.LifeRefillTimeLeft(), TimeSpan());
    EXPECT_LE(refill.LifeRefillTimeLeft(), TimeSpan::FromMinutes(30));
}

// The clock has moved on by then: they would never come.
TEST_F(Lives, ComeBackWhenSomebodyFailsToHearOfIt)
{
    std::string problems;
    auto listener = NoteLog(problems);
    Run run(*this);
    refill.LifeSpendLastTimeChanged.Add(this, [] { throw std::runtime_error("no reminders"); });
    lives.SetUserLives(3);
    Pass(run, 30);
    EXPECT_EQ(lives.UserLives(), 4);
    EXPECT_THAT(problems, testing::HasSubstr("no reminders"));
}

TEST_F(Lives, ComeBackInTheUsualTimeWhenATableHasASlip)
{
    // Zero, a negative, a tiny and a huge duration. Exactly one life after 31 minutes shows that
    // the usual half hour was used: a tiny duration would have filled the lives, a huge one
    // brought none.
    for (auto* slip : {"0", "-1800", "0.00000001", "1e30"})
    {
        CommonConfigEntry entry;
        entry.Name = "LifeRefillDurationSeconds";
        entry.Value = slip;
        remote.SetConfigEntries({entry});
        lives.SetUserLives(3);
        refill.SetLifeSpendLastTime(clock->now);
        Run run(*this);
        Pass(run, 31);
        EXPECT_EQ(lives.UserLives(), 4) << slip;
    }
}

TEST_F(Lives, AreAnnouncedWhenTheLastOneIsBack)
{
    PlannedReminders reminders;
    HeardEvents analytics;
    LivesNotificationController reminder(preferences, &reminders, lives, refill, analytics);
    reminder.Initialize();
    Run run(*this);
    // Looks at the first reminder alone, so the number of them is checked separately below.
    auto planned = [&] { return reminders.planned.empty() ? DateTime() : reminders.planned.begin()->second.time; };
    auto soon = TimeSpan::FromSeconds(30);
    lives.SetUserLives(4);
    // The reminder comes 30 seconds after the last life. A second loss moves it by half an hour,
    // and a life that returns on time leaves it where it was.
    EXPECT_EQ(planned(), At(12, 30) + soon);
    Pass(run, 10);
    lives.SetUserLives(3);
    EXPECT_EQ(planned(), At(13, 0) + soon);
    Pass(run, 20);
    EXPECT_EQ(planned(), At(13, 0) + soon);
    EXPECT_EQ(reminders.planned.size(), 1u);
    lives.Refill();
    EXPECT_TRUE(reminders.planned.empty());
    EXPECT_FALSE(preferences.HasKey("LivesRefilled.NotificationId"));
}
}
}
