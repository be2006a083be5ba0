/*
 * Checks how an event calls its listeners: in order of registration, over a copy of the list, and
 * on past listeners that throw. Listeners append to a shared string, so its text shows who was
 * called, in which order and with what word. The later tests destroy listeners during or before a
 * raise.
 */
#include "engine/events/event.h"
#include "engine/tasks/cancellation.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

using namespace engine;
using testing::ElementsAre;

namespace
{
struct Hearer
{
    std::string* heard;
    std::string name;
    void OnWord(const std::string& word) { *heard += name + ":" + word + " "; }
};

TEST(Event, RunsInOrderOverACopyAndTakesAwayOneRegistration)
{
    std::string heard;
    Event<const std::string&> event;
    Hearer a{&heard, "a"}, b{&heard, "b"};
    event.Add(&a, &Hearer::OnWord);
    event.Add(&b, &Hearer::OnWord);
    event.Add(&a, &Hearer::OnWord);
    event.Raise("x");
    EXPECT_EQ(heard, "a:x b:x a:x ");

    heard.clear();
    // Takes away the first of a's two registrations, so b now comes before the a that is left.
    event.Remove(&a, &Hearer::OnWord);
    // Nothing is registered under this owner, and removing it changes nothing.
    event.Remove(&event);
    event.Raise("y");
    EXPECT_EQ(heard, "a:y b:y ");

    heard.clear();
    event.Clear();
    // The change made during "1" counts from the next raise on: a still hears "1" although it was
    // just removed, and b hears "2" first.
    event.Add(&event,
              [&](const std::string&)
              {
                  event.Add(&b, &Hearer::OnWord);
                  event.Remove(&a, &Hearer::OnWord);
              });
    event.Add(&a, &Hearer::OnWord);
    event.Raise("1");
    event.Remove(&event);
    event.Raise("2");
    EXPECT_EQ(heard, "a:1 b:2 ");
}

TEST(Event, EveryoneHearsItThenTheFirstErrorReachesTheRaiser)
{
    std::string heard;
    std::vector<std::string> log;
    auto listener = NoteLog(log);
    Event<const std::string&> event;
    Hearer a{&heard, "a"};
    event.Add(&heard, [](const std::string&) { throw std::out_of_range("the first"); });
    event.Add(&heard, [](const std::string&) { throw std::runtime_error("the second"); });
    // A cancellation is no failure: it appears neither in the log nor at the raiser.
    event.Add(&heard, [](const std::string&) { throw OperationCancelled(); });
    event.Add(&a, &Hearer::OnWord);
    EXPECT_THROW(event.Raise("x"), std::out_of_range);
    EXPECT_EQ(heard, "a:x ");
    EXPECT_THAT(log, ElementsAre("One more listener failed: the second"));

    log.clear();
    // Tell logs the error under its title instead of passing it on, so the test goes on to the
    // next call.
    Tell("The story ends", event, "y");
    Tell("The next one begins", &Hearer::OnWord, a, "z");
    EXPECT_EQ(heard, "a:x a:y a:z ");
    EXPECT_THAT(log, ElementsAre("One more listener failed: the second", "The story ends: the first"));
}

TEST(Event, SkipsAListenerThatWasDestroyed)
{
    std::string heard;
    Event<const std::string&> event;
    auto a = Make<Hearer>(&heard, "a");
    auto b = Make<Hearer>(&heard, "b");
    // b dies while the raise is under way, before its turn comes.
    event.Add(&heard, [&](const std::string&) { b.reset(); });
    event.Add(a.get(), &Hearer::OnWord);
    event.Add(b.get(), &Hearer::OnWord);
    event.Raise("x");
    EXPECT_EQ(heard, "a:x ");
}

TEST(Event, LetsGoOfWhatItsDestroyedListenersKept)
{
    Event<const std::string&> event;
    auto kept = std::make_shared<int>();
    auto listener = Make<Hearer>();
    event.Add(listener.get(), [kept](const std::string&) {});
    listener.reset();
    event.Raise("x");
    // The listener's lambda held a second reference; after the raise the test's own is the last.
    EXPECT_EQ(kept.use_count(), 1);
}
}
