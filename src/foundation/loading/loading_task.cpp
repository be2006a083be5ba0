#include "foundation/loading/loading_task.h"

#include "engine/base/log.h"
#include "foundation/logging/dravo_logger.h"

#include <algorithm>
#include <cmath>

namespace velmora
{
bool ChangeProgress(float& progress, float value)
{
    value = std::clamp(value, 0.f, 1.f);
    // Steps without weight have no part in the whole: 0 of 0 is no number, and no change.
    if (!(std::abs(value - progress) >= 1e-6f))
        return false;
    progress = value;
    return true;
}

void ILoadingTask::SetProgress01(float progress)
{
    if (ChangeProgress(_progress, progress))
        Progress01Changed(_progress);
}

CompositeLoadingTask& CompositeLoadingTask::AddConcurrentTask(int weight, std::shared_ptr<ILoadingTask> loadingTask,
                                                              LoadingStepNames name)
{
    _tasks.push_back({name, weight, std::move(loadingTask)});
    return *this;
}

float CompositeLoadingTask::TotalWeight() const
{
    int total = 0;
    for (auto& task : _tasks)
        total += task.Weight;
    return static_cast<float>(total);
}

Task<bool> CompositeLoadingTask::StartLoadingAsync(CancellationToken token)
{
    _isLoading = true;
    SetProgress01(0);
    _finishedWeight = 0;
    _attempt = CancellationSource{token};
    token = _attempt.Token();
    std::vector<Task<bool>> runs;
    for (auto& task : _tasks)
        runs.push_back(RunAsync(task, token));

    // Those that still run when it is called off see the same token.
    auto all = WhenEveryOne(std::vector<AnyTask>(runs.begin(), runs.end()));
    bool succeeded = !co_await WasCancelled(WaitFor(all, token)) &&
                     std::ranges::all_of(runs, [](auto& run) { return run.Result(); });
    if (succeeded)
        SetProgress01(1);
    _isLoading = false;
    co_return succeeded;
}

Task<bool> CompositeLoadingTask::RunAsync(WeightedTask task, CancellationToken token)
{
    bool succeeded = false;
    try
    {
        succeeded = co_await task.LoadingTask->StartLoadingAsync(token);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        LogError("CompositeLoadingTask {}: {}", EnumName(task.Name), Describe(std::current_exception()));
    }
    if (!succeeded)
    {
        LogWarning("CompositeLoadingTask Loading task {} failed", EnumName(task.Name));
        if (_failure == Failure::EndsAll)
            _attempt.Cancel();
        co_return false;
    }
    _finishedWeight += static_cast<float>(task.Weight);
    SetProgress01(_finishedWeight / TotalWeight());
    co_return true;
}

Task<bool> LoadingTask::StartLoadingAsync(CancellationToken token)
{
    static const DravoLoggerOf<LoadingTask> Logger;
    _isLoading = true;
    SetProgress01(0);
    bool succeeded = false;
    try
    {
        co_await WaitAsync(token);
        SetProgress01(1);
        succeeded = !_validator || _validator();
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        Logger.Error("{}", Describe(std::current_exception()));
    }
    _isLoading = false;
    co_return succeeded;
}

Task<> LoadingTask::WaitAsync(CancellationToken token)
{
    auto operation = _operation();
    while (_progressProvider && !operation.IsDone() && !token.IsCancelled())
    {
        co_await NextFrame();
        SetProgress01(_progressProvider());
    }
    co_await WasCancelled(WaitFor(operation, token));
}
}
