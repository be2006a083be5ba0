/*
 * Tests how signals travel between a project container and a scene container built on top of it.
 * Each has its own SignalBus; signals are declared in one, and listeners or commands in the scene
 * answer what is fired in either. Everything that hears a signal adds a line to one shared list,
 * and a log listener counts the warnings. The fixture has to install and declare on the project's
 * bus before it creates the scene.
 */
#include "engine/events/signal_bus.h"

#include "engine/base/log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

using namespace engine;
using testing::ElementsAre;

namespace
{
std::vector<std::string> heard;

struct IPlaySignal
{
    int level = 0;
};
// As an aggregate with a base it is made with inner braces for the base: ButtonSignal{{3}} has
// level 3.
struct ButtonSignal : IPlaySignal
{
};
struct PlainSignal
{
};

struct Window
{
    void OnButton(const ButtonSignal& signal) { heard.push_back("button " + std::to_string(signal.level)); }
    void OnPlay(const IPlaySignal& signal) { heard.push_back("play " + std::to_string(signal.level)); }
};

struct StartCommand
{
    // The reference is filled from the container, so the word in the log tells where a command was
    // made: "lobby" for the string bound in the scene.
    explicit StartCommand(std::string& place)
        : place(place)
    {
    }
    void Execute() { heard.push_back(place + " starts"); }
    Task<> ExecuteAsync(int level)
    {
        heard.push_back(place + " loads " + std::to_string(level + runs++));
        co_return;
    }
    std::string& place;
    // Gives away a command that is used twice: with level 1 the second run would write "loads 2".
    int runs = 0;
};

class Signals : public testing::Test
{
protected:
    Signals()
    {
        heard.clear();
        SignalBus::Install(*project);
        auto& signals = project->Resolve<SignalBus>();
        signals.Declare<IPlaySignal>();
        signals.Declare<ButtonSignal>().As<IPlaySignal>();
        signals.Declare<PlainSignal>();
        scene = Container::Create("Lobby", project);
    }
    std::shared_ptr<Container> project = Container::Create("Project");
    std::shared_ptr<Container> scene;
    int warnings = 0;
    // Declared after the counter it captures, so the counter is set before the first message can
    // arrive. Other severities add nothing.
    LogListener listener{[this](Severity severity, std::string_view) { warnings += severity == Severity::Warning; }};
};

TEST_F(Signals, AreHeardInScenesOnTopAndByTheirInterfaces)
{
    auto& signals = scene->Resolve<SignalBus>();
    ASSERT_NE(&signals, &project->Resolve<SignalBus>());
    Window window;
    signals.Subscribe(&window, &Window::OnPlay);
    signals.Subscribe(&window, &Window::OnButton);
    // Fired in the project and heard in the scene. Listeners to the signal's own type come before
    // those to its interface, although OnPlay subscribed first.
    project->Resolve<SignalBus>().Fire(ButtonSignal{{3}});
    EXPECT_THAT(heard, ElementsAre("button 3", "play 3"));

    heard.clear();
    signals.Unsubscribe(&window, &Window::OnButton);
    // Only the listener for the exact type is gone; the same signal still arrives through its
    // interface.
    signals.Fire(ButtonSignal{{4}});
    EXPECT_THAT(heard, ElementsAre("play 4"));
    EXPECT_EQ(warnings, 0);
}

TEST_F(Signals, AreHeardByAllWhateverOneListenerDoes)
{
    auto& signals = scene->Resolve<SignalBus>();
    auto button = signals.Subscribe<ButtonSignal>([](const ButtonSignal&) { throw std::out_of_range("the first"); });
    auto play = signals.Subscribe<IPlaySignal>([](const IPlaySignal&) { throw std::runtime_error("the second"); });
    Window window;
    signals.Subscribe(&window, &Window::OnPlay);
    signals.Subscribe(&window, &Window::OnButton);
    // The first exception is thrown on once all have heard the signal, and the second is dropped.
    // Their types differ, so the check tells which of them came out.
    EXPECT_THROW(signals.Fire(ButtonSignal{{3}}), std::out_of_range);
    EXPECT_THAT(heard, ElementsAre("button 3", "play 3"));
    EXPECT_EQ(warnings, 0);
}

TEST_F(Signals, TellWhenNobodyListensOrNothingWasDeclared)
{
    auto& signals = scene->Resolve<SignalBus>();
    // Declared but heard by nobody: that is a warning and no error. MayBeUnheard below silences
    // it.
    signals.Fire(PlainSignal{});
    EXPECT_EQ(warnings, 1);
    struct Optional
    {
    };
    signals.Declare<Optional>().MayBeUnheard();
    signals.Fire(Optional{});
    EXPECT_EQ(warnings, 1);
    // A declaration holds for the scene it was made in and not for the project below. Firing what
    // isn't declared throws, as does declaring a second time.
    EXPECT_THROW(project->Resolve<SignalBus>().Fire(Optional{}), ContainerError) << "it belongs to the lobby";
    EXPECT_THROW(signals.Declare<Optional>(), ContainerError);
}

TEST_F(Signals, AreAnsweredByNewCommandsWhileTheSceneLives)
{
    scene->BindInstance(std::string("lobby"));
    auto& signals = scene->Resolve<SignalBus>();
    // Without a function the command's Execute is called. The next line passes one to choose
    // ExecuteAsync and hand over the level.
    signals.Answer<PlainSignal, StartCommand>();
    signals.Answer<ButtonSignal, StartCommand>([](StartCommand& command, const ButtonSignal& signal)
                                               { return command.ExecuteAsync(signal.level); });
    scene->Run();
    project->Resolve<SignalBus>().Fire(PlainSignal{});
    signals.Fire(ButtonSignal{{1}});
    signals.Fire(ButtonSignal{{1}});
    EXPECT_THAT(heard, ElementsAre("lobby starts", "lobby loads 1", "lobby loads 1"));
    scene->Dispose();
    project->Resolve<SignalBus>().Fire(PlainSignal{});
    // Still the three lines from before: with the scene disposed, its answer no longer hears the
    // project's signal.
    EXPECT_EQ(heard.size(), 3);
}
}
