/*
 * Runs BubbleActionsExecutor on a clock moved by hand, with scripts as the players of each action
 * type, and checks what is played when, what is waited for and what is reported. A test binds
 * scripts, calls Play and moves time with Wait or WaitFor. Play makes a new executor and tracker,
 * whose events go to a log stamped with the test's time. An action has a sync part, which the
 * run's task and dependent items wait for, and may have a rest that plays on after it.
 */
#include "actions/bubble_actions_execution_tracker.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

#include <sstream>

using namespace velmora;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace
{
using Script = std::function<Task<>(const IBubbleActionExecutor& self, std::shared_ptr<BubblesActionVo> action,
                                    ExecutionContext context)>;

// Leaves the playing to a function, which is given the executor itself because the context records
// started and completed items together with it.
struct ScriptedExecutor : IBubbleActionExecutor
{
    ScriptedExecutor(BubbleActionType type, int order, Script play)
        : type(type)
        , order(order)
        , play(std::move(play))
    {
    }
    BubbleActionType ActionType() const override { return type; }
    int Order() const override { return order; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override
    {
        return play(*this, action, context);
    }
    BubbleActionType type;
    int order;
    Script play;
};

// Works on each item for a while, and a while longer on what nobody waits for.
Script Working(double seconds, double secondsMore = 0)
{
    // The outer function is no coroutine: it copies what it captured into the parameters of one
    // without captures. Parameters live in the coroutine's frame, whereas captures would stay in
    // the Script object and be read there after each co_await.
    return [=](auto& self, auto action, auto context) -> Task<>
    {
        return [](auto& self, auto action, auto context, double seconds, double secondsMore) -> Task<>
        {
            for (auto id : action->GridItemIds)
            {
                // The item is announced first and then waits for what it depends on; the script's
                // own time begins only after this loop.
                context->AddStartedExecutionGridItem(id, self);
                co_await WaitDependentGridItemExecutionsCompleted(self, context, id);
            }
            co_await Delay(seconds, context->CancellationToken());
            for (auto id : action->GridItemIds)
                context->AddSyncPartOfGridItemCompleted(id, self);
            // From here on the run doesn't wait for this action. The delay below hangs on the
            // async token, the one that a cancelled shot ends.
            context->AddSyncPartOfActionCompleted(*action);
            if (secondsMore > 0)
                co_await Delay(secondsMore, context->AsyncExecutionCancellationToken);
        }(self, action, context, seconds, secondsMore);
    };
}

class Executing : public testing::Test
{
protected:
    // This body runs before the fields are destroyed, so unfinished tasks go while the executors
    // and the log they refer to still exist.
    ~Executing() override
    {
        Waits::CancelAll();
        DestroyWaitingTasks();
    }

    void Bind(BubbleActionType type, int order, Script play)
    {
        executors.push_back(std::make_unique<ScriptedExecutor>(type, order, std::move(play)));
    }

    // Takes the executors bound so far, so Bind has to come first. The log is attached before
    // ExecuteAsync because actions may start within that call.
    Task<> Play(ActionList actions)
    {
        All<IBubbleActionExecutor> all;
        for (auto& executor : executors)
            all.push_back(executor.get());
        player = Make<BubbleActionsExecutor>(all, level.Token());
        tracker = Make<BubbleActionsExecutionTracker>(level.Token(), *player);
        tracker->Initialize();
        player->ActionExecutionStarting.Add(&log, [this](const BubblesActionVo& action) { Note(action, "starts"); });
        player->ActionExecutionCompleted.Add(&log, [this](const BubblesActionVo& action) { Note(action, "ends"); });
        player->AsyncExecutionCompleted.Add(&log, [this](auto&) { log.push_back(Now() + " all over"); });
        return player->ExecuteAsync(actions, level.Token(), shot.Token());
    }

    void Wait(double seconds)
    {
        // Steps of 0.01 seldom add up exactly, so the end is put a millionth earlier: waiting 0.01
        // seconds takes one step, where a sum a hair too small would bring a second.
        for (double end = time + seconds - 1e-6; time < end;)
        {
            time += 0.01;
            Time::Now += 0.01;
            Time::RealNow += 0.01;
            Waits::RunUpdate();
        }
    }
    // Tells how long it took.
    double WaitFor(const Task<>& task, double longest)
    {
        double start = time;
        // A task that is already done costs no time; one still open after longest fails the
        // expectation below instead of hanging the test.
        while (!task.IsDone() && time - start < longest)
            Wait(0.01);
        EXPECT_TRUE(task.IsDone());
        return time - start;
    }

    std::string Now() const { return fmt::format("{:.1f}", time); }
    void Note(const BubblesActionVo& action, const char* what)
    {
        log.push_back(fmt::format("{} {} {}", Now(), EnumName(action.ActionType), what));
    }

    // Starts from 0 in each test, whereas this fixture only adds to the shared Time::Now.
    double time = 0;
    CancellationSource level, shot;
    std::vector<std::unique_ptr<ScriptedExecutor>> executors;
    std::shared_ptr<BubbleActionsExecutor> player;
    std::shared_ptr<BubbleActionsExecutionTracker> tracker;
    std::vector<std::string> log, errors;
    // Declared after errors, which it writes to, so it is built later and gone earlier.
    LogListener listener = NoteLog(errors, Severity::Error);
};

template <class T>
std::shared_ptr<T> AtStep(int order, std::shared_ptr<T> action)
{
    action->SetOrder(order);
    return action;
}

// Match ties the steps together: Fall and Pop both work on it, and the activation of Neighbor
// starts from it.
const GridItemId Shot{1}, Match{2}, Hanging{3}, Neighbor{4};
// A shot that pops an item. The item's cover falls, and one beside it is activated; last comes a change of type.
ActionList ShotThatPops()
{
    return {AtStep(-1, std::make_shared<TriggerChainBubbleActionVo>(Shot)),
            AtStep(0, std::make_shared<FallBubbleActionVo>(Shot, GridItemIdList{Match, Hanging})),
            AtStep(0, std::make_shared<PopBubbleActionVo>(Shot, GridItemIdList{Shot, Match})),
            AtStep(0, std::make_shared<ActivateBubbleActionVo>(Match, Neighbor)),
            AtStep(5, std::make_shared<ChangeGridItemTypeActionVo>(GridItemIdList{}, Neighbor,
                                                                   std::vector{GridItemType::Red}))};
}

// Fall is listed before Pop, yet its 0.2 seconds begin after Pop's 0.48, as both work on Match.
// The activation starts when both are through, at about 0.68, and takes 0.17; the change at step 5
// follows with 0.15. That makes 1.0, and passing on from one to the next brings the run to about
// 1.08.
TEST_F(Executing, ActionsFollowWhatSetsThemOff)
{
    Bind(BubbleActionType::Trigger, 0, Working(0, 1.5));
    Bind(BubbleActionType::Pop, 0, Working(0.48, 2));
    Bind(BubbleActionType::Fall, 100, Working(0.2));
    Bind(BubbleActionType::ActivateGridItem, 0, Working(0.17));
    Bind(BubbleActionType::ChangeGridItemType, 0, Working(0.15));

    EXPECT_NEAR(WaitFor(Play(ShotThatPops()), 2), 1.08, 0.04);
    // The run is over, but the rests play on: Trigger's until 1.5 and Pop's until 0.48 + 2, which
    // is when all is over.
    Wait(3);
    EXPECT_THAT(log,
                ElementsAre("0.0 Trigger starts", "0.0 Fall starts", "0.0 Pop starts", "0.7 ActivateGridItem starts",
                            "0.7 Fall ends", "0.9 ChangeGridItemType starts", "0.9 ActivateGridItem ends",
                            "1.1 ChangeGridItemType ends", "1.5 Trigger ends", "2.5 Pop ends", "2.5 all over"));
    EXPECT_THAT(errors, IsEmpty());
}

// Whatever becomes of the pop, the rest of the shot is played and the player can go on.
TEST_F(Executing, WhateverFailsTheRunEnds)
{
    struct Case
    {
        const char* name;
        // Null means that no executor is bound for Pop.
        Script pop;
        // Trigger takes no time and the three actions besides the pop take 0.1 each, so a pop that
        // costs nothing leaves 0.3.
        double seconds;
        // Part of an expected message; when it is empty the errors aren't looked at.
        const char* error;
    };
    const Case cases[]{
        {"it can't start", [](auto&, auto, auto) -> Task<> { throw std::runtime_error("no effect"); }, 0.3,
         "ExecuteTriggeredActions failed, action=\"ActionType: Pop"},
        {"nobody plays it", nullptr, 0.3, "ExecuteTriggeredActions failed, action=\"ActionType: Pop"},
        {"it fails on the way",
         [](auto& self, auto, auto context) -> Task<>
         {
             // Here the error comes out of a coroutine and arrives in its task after 0.1 seconds,
             // while the first case throws before there is a task. The lock is undone as the error
             // leaves the coroutine; otherwise Hanging and Neighbor would stay locked for the
             // actions that follow.
             return [](auto& self, auto context) -> Task<>
             {
                 context->AddStartedExecutionGridItem(Match, self);
                 auto lock = context->LockGridItemExecution({Hanging, Neighbor}, "pop");
                 co_await Delay(0.1);
                 throw std::runtime_error("the view is gone");
             }(self, context);
         },
         0.4, "Actions failed, actions=[the view is gone]"},
        {"it says nothing of its items", [](auto&, auto, auto) { return DoneTask(); }, 0.3, ""},
        {"it never ends",
         [](auto& self, auto, auto context) -> Task<>
         {
             // Match is started and never reported complete, so the others wait about 12 seconds
             // until the pop is given up, and then take their 0.3.
             context->AddStartedExecutionGridItem(Match, self);
             return CompletionSource<>().Task();
         },
         12.3, "Actions are stuck"},
    };
    for (auto& [name, pop, seconds, error] : cases)
    {
        SCOPED_TRACE(name);
        log.clear(), errors.clear(), executors.clear();
        Bind(BubbleActionType::Trigger, 0, Working(0));
        if (pop)
            Bind(BubbleActionType::Pop, 0, pop);
        Bind(BubbleActionType::Fall, 100, Working(0.1));
        Bind(BubbleActionType::ActivateGridItem, 0, Working(0.1));
        Bind(BubbleActionType::ChangeGridItemType, 0, Working(0.1));

        auto run = Play(ShotThatPops());
        EXPECT_NEAR(WaitFor(run, 30), seconds, 0.1);
        // Errors go to the log and not to the caller, whose task succeeds in each case.
        EXPECT_TRUE(run.IsSuccessful());
        if (*error)
            EXPECT_THAT(errors, Contains(HasSubstr(error)));
        EXPECT_THAT(log, Contains(HasSubstr("ChangeGridItemType ends")));
    }
}

TEST_F(Executing, AListenersErrorKeepsNothingFromBeingPlayed)
{
    Bind(BubbleActionType::Trigger, 0, Working(0));
    Bind(BubbleActionType::Pop, 0, Working(0.1));
    Bind(BubbleActionType::Fall, 100, Working(0.1));
    Bind(BubbleActionType::ActivateGridItem, 0, Working(0.1));
    Bind(BubbleActionType::ChangeGridItemType, 0, Working(0.1));
    auto fail = [](auto&&...) { throw std::runtime_error("score"); };
    auto run = Play(ShotThatPops());
    // Play makes the player, so listeners of a test's own can only be added once ExecuteAsync has
    // been called.
    player->ActionExecutionStarting.Add(&fail, fail);
    player->SyncExecutionCompleted.Add(&fail, fail);
    WaitFor(run, 1);
    EXPECT_TRUE(run.IsSuccessful());
    EXPECT_THAT(log, Contains(HasSubstr("ChangeGridItemType ends")));
}

// What nobody waits for is cut short by the next shot, and given up after five seconds.
TEST_F(Executing, TheRestPlaysOnForAWhile)
{
    Bind(BubbleActionType::Trigger, 0, Working(0, 6));
    WaitFor(Play({std::make_shared<TriggerChainBubbleActionVo>(Shot)}), 0.1);
    // The sync part ended at once, so the wait for the rest has passed its five seconds. The
    // script itself isn't stopped: it ends at 6.0, and no "all over" follows.
    Wait(5.5);
    EXPECT_THAT(errors, ElementsAre("BubbleActionsExecutor: WaitAsyncExecutionCompleted ended by time out, "
                                    "timeout=\"00:00:05\""));
    Wait(1);
    EXPECT_THAT(log, ElementsAre("0.0 Trigger starts", "6.0 Trigger ends"));

    errors.clear();
    WaitFor(Play({std::make_shared<TriggerChainBubbleActionVo>(Shot)}), 0.1);
    // Ends the rest long before its 6 seconds, so there is no time-out to report. The log still
    // holds the first run too, so the last expectation covers both.
    shot.Cancel();
    Wait(10);
    EXPECT_THAT(errors, IsEmpty());
    EXPECT_THAT(log, testing::Not(Contains(HasSubstr("all over"))));
}

TEST_F(Executing, ALongActionIsReportedOnce)
{
    auto run = [&](double seconds)
    {
        executors.clear(), errors.clear();
        Bind(BubbleActionType::Trigger, 0, Working(seconds));
        WaitFor(Play({std::make_shared<TriggerChainBubbleActionVo>(Shot)}), 12);
        return errors;
    };
    // The report comes between 9.9 and 10.1 seconds of work, and a single time.
    EXPECT_THAT(run(9.9), IsEmpty());
    EXPECT_THAT(run(10.1), ElementsAre(HasSubstr("Action executes longer than usual, action=ActionType: Trigger")));
}

TEST_F(Executing, LocksGoWithTheirOwner)
{
    auto context = std::make_shared<BubbleActionsExecutionContext>(ActionList{}, level.Token(), shot.Token());
    {
        auto first = context->LockGridItemExecution({Match, Hanging}, "blast");
        auto second = context->LockGridItemExecution({Match}, "ball");
        // Gives up the lock of "blast" alone, so "ball" keeps Match locked. A second Unlock finds
        // nothing left of its own and throws rather than touch the other's.
        first.Unlock(Match);
        EXPECT_TRUE(context->IsGridItemExecutionLocked(Match)) << "each holds it for itself";
        EXPECT_THAT([&] { first.Unlock(Match); },
                    testing::ThrowsMessage<std::logic_error>(
                        "Not found locked item to unlock, gridItemId=\"2\", locker=\"blast\""));
        EXPECT_TRUE(context->IsGridItemExecutionLocked(Hanging));
    }
    // Leaving the block gave back what was still held: Hanging by first, Match by second.
    EXPECT_FALSE(context->IsGridItemExecutionLocked(Match));
    EXPECT_FALSE(context->IsGridItemExecutionLocked(Hanging));
}
}
