#include "engine/loop/frame_loop.h"
#include "foundation/loading/loading_controller.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
class Step : public ILoadingTask
{
public:
    CompletionSource<bool> result;
    bool started = false;
    void Progress(float progress) { SetProgress01(progress); }
    Task<bool> StartLoadingAsync(CancellationToken) override
    {
        started = true;
        return result.Task();
    }
};

class Loading : public testing::Test
{
protected:
    CancellationSource lifetime;
    LoadingController controller{lifetime.Token()};
    std::shared_ptr<Step> a = std::make_shared<Step>(), b = std::make_shared<Step>();
    std::string log;

    Loading()
    {
        controller.LoadingFinished.Add(this, [this](bool succeeded) { log += succeeded ? "finished " : "failed "; });
    }
    ~Loading() override
    {
        Waits::CancelAll();
        DestroyWaitingTasks();
    }
    Task<bool> Start()
    {
        controller.Enqueue(1, a, LoadingStepNames::Default).Enqueue(3, b, LoadingStepNames::LobbyScene);
        return controller.StartLoadingAsync({}, "Test");
    }
};

TEST_F(Loading, StepsRunOneAfterTheOtherWithOneProgress)
{
    auto run = Start();
    EXPECT_TRUE(a->started);
    a->Progress(1);
    EXPECT_FLOAT_EQ(controller.Progress01(), 0.25f);
    EXPECT_THROW(controller.Enqueue(1, b, LoadingStepNames::Default), std::logic_error);
    a->result.SetResult(true);
    FrameLoop::Step();
    EXPECT_TRUE(b->started);
    b->result.SetResult(true);
    FrameLoop::Step();
    EXPECT_TRUE(run.Result());
    EXPECT_EQ(controller.Progress01(), 1);
    EXPECT_FALSE(controller.StartLoadingAsync({}, "Empty").Result());
    EXPECT_EQ(log, "finished failed ");
}

TEST_F(Loading, AStepWithoutWeightDoesntMoveTheProgress)
{
    controller.Enqueue(0, a, LoadingStepNames::Default);
    auto run = controller.StartLoadingAsync({}, "Test");
    a->Progress(0.5f);
    EXPECT_EQ(controller.Progress01(), 0);
}

TEST_F(Loading, HoweverARunEndsTheNextOneCanBegin)
{
    auto fails = Start();
    a->result.SetResult(false);
    FrameLoop::Step();
    EXPECT_FALSE(fails.Result());
    EXPECT_FALSE(b->started);

    a = std::make_shared<Step>();
    auto breaks = Start();
    a->result.SetError(std::make_exception_ptr(std::runtime_error("no")));
    FrameLoop::Step();
    EXPECT_FALSE(breaks.Result());

    CancellationSource source;
    source.Cancel();
    controller.Enqueue(1, b, LoadingStepNames::Default);
    EXPECT_FALSE(controller.StartLoadingAsync(source.Token(), "Cancelled").Result());
    EXPECT_FALSE(controller.IsLoading());
    EXPECT_FALSE(b->started);
}

TEST_F(Loading, GoesOnToItsEndWhoeverFailsToHearOfIt)
{
    auto fail = [](auto&&...) { throw std::runtime_error("no view"); };
    char faulty;
    controller.LoadingStarting.Add(&faulty, fail);
    controller.LoadingProgressUpdated.Add(&faulty, fail);
    controller.LoadingFinishing.Add(&faulty, fail);
    controller.LoadingFinished.Add(&faulty, fail);
    controller.LoadingFinishing.Add(this, [this](IDeferredInvocation&, bool) { log += "finishing "; });
    auto run = Start();
    a->result.SetResult(true);
    b->result.SetResult(true);
    FrameLoop::Step();
    FrameLoop::Step();
    EXPECT_TRUE(run.Result());
    EXPECT_EQ(log, "finishing finished ");
}

TEST_F(Loading, ItsStartAndItsEndCanBeHeld)
{
    Disposable start, end;
    controller.LoadingStarting.Add(this,
                                   [&](IDeferredInvocation& moment, const std::string&) { start = moment.Lock(); });
    controller.LoadingFinishing.Add(this, [&](IDeferredInvocation& moment, bool) { end = moment.Lock(); });
    auto run = Start();
    EXPECT_FALSE(a->started);
    start.Dispose();
    EXPECT_TRUE(a->started);
    a->result.SetResult(false);
    FrameLoop::Step();
    EXPECT_EQ(log, "");
    end.Dispose();
    EXPECT_EQ(log, "failed ");
}

TEST_F(Loading, StepsSideBySide)
{
    auto both = Make<CompositeLoadingTask>();
    both->AddConcurrentTask(1, a, LoadingStepNames::Default).AddConcurrentTask(3, b, LoadingStepNames::Default);
    auto run = both->StartLoadingAsync({});
    b->result.SetResult(true);
    EXPECT_FLOAT_EQ(both->Progress01(), 0.75f);
    a->result.SetError(std::make_exception_ptr(std::runtime_error("no")));
    EXPECT_FALSE(run.Result());

    CancellationSource source;
    a = std::make_shared<Step>();
    auto cancelled = Make<CompositeLoadingTask>();
    cancelled->AddConcurrentTask(1, a, LoadingStepNames::Default);
    auto stopped = cancelled->StartLoadingAsync(source.Token());
    source.Cancel();
    EXPECT_FALSE(stopped.Result());
}

TEST_F(Loading, AnyOperationCanBeAStep)
{
    float progress = 0.5f;
    CompletionSource<> work;
    auto task = Make<LoadingTask>([&] { return work.Task(); }, [&] { return progress; }, [] { return true; });
    auto run = task->StartLoadingAsync({});
    FrameLoop::Step();
    EXPECT_EQ(task->Progress01(), 0.5f);
    work.SetResult();
    FrameLoop::Step();
    EXPECT_TRUE(run.Result());
    auto broken = Make<LoadingTask>(
        []() -> Task<>
        {
            throw std::runtime_error("no");
            co_return;
        });
    EXPECT_FALSE(broken->StartLoadingAsync({}).Result());
    EXPECT_FALSE(
        Make<LoadingTask>([] { return DoneTask(); }, nullptr, [] { return false; })->StartLoadingAsync({}).Result());
}
}
