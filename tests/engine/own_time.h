#pragma once

#include <chrono>
#include <ctime>

namespace engine
{
// A clock of the time that this thread has worked. Who waits for other threads goes by it: where many programs share
// the machine, those take longer by the clock on the wall, too.
struct OwnTime
{
    using duration = std::chrono::nanoseconds;
    using rep = duration::rep;
    using period = duration::period;
    using time_point = std::chrono::time_point<OwnTime>;
    static constexpr bool is_steady = true;

    static time_point now()
    {
        timespec worked{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &worked);
        return time_point(std::chrono::seconds(worked.tv_sec) + std::chrono::nanoseconds(worked.tv_nsec));
    }
};
}
