#pragma once

#include "foundation/invocation/deferred_invocation.h"
#include "foundation/loading/loading_task.h"

#include <string>
#include <vector>

namespace velmora
{
// Everything that the player waits for behind the loading screen: steps that run one after the other, with one
// progress for all, until one of them fails. Whoever shows the waiting can hold its start and its end.
class LoadingController
{
public:
    explicit LoadingController(CancellationToken lifetimeToken)
        : _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<IDeferredInvocation&, const std::string&> LoadingStarting;
    Event<IDeferredInvocation&, bool> LoadingFinishing; // whether it succeeded
    Event<bool> LoadingFinished;
    Event<float> LoadingProgressUpdated;

    bool IsLoading() const { return _isLoading; }
    float Progress01() const { return _progress; }

    // Not while a run is on.
    LoadingController& Enqueue(int weight, std::shared_ptr<ILoadingTask> loadingTask, LoadingStepNames name);
    // True when there were steps and all of them succeeded. However a run ends, the next one can begin.
    Task<bool> StartLoadingAsync(CancellationToken token, std::string taskName);
    Task<> WaitLoadingFinishedAsync(CancellationToken token);

private:
    Task<bool> RunStepsAsync(CancellationToken token);
    Task<bool> RunStepAsync(WeightedTask task, CancellationToken token);
    void SetProgress(float progress);
    void AddWeight(float weight);

    CancellationToken _lifetimeToken;
    std::vector<WeightedTask> _queue;
    float _accumulatedWeight = 0;
    int _totalWeight = 0;
    float _progress = 0;
    std::string _taskName;
    bool _isLoading = false;
};
}
