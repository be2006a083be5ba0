#pragma once

#include "foundation/time/date_time_provider.h"

#include <gtest/gtest.h>

#include <memory>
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

class Clocks : public testing::Test
{
protected:
    std::shared_ptr<HandClock> clock = std::make_shared<HandClock>();
    std::shared_ptr<IDateTimeProvider> before = std::exchange(DateTimeProvider::Instance, clock);
    ~Clocks() override { DateTimeProvider::Instance = before; }
};
}
