/*
 * Checks that messages reach their listeners at once or after a delay, and that both can be
 * cleared. Hearer writes down each call, so one string shows who was called and in which order.
 * Delayed messages move only when the test advances Time::Now and runs the waits.
 */
#include "engine/events/message_dispatcher.h"

#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

#include <gtest/gtest.h>

#include <string>

using namespace engine;

namespace
{
struct Payload
{
    int stars;
};

struct Hearer
{
    std::string heard;
    void OnMoment() { heard += "moment "; }
    void OnResult(const Message& message)
    {
        heard += message.Name() + std::to_string(message.Data<Payload>().stars) + " ";
    }
};

TEST(MessageDispatcher, DeliversAtOnceOrLaterAndForgetsAll)
{
    Hearer hearer;
    MessageDispatcher::AddListener("Result", &hearer, &Hearer::OnMoment);
    MessageDispatcher::AddListener("Result", &hearer, &Hearer::OnResult);
    MessageDispatcher::SendMessageData("Result", Payload{3});
    EXPECT_EQ(hearer.heard, "moment Result3 ");
    Hearer second;
    MessageDispatcher::AddListener("Result", &second, &Hearer::OnMoment);
    // OnResult asks for data that isn't there and throws, but the second listener is still called
    // before the exception reaches the sender.
    EXPECT_THROW(MessageDispatcher::SendMessage("Result"), std::runtime_error) << "without data";
    EXPECT_EQ(second.heard, "moment ") << "though the one before failed";
    MessageDispatcher::RemoveListener("Result", &second, &Hearer::OnMoment);
    // Only OnResult is left now, which is why no "moment" shows up below.
    MessageDispatcher::RemoveListener("Result", &hearer, &Hearer::OnMoment);

    hearer.heard.clear();
    auto pass = [](double seconds)
    {
        Time::Now += seconds;
        Waits::RunUpdate();
    };
    // The delay is 1 second: after 0.5 nothing has come, after 0.5 + 0.6 = 1.1 it has.
    MessageDispatcher::SendMessageData("Result", Payload{2}, 1);
    pass(0.5);
    EXPECT_EQ(hearer.heard, "");
    pass(0.6);
    EXPECT_EQ(hearer.heard, "Result2 ");

    MessageDispatcher::SendMessageData("Result", Payload{1}, 1);
    MessageDispatcher::ClearMessages();
    pass(2);
    MessageDispatcher::ClearListeners();
    // Sent without data, this would throw if OnResult were still listening.
    MessageDispatcher::SendMessage("Result");
    EXPECT_EQ(hearer.heard, "Result2 ");
}
}
