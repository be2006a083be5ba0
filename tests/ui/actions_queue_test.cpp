#include "ui/lobby/actions_queue.h"

#include "tests/ui/stage.h"

namespace velmora
{
namespace
{
class ActionsQueues : public Stage
{
protected:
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
    FrameLoop::Step(3600);
    EXPECT_EQ(Written(), "") << "the window was minimised";
    FrameLoop::Play(6);
    EXPECT_EQ(Written(), "next ");
    EXPECT_THAT(Problems(), testing::HasSubstr("never ended"));
}
}
}
