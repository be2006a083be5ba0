/*
 * Checks what the engine tells about the machine and graphics card, and how Session counts play
 * time and sessions. The session test replaces the global clock with one moved by hand, and raises
 * the application's pause event itself, so that long pauses take no real time.
 */
#include "engine/loop/application.h"
#include "engine/outside/files.h"
#include "engine/outside/machine.h"
#include "engine/outside/session.h"
#include "engine/time/clock.h"
#include "tests/engine/temporary_folder.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
TEST(Machine, TellsWhatItIs)
{
    auto& machine = Machine::This();
    EXPECT_THAT(machine.system, testing::HasSubstr("Linux"));
    EXPECT_THAT(machine.id, testing::MatchesRegex("[0-9a-f]{32}"));
    for (auto& text : {machine.name, machine.model, machine.processor})
        EXPECT_NE(text, "");
    EXPECT_GT(machine.processorCount, 0);
    EXPECT_GT(machine.memoryMegabytes, 100);

    TestWindow();
    EXPECT_NE(GraphicsCard::InUse.name, "");
    EXPECT_GE(GraphicsCard::InUse.maxTextureSize, 1024);
    EXPECT_GE(GraphicsCard::InUse.shaderLevel, 100);
}

// Time passes only when a test adds to seconds. The date never moves, so a new session needs a
// different id even at the same UtcNow.
struct HandClock : IClock
{
    double seconds = 100;
    DateTime UtcNow() const override { return DateTime(2024, 3, 1); }
    double SecondsSinceStart() const override { return seconds; }
};

TEST(Session, EndsAfterALongPauseAndIsCountedAcrossRuns)
{
    TemporaryFolder folder;
    auto clock = std::make_shared<HandClock>();
    // The usual clock is kept here and put back at the end, because the instance is shared by the
    // whole program.
    auto usual = std::exchange(Clock::Instance, clock);
    auto file = folder.Path() / "data/sessions";
    std::vector<SessionState> states;
    std::int64_t firstId = 0;
    {
        Session session(file);
        session.StateChanged.Add(&states, [&](SessionState state) { states.push_back(state); });
        firstId = session.Id();
        EXPECT_TRUE(session.IsFirst());
        clock->seconds += 10;
        Application::PauseChanged.Raise(true);
        // The minute spent paused doesn't count: 10 seconds before it and 5 after it make 15,000
        // milliseconds.
        clock->seconds += 60;
        EXPECT_EQ(session.Milliseconds(), 10'000);
        Application::PauseChanged.Raise(false);
        clock->seconds += 5;
        EXPECT_EQ(session.Milliseconds(), 15'000);
        EXPECT_EQ(session.Id(), firstId);

        Application::PauseChanged.Raise(true);
        // A pause of exactly this length already ends the session, so the next second is the first
        // of session 2.
        clock->seconds += Session::LongestPause;
        Application::PauseChanged.Raise(false);
        clock->seconds += 1;
        EXPECT_EQ(session.Milliseconds(), 1000);
        EXPECT_EQ(session.Count(), 2);
        EXPECT_NE(session.Id(), firstId);
    }
    using enum SessionState;
    // The first Started is missing because the listener was added after the constructor. The long
    // pause ends with Stopped and Started in place of Resumed.
    EXPECT_THAT(states, testing::ElementsAre(Paused, Resumed, Paused, Stopped, Started));
    // The count of 2 was kept in the file, so this run is the third; a file without a number
    // starts again at 1.
    EXPECT_EQ(Session(file).Count(), 3);
    WriteFile(file, "not a number");
    EXPECT_EQ(Session(file).Count(), 1);
    Clock::Instance = usual;
}
}
}
