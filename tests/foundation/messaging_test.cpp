#include "foundation/messaging/message_dispatcher_ex.h"
#include "foundation/messaging/message_dispatcher_registrar.h"
#include "foundation/messaging/signal_wait_extensions.h"

#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"

#include <gtest/gtest.h>

namespace velmora
{
enum class Moment : int
{
    Begins,
    Ends
};

namespace
{
struct Hearer
{
    int times = 0;
    void OnMoment() { times++; }
};

struct Messaging : testing::Test
{
    ~Messaging() override { MessageDispatcher::ClearListeners(); }
    Hearer hearer;
};

TEST_F(Messaging, AHandlerWithoutArgumentsListensToOneMessage)
{
    MessageDispatcherEx::AddListener("Intro", &hearer, &Hearer::OnMoment);
    EXPECT_THROW(MessageDispatcherEx::AddListener("Outro", &hearer, &Hearer::OnMoment), std::invalid_argument);
    MessageDispatcher::SendMessage("Intro");
    MessageDispatcher::SendMessage("Outro");
    MessageDispatcherEx::RemoveListener("Intro", &hearer, &Hearer::OnMoment);
    MessageDispatcher::SendMessage("Intro");
    EXPECT_EQ(hearer.times, 1);

    MessageDispatcherEx::AddListener("Intro", &hearer, &Hearer::OnMoment);
    MessageDispatcher::ClearListeners();
    EXPECT_NO_THROW(MessageDispatcherEx::AddListener("Intro", &hearer, &Hearer::OnMoment)) << "all were cleared";
}

TEST_F(Messaging, HearsOnceOrNotAtAll)
{
    int heard = 0;
    bool fails = true;
    auto once = MessageDispatcherEx::AddListenerOnce("Intro",
                                                     [&]
                                                     {
                                                         heard++;
                                                         if (std::exchange(fails, false))
                                                             throw std::runtime_error("no");
                                                     });
    EXPECT_THROW(MessageDispatcher::SendMessage("Intro"), std::runtime_error);
    MessageDispatcher::SendMessage("Intro");
    MessageDispatcher::SendMessage("Intro");
    EXPECT_EQ(heard, 2) << "a failure keeps listening, a success doesn't";

    auto never = MessageDispatcherEx::AddListenerOnce("Intro", [&] { heard++; });
    never.Dispose();
    never.Dispose();
    once.Dispose();
    MessageDispatcher::SendMessage("Intro");
    EXPECT_EQ(heard, 2);
}

TEST_F(Messaging, NamesMessagesByEnumerationValues)
{
    EXPECT_EQ(MessageDispatcherEx::ToMessageName(Moment::Ends), "velmora.Moment:Ends");
    MessageDispatcherEx::AddListener(Moment::Ends, &hearer, &Hearer::OnMoment);
    MessageDispatcherEx::SendMessage(Moment::Begins);
    MessageDispatcherEx::SendMessageData(Moment::Ends, 3);
    EXPECT_EQ(hearer.times, 1);
}

TEST_F(Messaging, AwaitsAMessageAndLeavesNoListener)
{
    auto fired = MessageDispatcherEx::WaitMessageFired(Moment::Begins);
    MessageDispatcherEx::SendMessage(Moment::Begins);
    EXPECT_FALSE(fired.IsDone());
    Waits::RunUpdate();
    EXPECT_TRUE(fired.IsSuccessful());

    CancellationSource source;
    auto cancelled = MessageDispatcherEx::WaitMessageFired("Intro", source.Token());
    EXPECT_TRUE(MessageDispatcher::HasListeners("Intro"));
    source.Cancel();
    EXPECT_TRUE(cancelled.IsCancelled());
    EXPECT_FALSE(MessageDispatcher::HasListeners("Intro"));
}

TEST_F(Messaging, ASceneObjectListensUntilItIsDestroyed)
{
    Scene scene("Test");
    scene.Run();
    auto& object = SceneObject::Create("Hearer", scene);
    int heard = 0;
    auto listen = [&](const char* name)
    { MessageDispatcherRegistrar::AddAutoDisposedListener(object, name, [&](const Message&) { heard++; }); };
    listen("Intro");
    listen("Outro");
    EXPECT_THROW(listen("Intro"), std::invalid_argument);
    MessageDispatcher::SendMessage("Intro");
    MessageDispatcher::SendMessage("Outro");
    EXPECT_EQ(heard, 2);
    object.Destroy();
    ObjectLoop::DestroyPending();
    EXPECT_FALSE(MessageDispatcher::HasListeners("Intro"));
}

TEST_F(Messaging, AwaitsASignalForAWhile)
{
    auto container = Container::Create("Test");
    SignalBus::Install(*container);
    auto& signals = container->Resolve<SignalBus>();
    signals.Declare<Hearer>();
    auto received = WaitForSignal<Hearer>(signals, 2);
    signals.Fire(Hearer{});
    Waits::RunUpdate();
    EXPECT_TRUE(received.IsSuccessful());

    auto late = WaitForSignal<Hearer>(signals, 2);
    Time::RealNow += 1;
    Waits::RunUpdate();
    EXPECT_FALSE(late.IsDone());
    Time::RealNow += 1.5; // while the game's time stands still
    Waits::RunUpdate();
    EXPECT_TRUE(late.IsSuccessful());
}
}
}
