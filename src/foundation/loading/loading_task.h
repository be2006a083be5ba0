#pragma once

#include "engine/base/enum_names.h"
#include "engine/events/event.h"
#include "engine/tasks/waits.h"
#include "game.h"

#include <functional>
#include <memory>
#include <vector>

namespace velmora
{
// How steps are called in logs.
enum class LoadingStepNames : int
{
    Default = 0,
    Authentication = 1,
    RestoreUserPropertiesFromRemoteSnapshot = 2,
    InitialSceneLoading = 3,
    RemoteConfigLoader = 4,
    CompositeLoading = 5,
    LobbyScene = 6,
    LobbyInitialized = 7
};

// Sets a progress between 0 and 1, and says whether it really changed.
bool ChangeProgress(float& progress, float value);

// One thing that the player waits for. It says by false that it failed, and how far it is from 0 to 1.
class ILoadingTask
{
public:
    virtual ~ILoadingTask() = default;

    Event<float> Progress01Changed;

    bool IsLoading() const { return _isLoading; }
    float Progress01() const { return _progress; }
    virtual Task<bool> StartLoadingAsync(CancellationToken token) = 0;

protected:
    void SetProgress01(float progress);
    bool _isLoading = false;

private:
    float _progress = 0;
};

struct WeightedTask
{
    LoadingStepNames Name = LoadingStepNames::Default;
    int Weight = 0; // its share of the whole
    std::shared_ptr<ILoadingTask> LoadingTask;
};

// Runs steps side by side. It is as far as the steps that have succeeded, and fails with any of them. Make it with
// Make<>(), for one run.
class CompositeLoadingTask : public ILoadingTask
{
public:
    // What a failed step means for the others.
    enum class Failure
    {
        Waits,  // they go on to their end
        EndsAll // they may wait for what it was to bring, so they are called off
    };
    explicit CompositeLoadingTask(Failure failure = Failure::Waits)
        : _failure(failure)
    {
    }

    CompositeLoadingTask& AddConcurrentTask(int weight, std::shared_ptr<ILoadingTask> loadingTask,
                                            LoadingStepNames name);
    Task<bool> StartLoadingAsync(CancellationToken token) override;

private:
    Task<bool> RunAsync(WeightedTask task, CancellationToken token);
    float TotalWeight() const;

    Failure _failure;
    CancellationSource _attempt;
    std::vector<WeightedTask> _tasks;
    float _finishedWeight = 0;
};

// Makes a step of any operation. Make it with Make<>(), for one run.
class LoadingTask : public ILoadingTask
{
public:
    using Operation = std::function<Task<>()>;

    explicit LoadingTask(Operation operation, std::function<float()> progressProvider = nullptr,
                         std::function<bool()> validator = nullptr)
        : _operation(std::move(operation))
        , _progressProvider(std::move(progressProvider))
        , _validator(std::move(validator))
    {
    }
    Task<bool> StartLoadingAsync(CancellationToken token) override;

private:
    Task<> WaitAsync(CancellationToken token);

    Operation _operation;
    std::function<float()> _progressProvider;
    std::function<bool()> _validator;
};
}
