/*
 * Checks the queue that shows things in the lobby one after the other: their order, what a
 * cancelled or failing step does to the rest, and how long a hanging step is borne. Steps write
 * words into the diary, so its text is the order in which they ran. Nothing runs until the queue
 * is executed, and time passes only through FrameLoop.
 */
#include "engine/screens/window_controller.h"
#include "engine/tasks/waits.h"
#include "tests/ui/stage.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
namespace
{
class ActionsQueues : public Stage
{
protected:
    // The word is written when the step begins, and the step then lasts one frame. It is captured
    // by copy, since the step runs long after Say has returned.
    ActionsQueue::Step Say(std::string word)
    {
        return [this, word](CancellationToken token)
        {
            diary += word + " ";
            return NextFrame(token);
        };
    }
    void Run(double seconds)
    {
        Forget(queue->ExecuteQueueAsync({}));
        FrameLoop::Play(seconds);
    }
    std::shared_ptr<ActionsQueue> queue = Make<ActionsQueue>(*frame);
};

TEST_F(ActionsQueues, ShowOneThingAfterTheOther)
{
    // The lower number goes first, and equal numbers keep the order in which they were added:
    // first, second, then the failing step at 3, then third at 5. The error is logged and doesn't
    // stop the line.
    queue->Enqueue(Say("third"), 5);
    queue->Enqueue(Say("first"), 2);
    queue->Enqueue(Say("second"), 2);
    queue->Enqueue([](CancellationToken) -> Task<> { throw std::runtime_error("oops"); }, 3);
    FrameLoop::Play(0.1);
    EXPECT_EQ(Written(), "") << "nothing before its time has come";
    Run(0.1);
    EXPECT_EQ(Written(), "first second third ");
    EXPECT_FALSE(queue->IsExecuting());
    EXPECT_THAT(Problems(), testing::HasSubstr("oops"));
}

TEST_F(ActionsQueues, KeepWhatIsLeftForTheNextTime)
{
    CancellationSource screen;
    queue->Enqueue([](CancellationToken token) { return Delay(1e6, token); }, 1);
    queue->Enqueue(Say("later"), 2);
    Forget(queue->ExecuteQueueAsync(screen.Token()));
    screen.Cancel();
    FrameLoop::Play(0.1);
    EXPECT_EQ(Written(), "");
    // The second run says "later" within a tenth of a second, so the cancelled step is not tried
    // again; its delay of 1e6 seconds would have blocked the line.
    Run(0.1);
    EXPECT_EQ(Written(), "later ");
    EXPECT_EQ(Problems(), "");
}

TEST_F(ActionsQueues, GiveUpWhatHangsButWaitForThePlayer)
{
    Disposable waiting;
    queue->Enqueue(
        [&](CancellationToken token)
        {
            waiting = queue->WaitForPlayer();
            return Delay(1e6, token);
        },
        1);
    queue->Enqueue(Say("next"), 2);
    Run(60);
    EXPECT_EQ(Written(), "") << "the player may take as long as they like";
    waiting.Dispose();
    FrameLoop::Play(10);
    // One frame of 3600 seconds must not use up the patience with a hanging step, so it can't be
    // counted in full. Ordinary frames do count: 10 seconds aren't enough, 6 more are.
    FrameLoop::Step(3600);
    EXPECT_EQ(Written(), "") << "the window was minimised";
    FrameLoop::Play(6);
    EXPECT_EQ(Written(), "next ");
    EXPECT_THAT(Problems(), testing::HasSubstr("never ended"));
}

// The lobby's line, in which everybody has a window to show.
class LobbyLine : public Stage
{
protected:
    using Line = LobbyInitializedActionsQueue;
    struct Doors : ISceneLoader
    {
        const std::string& SceneName() const override { return name; }
        bool IsLoading() const override { return false; }
        std::optional<float> LoadingProgress01() const override { return {}; }
        Task<> ExecuteAsync(std::string) override { return DoneTask(); }
        std::string name;
    };

    // The window is registered under the name of its priority before the step is added, because
    // ShowAsync opens it by that name.
    void Join(Line::Priority priority)
    {
        std::string name(EnumName(priority));
        frame->RegisterScreen(name, SceneObject::Create(name, &frame->Object()).Add<engine::WindowController>());
        line->Enqueue([this, name](CancellationToken token) { return ShowAsync(name, std::move(token)); }, priority);
    }
    Task<> ShowAsync(std::string name, CancellationToken token)
    {
        diary += name + " ";
        frame->OpenWindow(name);
        co_await Delay(0.2, token);
        frame->CloseWindow(name, false);
    }

    Doors doors;
    std::shared_ptr<Line> line = Make<Line>(doors, *frame);
};

TEST_F(LobbyLine, ShowsAllThatWantsToBeSeenInItsOrder)
{
    for (auto one : {Line::RateUsPopup, Line::RaceEventMain, Line::LevelsMilestoneReward, Line::DailyBonus,
                     Line::PersonalOffer, Line::PurchaseResult})
        Join(one);
    line->Initialize();
    FrameLoop::Play(3);
    EXPECT_EQ(Written(), "DailyBonus PurchaseResult PersonalOffer LevelsMilestoneReward RaceEventMain RateUsPopup ");
    EXPECT_TRUE(line->HasInitializeQueueExecuted());
    // Once the first line has run, a latecomer is shown without another call to Initialize.
    Join(Line::PiggyBankBreakReminder);
    FrameLoop::Play(1);
    EXPECT_EQ(Written(), "PiggyBankBreakReminder ");
    EXPECT_EQ(Problems(), "");
}
}
}
