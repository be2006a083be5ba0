#pragma once

#include "engine/base/disposable.h"
#include "engine/container/lifecycle.h"
#include "engine/time/date_time.h"
#include "game.h"

#include <functional>
#include <memory>
#include <vector>

namespace velmora
{
class IScheduler
{
public:
    virtual ~IScheduler() = default;
    // Runs the action when the time has passed, unless the handle is disposed before. Keep the handle.
    [[nodiscard]] virtual Disposable Schedule(TimeSpan timeSpan, std::function<void()> action) = 0;
};

// What is due in one frame runs the latest first.
class Scheduler : public IScheduler, public ITickable
{
public:
    Disposable Schedule(TimeSpan timeSpan, std::function<void()> action) override;
    void Tick() override;

private:
    struct ScheduledTask
    {
        DateTime due;
        std::function<void()> action; // none once it ran or was given up
    };
    std::vector<std::shared_ptr<ScheduledTask>> _tasks;
};
}
