#include "engine/events/event.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

using namespace engine;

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
    event.Remove(&a, &Hearer::OnWord);
    event.Remove(&event);
    event.Raise("y");
    EXPECT_EQ(heard, "a:y b:y ");

    heard.clear();
    event.Clear();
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

TEST(Event, AnErrorStopsTheRestAndReachesTheRaiser)
{
    std::string heard;
    Event<const std::string&> event;
    Hearer a{&heard, "a"};
    event.Add(&heard, [](const std::string&) { throw std::runtime_error("no"); });
    event.Add(&a, &Hearer::OnWord);
    EXPECT_THROW(event.Raise("x"), std::runtime_error);
    EXPECT_EQ(heard, "");
}

TEST(Event, SkipsAListenerThatWasDestroyed)
{
    std::string heard;
    Event<const std::string&> event;
    auto a = Make<Hearer>(&heard, "a");
    auto b = Make<Hearer>(&heard, "b");
    event.Add(&heard, [&](const std::string&) { b.reset(); });
    event.Add(a.get(), &Hearer::OnWord);
    event.Add(b.get(), &Hearer::OnWord);
    event.Raise("x");
    EXPECT_EQ(heard, "a:x ");
}
}
