#include "tools/bots/patience.h"

#include "engine/tasks/time.h"

#include <chrono>

namespace velmora
{
Task<> WaitPatiently(std::function<bool()> condition, double seconds, std::string failure, CancellationToken token)
{
    // What comes from outside takes its own time, however fast the frames go by.
    using Clock = std::chrono::steady_clock;
    auto earliest = Clock::now() + std::chrono::duration<double>(seconds);
    double end = Time::RealNow + seconds;
    do
    {
        co_await NextFrame(token);
        if (condition())
            co_return;
    } while (Time::RealNow < end || Clock::now() < earliest);
    throw TimedOut(failure);
}
}
