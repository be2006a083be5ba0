/*
 * Moves a hand-set clock and checks what hangs on it: tickers that tell of passing seconds, a
 * scheduler that runs due work, and a text for the time left. The first two notice nothing by
 * themselves; the clock is passed first, then Tick is called.
 */
#include "foundation/time/date_extensions.h"
#include "foundation/time/scheduler.h"
#include "foundation/time/time_ticker.h"
#include "tests/foundation/hand_clock.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
TEST_F(Clocks, ATickerTellsOnceASecond)
{
    TimeTicker ticker;
    PausableTimeTicker pausable;
    int ticks = 0, pausableTicks = 0;
    ticker.TimeChanged.Add(this, [&] { ticks++; });
    pausable.TimeChanged.Add(this, [&] { pausableTicks++; });
    auto pass = [&](double seconds)
    {
        clock->Pass(seconds);
        ticker.Tick();
        pausable.Tick();
    };
    // The very first Tick tells at once. After that a gap of exactly 1 second is too little, 1.1
    // seconds is enough.
    pass(0);
    pass(1);
    EXPECT_EQ(ticks, 1) << "not at exactly one second";
    pass(0.1);
    pass(-5);
    EXPECT_EQ(ticks, 3) << "when the clock goes back too";
    EXPECT_EQ(pausableTicks, 3);

    pausable.SetIsPaused(true);
    pass(10);
    pausable.SetIsPaused(false);
    // Counts on from the tell before the pause: 0.9 is too little, 0.9 + 0.2 = 1.1 is enough.
    pass(0.9);
    EXPECT_EQ(pausableTicks, 3) << "the pause doesn't count";
    pass(0.2);
    EXPECT_EQ(pausableTicks, 4);
    pass(1.1);
    EXPECT_EQ(pausableTicks, 5);
}

TEST_F(Clocks, TheSchedulerRunsWhatIsDueTheLatestFirst)
{
    Scheduler scheduler;
    std::string log;
    auto add = [&](double seconds, std::string name)
    { return scheduler.Schedule(TimeSpan::FromSeconds(seconds), [&log, name] { log += name; }); };
    auto a = add(1, "a"), b = add(1, "b"), c = add(1, "c"), late = add(5, "late");
    // Scheduled last among those due at 1, so it runs first and can still dispose a and late. Its
    // exception must not keep c from running.
    auto breaks = scheduler.Schedule(TimeSpan::FromSeconds(1),
                                     [&]
                                     {
                                         a.Dispose();
                                         late.Dispose();
                                         throw std::runtime_error("no");
                                     });
    b.Dispose();
    clock->Pass(1);
    scheduler.Tick();
    scheduler.Tick();
    EXPECT_EQ(log, "c");
    clock->Pass(10);
    scheduler.Tick();
    EXPECT_EQ(log, "c");
}

TEST_F(Clocks, WhatIsLeftInWords)
{
    auto plain = [](int seconds)
    {
        auto text = DateExtensions::TimeFromInt(seconds);
        for (std::size_t at; (at = text.find('<')) != text.npos;)
            text.erase(at, text.find('>') - at + 1);
        return text;
    };
    // The five minutes are dropped once there are days; below a minute the text is empty.
    EXPECT_EQ(plain(26 * 3600 + 300), "1d 2h ");
    EXPECT_EQ(plain(2 * 3600 + 300), "2h 5m");
    EXPECT_EQ(plain(59), "");
}
}
