#include "foundation/invocation/deferred_invocation.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
struct Moment : testing::Test
{
    int ran = 0;
    std::move_only_function<void()> Count()
    {
        return [this] { ran++; };
    }
};

TEST_F(Moment, RunsOnceWhenTheLastHoldIsReleased)
{
    Event<IDeferredInvocation&> event;
    velmora::Invoke(event, Count());
    EXPECT_EQ(ran, 1) << "nobody listens";

    std::vector<Disposable> holds;
    event.Add(this, [&](IDeferredInvocation& moment) { holds.push_back(moment.Lock()); });
    event.Add(this, [&](IDeferredInvocation& moment) { holds.push_back(moment.Lock()); });
    velmora::Invoke(event, Count());
    holds[0].Dispose();
    holds[0].Dispose();
    EXPECT_EQ(ran, 1);
    holds.clear();
    EXPECT_EQ(ran, 2);
}

TEST_F(Moment, NeverRunsOnceVetoed)
{
    DeferredInvocation moment(Count(), true);
    auto hold = moment.Lock();
    moment.Cancel();
    hold.Dispose();
    moment.Dispose();
    EXPECT_EQ(ran, 0);
    EXPECT_TRUE(moment.IsCancelled());
}

TEST_F(Moment, AFailingListenerStillReleasesTheRaisersHold)
{
    Event<IDeferredInvocation&> event;
    event.Add(this, [](IDeferredInvocation&) { throw std::runtime_error("no"); });
    EXPECT_THROW(velmora::Invoke(event, Count()), std::runtime_error);
    EXPECT_EQ(ran, 1);
}

TEST_F(Moment, AFailingActionRunsAgainAtTheNextLastRelease)
{
    bool fails = true;
    DeferredInvocation moment(
        [&]
        {
            if (std::exchange(fails, false))
                throw std::runtime_error("no");
            ran++;
        },
        false);
    auto hold = moment.Lock();
    EXPECT_THROW(hold.Dispose(), std::runtime_error);
    moment.Lock().Dispose();
    moment.Lock().Dispose();
    EXPECT_EQ(ran, 1);
}

TEST_F(Moment, ItsRaiserWaitsForEveryHold)
{
    Event<IDeferredInvocation&> event;
    Disposable late;
    event.Add(this, [](IDeferredInvocation& moment) { moment.Lock().Dispose(); });
    event.Add(this, [&](IDeferredInvocation& moment) { late = moment.Lock(); });
    AwaitableDeferredInvocation moment(nullptr, false);
    moment.Announce(event);
    auto wait = moment.WaitForInvocationAsync();
    EXPECT_FALSE(wait.IsDone()) << "a hold given back during the announcement doesn't end it";
    late.Dispose();
    EXPECT_TRUE(wait.IsSuccessful());

    AwaitableDeferredInvocation vetoed(nullptr, false);
    auto hold = vetoed.Lock();
    auto refused = vetoed.WaitForInvocationAsync();
    vetoed.Cancel();
    EXPECT_TRUE(refused.IsCancelled());
    EXPECT_TRUE(AwaitableDeferredInvocation(nullptr, false).WaitForInvocationAsync().IsSuccessful());
}
}
