/*
 * Supplies the time, either from the machine or from the frame loop. The machine's clock takes the
 * date from the system clock but measures elapsed time with the steady one, which setting the date
 * doesn't disturb.
 */
#include "engine/time/clock.h"

#include "engine/tasks/time.h"

#include <chrono>

namespace engine
{
namespace
{
class SystemClock : public IClock
{
public:
    DateTime UtcNow() const override
    {
        static const DateTime Epoch(1970, 1, 1, 0, 0, 0, DateTimeKind::Utc);
        using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
        auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
        return Epoch + TimeSpan::FromTicks(std::chrono::duration_cast<Ticks>(sinceEpoch).count());
    }
    double SecondsSinceStart() const override
    {
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - _start).count();
    }

private:
    std::chrono::steady_clock::time_point _start = std::chrono::steady_clock::now();
};
}

std::shared_ptr<IClock> Clock::Instance = std::make_shared<SystemClock>();

FrameClock::FrameClock(DateTime startUtc)
    : _start(startUtc.WithKind(DateTimeKind::Utc) - TimeSpan::FromSeconds(Time::RealNow))
{
}

DateTime FrameClock::UtcNow() const
{
    return _start + TimeSpan::FromSeconds(Time::RealNow);
}

double FrameClock::SecondsSinceStart() const
{
    return Time::RealNow;
}
}
