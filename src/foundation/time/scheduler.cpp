#include "foundation/time/scheduler.h"

#include "engine/base/log.h"
#include "foundation/time/date_time_provider.h"

#include <ranges>

namespace velmora
{
Disposable Scheduler::Schedule(TimeSpan timeSpan, std::function<void()> action)
{
    auto task = std::make_shared<ScheduledTask>(DateTimeProvider::Instance->Now() + timeSpan, std::move(action));
    _tasks.push_back(task);
    return Disposable([task] { task->action = nullptr; });
}

void Scheduler::Tick()
{
    DateTime now = DateTimeProvider::Instance->Now();
    // An action may schedule others and give others up.
    for (auto tasks = _tasks; auto& task : std::views::reverse(tasks))
    {
        if (task->due > now || !task->action)
            continue;
        try
        {
            std::exchange(task->action, nullptr)();
        }
        catch (...)
        {
            LogError("A scheduled action failed: {}", Describe(std::current_exception()));
        }
    }
    std::erase_if(_tasks, [](auto& task) { return !task->action; });
}
}
