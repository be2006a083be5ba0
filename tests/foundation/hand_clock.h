#pragma once

#include "foundation/time/date_time_provider.h"

#include <gtest/gtest.h>

#include <memory>
#include <type_traits>
#include <utility>

namespace velmora
{
// Time that passes only when the test says so.
struct HandClock : IDateTimeProvider
{
    DateTime now{2026, 1, 1, 12};
    float real = 0;
    DateTime UtcNow() const override { return now; }
    DateTime Now() const override { return now; }
    float RealtimeSinceStartup() const override { return real; }
    void Pass(double seconds)
    {
        now += TimeSpan::FromSeconds(seconds);
        real += static_cast<float>(seconds);
    }
};

// The game goes by this clock as long as the test has it, and then by the usual one again.
// An IClock takes the place of the machine's own.
template <class T>
class ClockInUse
{
    using Kind = std::conditional_t<std::is_base_of_v<IClock, T>, Clock, DateTimeProvider>;

public:
    template <class... Args>
    explicit ClockInUse(Args&&... args)
        : _clock(std::make_shared<T>(std::forward<Args>(args)...))
    {
    }
    ~ClockInUse() { Kind::Instance = _usual; }
    ClockInUse(const ClockInUse&) = delete;
    ClockInUse& operator=(const ClockInUse&) = delete;

    T* operator->() const { return _clock.get(); }

private:
    std::shared_ptr<T> _clock;
    decltype(Kind::Instance) _usual = std::exchange(Kind::Instance, _clock);
};

// The usual time, on another day: it goes on by itself, and jumps when the test says so.
class MovedClock : public ClockInUse<ShiftedDateTimeProvider>
{
public:
    MovedClock()
        : ClockInUse(DateTimeProvider::Instance)
    {
    }
    explicit MovedClock(DateTime time)
        : MovedClock()
    {
        GoTo(time);
    }
    void GoTo(DateTime time) { Pass(time - DateTimeProvider::Instance->Now()); }
    void Pass(TimeSpan time) { (*this)->Shift += time; }
};

// The machine's own time, and some more.
struct LaterClock : IClock
{
    std::shared_ptr<IClock> machine = Clock::Instance;
    TimeSpan later;
    DateTime UtcNow() const override { return machine->UtcNow() + later; }
    double SecondsSinceStart() const override { return machine->SecondsSinceStart(); }
};

class Clocks : public testing::Test
{
protected:
    ClockInUse<HandClock> clock;
};
}
