#include "account/cloud_save/answer_wait.h"

#include "engine/tasks/time.h"

#include <algorithm>

namespace velmora
{
// A game without a display plays minutes in moments. The files that stand in for the cloud get their time there, too.
Task<bool> AnswersWithin(AnyTask answer, double seconds)
{
    using MachineTime = std::chrono::steady_clock;
    std::chrono::duration<double> least(std::min(seconds, 5.0));
    auto isOver = [end = Time::RealNow + seconds, leastEnd = MachineTime::now() + least]
    { return Time::RealNow >= end && MachineTime::now() >= leastEnd; };
    CancellationSource untilAnswered;
    Disposable answered([&] { untilAnswered.Cancel(); });
    co_return co_await WhenAny({answer, WaitUntil(isOver, untilAnswered.Token())}) == 0;
}
}
