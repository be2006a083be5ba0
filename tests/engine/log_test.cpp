/*
 * Checks what listeners receive from the log: severity, text and calls, on which thread they are
 * called, and what happens when one of them throws. Listeners hear lines while they live, so each
 * test keeps its own in a local variable.
 */
#include "engine/loop/frame_loop.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

#include <thread>

namespace engine
{
namespace
{
// It must stay a function of its own, because the test looks for its name in the calls.
[[gnu::noinline]] void FailInTheKitchen()
{
    LogError("The soup is {}", "cold");
    asm(""); // no tail call
}

TEST(Log, TellsTheKindAndTheWayThere)
{
    std::vector<LogLine> lines;
    LogListener listener([&](const LogLine& line) { lines.push_back(line); });
    LogInfo("Hungry");
    FailInTheKitchen();
    LogException(std::make_exception_ptr(std::runtime_error("no soup")));
    ASSERT_EQ(lines.size(), 3u);
    EXPECT_EQ(lines[0].severity, Severity::Info);
    EXPECT_EQ(lines[0].calls.ToText(), "");
    EXPECT_EQ(lines[1].text, "The soup is cold");
    // The 14 is the line of the LogError call in this file, so adding or removing lines above it
    // means changing this number.
    EXPECT_THAT(lines[1].calls.ToText(), testing::MatchesRegex("[^\n]*FailInTheKitchen[^\n]*log_test.cpp:14\\)\n.*"));
    EXPECT_EQ(lines[2].severity, Severity::Exception);
    EXPECT_EQ(lines[2].text, "no soup");
}

TEST(Log, LinesOfOtherThreadsArriveWithTheNextFrame)
{
    std::vector<std::thread::id> threads;
    LogListener listener([&](const LogLine&) { threads.push_back(std::this_thread::get_id()); });
    std::thread([] { LogWarning("From far away"); }).join();
    // The other thread has already ended, yet nothing is heard until a frame passes; then the
    // listener runs on the thread that steps it.
    EXPECT_THAT(threads, testing::ElementsAre());
    FrameLoop::Step();
    EXPECT_THAT(threads, testing::ElementsAre(std::this_thread::get_id()));
}

TEST(Log, AListenerThatFailsKeepsNobodyFromHearing)
{
    std::vector<std::string> heard;
    // It is added before the one that notes, so its exception comes up while the line still has
    // another listener to reach.
    LogListener faulty([](Severity, std::string_view) { throw std::runtime_error("deaf"); });
    auto listener = NoteLog(heard);
    LogWarning("One");
    LogWarning("Two");
    EXPECT_THAT(heard, testing::ElementsAre("One", "Two"));
}
}
}
