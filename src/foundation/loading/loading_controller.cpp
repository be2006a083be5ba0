#include "foundation/loading/loading_controller.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
// Waits for what the listeners do with the moment; false when one of them forbids it, which ends the run like any
// other failure.
template <class Raise>
Task<bool> AnnounceAsync(Raise raise)
{
    AwaitableDeferredInvocation moment(nullptr, false);
    moment.Announce(raise);
    co_return !co_await WasCancelled(moment.WaitForInvocationAsync());
}
}

LoadingController& LoadingController::Enqueue(int weight, std::shared_ptr<ILoadingTask> loadingTask,
                                              LoadingStepNames name)
{
    if (_isLoading)
        throw std::logic_error("Another task is loading. Please await previous loading first, _loadingTaskName=\"" +
                               _taskName + "\"");
    _queue.push_back({name, weight, std::move(loadingTask)});
    return *this;
}

Task<> LoadingController::WaitLoadingFinishedAsync(CancellationToken token)
{
    return WaitUntil([this] { return !_isLoading; }, std::move(token));
}

Task<bool> LoadingController::StartLoadingAsync(CancellationToken token, std::string taskName)
{
    _isLoading = true;
    _taskName = std::move(taskName);
    auto isAllowed = AnnounceAsync([this](IDeferredInvocation& moment)
                                   { Tell("Loading begins", LoadingStarting, moment, _taskName); });
    _accumulatedWeight = 0;
    SetProgress(0);
    _totalWeight = 0;
    for (auto& task : _queue)
        _totalWeight += task.Weight;
    CancellationSource either{token, _lifetimeToken};
    bool succeeded = co_await isAllowed && !token.IsCancelled() && co_await RunStepsAsync(either.Token());
    if (succeeded)
        SetProgress(1);
    co_await AnnounceAsync([this, succeeded](IDeferredInvocation& moment)
                           { Tell("Loading ends", LoadingFinishing, moment, succeeded); });
    _taskName.clear();
    _queue.clear();
    _isLoading = false;
    Tell("Loading has ended", LoadingFinished, succeeded);
    co_return succeeded;
}

Task<bool> LoadingController::RunStepsAsync(CancellationToken token)
{
    bool succeeded = false;
    try
    {
        for (auto& task : _queue)
        {
            succeeded = co_await RunStepAsync(task, token);
            if (!succeeded)
                break;
        }
    }
    catch (...)
    {
        LogFailure("Loading", std::current_exception());
        succeeded = false;
    }
    co_return succeeded;
}

Task<bool> LoadingController::RunStepAsync(WeightedTask task, CancellationToken token)
{
    float last = 0;
    task.LoadingTask->Progress01Changed.Add(&last,
                                            [&](float progress)
                                            {
                                                float delta = progress - std::exchange(last, progress);
                                                AddWeight(delta * static_cast<float>(task.Weight));
                                            });
    Disposable listening([&] { task.LoadingTask->Progress01Changed.Remove(&last); });
    auto step = task.LoadingTask->StartLoadingAsync(token);
    while (!step.IsDone() && !token.IsCancelled())
        co_await NextFrame();
    if (token.IsCancelled())
        co_return false;
    if (step.IsSuccessful())
        co_return step.Result();
    LogError("The loading step {} failed: {}", EnumName(task.Name), step.ErrorMessage());
    co_return false;
}

void LoadingController::AddWeight(float weight)
{
    _accumulatedWeight += weight;
    SetProgress(_accumulatedWeight / static_cast<float>(_totalWeight));
}

void LoadingController::SetProgress(float progress)
{
    if (ChangeProgress(_progress, progress))
        Tell("Loading", LoadingProgressUpdated, _progress);
}
}
