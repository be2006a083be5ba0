#pragma once

#include "engine/time/clock.h"
#include "game.h"

namespace velmora
{
// The clock that all of the game's schedules and countdowns ask. Developers can shift it.
class IDateTimeProvider
{
public:
    virtual ~IDateTimeProvider() = default;
    virtual DateTime UtcNow() const = 0;
    virtual DateTime Now() const = 0;
    virtual float RealtimeSinceStartup() const = 0;
};

class EngineDateTimeProvider : public IDateTimeProvider
{
public:
    DateTime UtcNow() const override { return Clock::Instance->UtcNow(); }
    DateTime Now() const override { return Clock::Instance->Now(); }
    float RealtimeSinceStartup() const override { return static_cast<float>(Clock::Instance->SecondsSinceStart()); }
};

class ShiftedDateTimeProvider : public IDateTimeProvider
{
public:
    explicit ShiftedDateTimeProvider(std::shared_ptr<IDateTimeProvider> source)
        : _source(std::move(source))
    {
    }

    TimeSpan Shift;

    DateTime UtcNow() const override { return _source->UtcNow() + Shift; }
    DateTime Now() const override { return _source->Now() + Shift; }
    float RealtimeSinceStartup() const override
    {
        return _source->RealtimeSinceStartup() + static_cast<float>(Shift.TotalSeconds());
    }

private:
    std::shared_ptr<IDateTimeProvider> _source;
};

struct DateTimeProvider
{
    static inline std::shared_ptr<IDateTimeProvider> Instance = std::make_shared<EngineDateTimeProvider>();
};
}
