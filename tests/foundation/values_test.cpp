/*
 * Checks small value helpers one by one: a nesting lock, a value that tells of changes, a queue by
 * priority, a logger with a stored threshold, and random numbers with what draws on them. Some
 * work on shared state: a test that swaps the logger's storage or the shared random generator puts
 * something harmless back before it ends.
 */
#include "engine/outside/saved_values.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "foundation/collections/list_extensions.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/random/ab_group_randomized_provider.h"
#include "foundation/random/gaussian_random.h"
#include "foundation/random/numbers.h"
#include "foundation/random/weighted_random_bag.h"
#include "foundation/values/locker.h"
#include "foundation/values/priority_queue.h"
#include "foundation/values/reactive_property.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/temporary_folder.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
// Serves twice: as the holder of noted log lines, and as the type whose name the locker and the
// logger put in their output.
struct Written
{
    std::vector<std::string> lines;
    // Comes after the lines it writes to, so it is built later and gone earlier than they are.
    LogListener listener = NoteLog(lines, Severity::Info);
};

TEST(Locker, RunsItsActionsAtTheFirstLockAndTheLastRelease)
{
    std::string log;
    Locker<Written> locker([&] { log += "lock "; }, [&] { log += "unlock "; });
    auto a = locker.Lock(), b = locker.Lock();
    a.Dispose();
    // Disposing the same lock again counts once, so b still holds the locker.
    a.Dispose();
    EXPECT_TRUE(locker.IsInteractionLocked());
    b.Dispose();
    EXPECT_EQ(log, "lock unlock ");
    EXPECT_FALSE(locker.IsInteractionLocked());
}

TEST(Locker, ReportsOneThatIsHeldTooLong)
{
    Written written;
    Locker<Written> locker;
    auto step = [](double seconds)
    {
        Time::Now += seconds;
        Waits::RunUpdate();
    };
    locker.Lock().Dispose();
    step(12);
    EXPECT_TRUE(written.lines.empty());
    auto held = locker.Lock();
    step(12);
    step(12);
    // 24 seconds held give one line, not one for each 10 seconds, and it says 10000 ms rather than
    // the whole time.
    ASSERT_EQ(written.lines.size(), 1u);
    EXPECT_EQ(written.lines[0], "State was not unlocked, owner=\"Written\", duration=\"10000\"ms");
}

TEST(ReactiveProperty, TellsOnlyOfRealChanges)
{
    ReactiveProperty<int> property(5);
    std::vector<int> heard;
    property.Changed.Add(&heard, [&](int value) { heard.push_back(value + property.Value()); });
    property.SetValue(5);
    property.SetValue(6);
    // Listeners run once the new value is in place: 6 + 6 = 12. A call before that would give 6 +
    // 5 = 11.
    EXPECT_EQ(heard, std::vector{12});
}

TEST(PriorityQueue, GivesTheSmallestAndAmongEqualsTheEarliest)
{
    PriorityQueue<char> queue;
    queue.Enqueue('a', 2);
    queue.Enqueue('b', 1);
    queue.Enqueue('c', 1);
    EXPECT_EQ(queue.Dequeue(), 'b');
    EXPECT_EQ(queue.Dequeue(), 'c');
    EXPECT_EQ(queue.Dequeue(), 'a');
    EXPECT_THROW(queue.Dequeue(), std::out_of_range);
}

TEST(DravoLogger, WritesWhatReachesTheThreshold)
{
    Written written;
    TemporaryFolder data;
    SavedValues saved(data.Path() / "saved.db");
    DravoLogger::SetStorage(&saved);
    DravoLoggerOf<Written> logger;
    logger.Debug("too quiet");
    logger.Info("{} bubbles", 3);
    DravoLogger::SetLevel(DravoLogger::LogLevel::Error);
    logger.Warning("dropped");
    logger.Error("kept");
    // SetLevel also writes to the storage. Handing the storage over again reads the level back, as
    // a new start would.
    EXPECT_EQ(saved.Get("DravoLogger.LogLevel", 0), 5);
    DravoLogger::SetStorage(&saved);
    EXPECT_FALSE(DravoLogger::IsLevelEnabled(DravoLogger::LogLevel::Warning)) << "it holds in the next run";
    EXPECT_EQ(written.lines, (std::vector<std::string>{"Written: 3 bubbles", "Written: kept"}));
    // Takes the local storage away from the logger before it goes out of scope.
    DravoLogger::SetStorage(nullptr);
}

TEST(Random, NormalNumbersComeInPairs)
{
    int drawn = 0;
    GaussianRandom random([&] { return drawn++ % 2 ? 0.75 : 0.25; });
    double first = random.NextGaussian(10, 2), second = random.NextGaussian(0, 1);
    EXPECT_EQ(drawn, 2);
    // Two draws make two normal numbers. Taking off the mean 10 and the deviation 2 leaves the raw
    // first one, which with 0.25 and 0.75 mirrors the second.
    EXPECT_NEAR((first - 10) / 2, -second, 1e-9);
    EXPECT_THROW(random.NextGaussian(0, 0), std::out_of_range);
    EXPECT_THROW(GaussianRandom([] { return 0.999999; }).NextGaussian(0, 1), std::out_of_range);
}

TEST(Random, KeepsItsBoundsAndWeights)
{
    auto random = MakeSystemRandom(1);
    for (int i = 0; i < 1000; i++)
    {
        EXPECT_LT(random->Next(3), 3);
        EXPECT_FALSE(random->NextBool(0));
        EXPECT_TRUE(random->NextBool(100));
    }
    EXPECT_EQ(random->Next(5, 5), 5);
    EXPECT_EQ(random->Next(0), 0);
    EXPECT_THROW(random->Next(-1), std::out_of_range);

    // The bag and the list helpers are handed no generator, so the seeded one goes into the shared
    // place until the end of the test.
    auto before = std::exchange(RandomNumberGeneratorProvider::Instance, random);
    WeightedRandomBag<char> bag;
    EXPECT_EQ(bag.GetRandom(), '\0');
    bag.AddEntry('a', 1);
    bag.AddEntry('b', 3);
    int b = 0;
    for (int i = 0; i < 4000; i++)
        b += bag.GetRandom() == 'b';
    // Weight 3 of 4 in 4000 draws gives 3000. The standard deviation is about 27, so 150 leaves
    // ample room.
    EXPECT_NEAR(b, 3000, 150);
    EXPECT_EQ(ListExtensions::GetRandom(std::vector<int>()), 0);
    EXPECT_TRUE(ListExtensions::AreEqualIgnoreOrder(ListExtensions::Shuffle(std::vector{1, 2, 3}), {3, 2, 1}));
    RandomNumberGeneratorProvider::Instance = before;
}

TEST(Random, Numbers)
{
    EXPECT_EQ(ABGroupRandomizedProvider::GetNext("c"), "a");
    EXPECT_THROW(ABGroupRandomizedProvider::GetNext("d"), std::out_of_range);
    // 11 and 111 end in 1 but take th, while 101 takes st.
    for (auto [number, text] : std::initializer_list<std::pair<int, const char*>>{{0, "0th"},
                                                                                  {1, "1st"},
                                                                                  {2, "2nd"},
                                                                                  {3, "3rd"},
                                                                                  {4, "4th"},
                                                                                  {11, "11th"},
                                                                                  {22, "22nd"},
                                                                                  {101, "101st"},
                                                                                  {111, "111th"}})
        EXPECT_EQ(IntExtensions::ToOrdinal(number), text);
    EXPECT_THROW(IntExtensions::Times(-1, [] {}), std::invalid_argument);
}
}
