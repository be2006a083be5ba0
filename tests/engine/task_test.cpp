/*
 * Drives coroutine tasks by hand: the tests move the clocks, run the waits of a frame and check
 * what has finished, failed or been cancelled. Setting a result or cancelling resumes whoever
 * awaits inside the same call, while waits for frames or time need a step. The waits are shared by
 * the whole program, so the fixture ends them after each test. It also collects logged errors,
 * where the failure of a forgotten task shows up.
 */
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "tests/engine/log_notes.h"

#include <gtest/gtest.h>

using namespace engine;

namespace
{
// Plays one frame. Both clocks move before the waits are asked, so a wait sees the new time; a
// test that wants them apart moves RealNow alone and then steps by 0.
void Step(double seconds = 0.02)
{
    Time::Now += seconds;
    Time::RealNow += seconds;
    Waits::RunUpdate();
    Waits::RunEndOfFrame();
}

class Tasks : public testing::Test
{
protected:
    std::string log;
    std::vector<std::string> errors;
    LogListener listener = NoteLog(errors, Severity::Error);
    void TearDown() override
    {
        Waits::CancelAll();
        // Ending a coroutine can still write to the log, which is why this happens in TearDown,
        // before the members go.
        DestroyWaitingTasks();
    }
};

// Logs "name<" on starting and "name>" once the first task has its result, so the log shows the
// order. The name is taken by value because it's used after the suspension, when the caller's
// argument may be gone.
Task<int> Add(std::string* log, std::string name, Task<int> first, int second)
{
    *log += name + "<";
    int sum = co_await first + second;
    *log += name + ">";
    co_return sum;
}

TEST_F(Tasks, StartAtOnceAndResumeWaitersInsideTheCallFirstComeFirstServed)
{
    CompletionSource<int> source;
    auto a = Add(&log, "a", source.Task(), 1);
    auto b = Add(&log, "b", source.Task(), 2);
    auto c = Add(&log, "c", a, 10);
    EXPECT_EQ(log, "a<b<c<");
    EXPECT_TRUE(source.SetResult(5));
    EXPECT_FALSE(source.SetResult(6));
    // The result resumes a, which ends with 5 + 1 = 6 and resumes c inside that same step (6 + 10
    // = 16); then b gets its turn (5 + 2 = 7).
    EXPECT_EQ(log, "a<b<c<a>c>b>");
    EXPECT_EQ(a.Result(), 6);
    EXPECT_EQ(b.Result(), 7);
    EXPECT_EQ(c.Result(), 16);
    auto d = Add(&log, "d", a, 1);
    EXPECT_TRUE(d.IsDone()) << "awaiting a finished task takes no frame";
}

Task<> Fail()
{
    co_await NextFrame();
    throw std::runtime_error("broken");
}

TEST_F(Tasks, AnErrorReachesEveryoneWhoAwaitsAndIsLoggedWhenNobodyDoes)
{
    auto failing = Fail();
    auto waiter = [](Task<> task) -> Task<std::string>
    {
        try
        {
            co_await task;
        }
        catch (const std::exception& e)
        {
            co_return e.what();
        }
        co_return "nothing";
    };
    auto a = waiter(failing), b = waiter(failing);
    Step();
    EXPECT_EQ(a.Result(), "broken");
    EXPECT_EQ(b.Result(), "broken");
    EXPECT_EQ(failing.ErrorMessage(), "broken");
    failing = {};
    EXPECT_TRUE(errors.empty());

    Forget(Fail());
    auto kept = Fail();
    Forget(kept);
    Step();
    // Both are logged: forgetting a task gives up on its error even when a handle is kept. The
    // first failure was awaited and adds nothing.
    EXPECT_EQ(errors.size(), 2u);
}

TEST_F(Tasks, CancellingEndsWaitsInsideTheCallAndIsNoError)
{
    CancellationSource parent;
    CancellationSource source{parent.Token(), CancellationToken()};
    auto work = [](std::string* log, CancellationToken token) -> Task<>
    {
        Disposable cleanup([log] { *log += "cleaned "; });
        co_await Delay(10, token);
        *log += "never";
    };
    auto task = work(&log, source.Token());
    Forget(work(&log, source.Token()));
    auto registration = source.Token().Register([this] { log += "told "; });
    auto gone = source.Token().Register([this] { log += "gone "; });
    gone.Dispose();
    auto caught = WasCancelled(task);
    parent.Cancel();
    // Everything was told inside Cancel, in order of registration and without a step; the disposed
    // registration stays silent.
    EXPECT_EQ(log, "cleaned cleaned told ");
    EXPECT_TRUE(task.IsCancelled());
    EXPECT_TRUE(caught.Result());
    EXPECT_TRUE(NextFrame(source.Token()).IsCancelled());

    CancellationSource caller;
    auto token = CancellationSource{caller.Token()}.Token();
    caller.Cancel();
    EXPECT_TRUE(token.IsCancelled()) << "although nobody kept the source in between";
    EXPECT_TRUE(errors.empty());
}

TEST_F(Tasks, StopWaitingWhileTheWorkGoesOn)
{
    CancellationSource source;
    CompletionSource<int> work;
    auto waiting = WaitFor(work.Task(), source.Token());
    auto other = WaitFor(work.Task(), CancellationSource().Token());
    source.Cancel();
    EXPECT_TRUE(waiting.IsCancelled());
    EXPECT_FALSE(work.IsDone());
    work.SetResult(3);
    EXPECT_EQ(other.Result(), 3);
}

TEST_F(Tasks, WaitsForFramesTimeAndConditions)
{
    EXPECT_THROW(Forget(Delay(-1)), std::invalid_argument);
    auto none = Delay(0);
    auto second = Delay(1);
    auto real = Delay(1, {}, TimeKind::Real);
    int asked = 0;
    // The condition is asked once a frame and not when the wait is made: the first step counts 1,
    // the second 2.
    auto condition = WaitUntil([&] { return ++asked == 2; });
    EXPECT_FALSE(none.IsDone());
    EXPECT_EQ(asked, 0);
    Step();
    EXPECT_TRUE(none.IsDone());
    EXPECT_FALSE(condition.IsDone());
    Time::RealNow += 1; // the game is paused
    Step(0);
    EXPECT_TRUE(condition.IsDone());
    EXPECT_TRUE(real.IsDone());
    EXPECT_FALSE(second.IsDone());
    // One step before and 49 here make 50 * 0.02 = 1 second of game time; the step by 0 added
    // nothing.
    for (int i = 0; i < 49; i++)
        Step(0.02);
    EXPECT_TRUE(second.IsDone());
}

TEST_F(Tasks, AllAnyAndTimeLimits)
{
    CompletionSource<> a, b, c;
    auto all = WhenAll(a.Task(), b.Task(), c.Task());
    auto everyOne = WhenEveryOne(a.Task(), b.Task(), c.Task());
    auto any = WhenAny(a.Task(), b.Task());
    auto late = EndsWithin(c.Task(), 1);
    auto limited = WithTimeLimit(c.Task(), 1);
    b.SetError(std::make_exception_ptr(std::runtime_error("b")));
    EXPECT_EQ(all.ErrorMessage(), "b");
    EXPECT_EQ(any.ErrorMessage(), "b");
    // Both all and any end with the first error; everyOne waits for a and c too and reports b's
    // error at the end.
    EXPECT_FALSE(everyOne.IsDone());
    Step(2);
    EXPECT_FALSE(late.Result());
    EXPECT_TRUE(limited.IsFaulted());
    EXPECT_THROW(limited.Result(), TimedOut);
    a.SetResult();
    c.SetResult();
    EXPECT_EQ(everyOne.ErrorMessage(), "b");
    EXPECT_TRUE(WhenAll(a.Task(), c.Task()).IsSuccessful());
    EXPECT_TRUE(EndsWithin(a.Task(), 1).Result());
}

TEST_F(Tasks, CancellingAfterATimeIsCountedInRealTime)
{
    CancellationSource source;
    source.CancelAfter(1);
    auto work = Delay(10, source.Token());
    Step(0.9);
    EXPECT_FALSE(work.IsDone());
    // Real time is now at 0.9 + 0.2 = 1.1 s, past the limit, while game time stands at 0.9.
    Time::RealNow += 0.2;
    Step(0);
    EXPECT_TRUE(work.IsCancelled());
}

TEST_F(Tasks, WaitingForAnEventAlwaysUnsubscribes)
{
    Event<int, std::string> event;
    CancellationSource source;
    auto heard = WaitForEvent(event);
    auto cancelled = WaitForEvent(event, source.Token());
    source.Cancel();
    EXPECT_TRUE(cancelled.IsCancelled());
    event.Raise(4, "four");
    EXPECT_EQ(heard.Result(), std::tuple(4, "four"));
    EXPECT_FALSE(event.HasListeners());

    struct Bell
    {
        Event<> Rung;
    };
    auto bell = Make<Bell>();
    CancellationSource later;
    auto wait = WaitForEvent(bell->Rung, later.Token());
    // Cancelling unsubscribes after the test has let go of the bell, so the wait must hold on to
    // the event by itself.
    bell.reset();
    later.Cancel();
    EXPECT_TRUE(wait.IsCancelled()) << "although nobody else has the event any more";
}

struct Service
{
    virtual ~Service() { *log += "freed "; }
    std::string* log;
    int value = 7;
    explicit Service(std::string* log)
        : log(log)
    {
    }
    Task<int> WorkAsync()
    {
        co_await NextFrame();
        // Reads a member after the suspension, so the object must live until then.
        co_return value;
    }
};

TEST_F(Tasks, AMemberCoroutineKeepsItsObject)
{
    auto service = Make<Service>(&log);
    auto work = service->WorkAsync();
    service.reset();
    EXPECT_EQ(log, "");
    Step();
    EXPECT_EQ(work.Result(), 7);
    // The coroutine let go of the object when it ended, although the test still holds the task.
    EXPECT_EQ(log, "freed ");
}

TEST_F(Tasks, EndWithAnObjectWhoseConstructorFails)
{
    struct Broken
    {
        explicit Broken(std::string* log)
            : log(log)
        {
            Forget(WorkAsync());
            throw std::runtime_error("no");
        }
        Task<> WorkAsync()
        {
            Disposable hold([log = log] { *log += "released "; });
            co_await NextFrame();
            *log += "worked";
        }
        std::string* log;
    };
    EXPECT_THROW(Make<Broken>(&log), std::runtime_error);
    // The suspended coroutine was ended together with the object, so a later step has nothing left
    // to resume.
    EXPECT_EQ(log, "released ");
    Step();
    EXPECT_EQ(log, "released ");
}

TEST_F(Tasks, OneThatWasNeverStartedIsAnError)
{
    auto wait = [](Task<int> task) -> Task<int> { co_return co_await task; };
    // An empty task makes the awaiting one fail; asked directly, it throws.
    auto waiting = wait({});
    EXPECT_TRUE(waiting.IsFaulted());
    EXPECT_EQ(waiting.ErrorMessage(), "This task was never started");
    EXPECT_THROW(Task<>().IsDone(), std::logic_error);
}

TEST_F(Tasks, RunKeepsTheLambdaAndWhatItCaptured)
{
    Task<int> work;
    {
        auto number = std::make_unique<int>(9);
        // The lambda is a temporary, but its number is read a frame later.
        work = engine::Run(
            [number = std::move(number)]() -> Task<int>
            {
                co_await NextFrame();
                co_return *number;
            });
    }
    Step();
    EXPECT_EQ(work.Result(), 9);
}

TEST_F(Tasks, ATaskThatOutlivesItsSceneIsNamed)
{
    auto home = std::make_shared<Home>();
    auto service = MakeWith<Service>([&](void* at) { return ::new (at) Service(&log); }, home);
    Forget(service->WorkAsync());
    EXPECT_EQ(ReportLeakedTasks(), 0);
    home->ended = true;
    // The same waiting task counts as a leak once its home has ended, and not before.
    EXPECT_EQ(ReportLeakedTasks(), 1);
}
}
