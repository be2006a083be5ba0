#pragma once

#include "engine/time/date_time.h"

#include <memory>

namespace engine
{
// The clock that everybody asks. It can be replaced, so that a test or a developer decides what time it is.
class IClock
{
public:
    virtual ~IClock() = default;
    virtual DateTime UtcNow() const = 0;
    virtual DateTime Now() const { return UtcNow().ToLocal(); }
    // Real time since the program started; never goes back.
    virtual double SecondsSinceStart() const = 0;
};

struct Clock
{
    static std::shared_ptr<IClock> Instance; // the machine's own, unless somebody replaces it
};

// Moves on with the frame loop: where frames are stepped faster than they would be shown, the calendar keeps up.
class FrameClock : public IClock
{
public:
    explicit FrameClock(DateTime startUtc);
    DateTime UtcNow() const override;
    double SecondsSinceStart() const override;

private:
    DateTime _start; // as if at the loop's second 0
};
}
