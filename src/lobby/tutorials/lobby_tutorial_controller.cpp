/*
 * Runs one tutorial in the lobby from its conditions to its record in the storage. Initialize
 * builds the parts and listens to the conditions; TryStart sets the steps going once all
 * conditions are reached; RunStepsAsync goes through them in order and marks the tutorial executed
 * only if nothing cut it short.
 */
#include "lobby/tutorials/lobby_tutorial_controller.h"

#include "engine/base/log.h"
#include "engine/tasks/waits.h"
#include "lobby/tutorials/lobby_lessons.h"

#include <algorithm>

namespace velmora
{
namespace
{
template <class Part>
void InitializePart(const std::shared_ptr<Part>& part)
{
    if (auto* initializable = dynamic_cast<IInitializable*>(part.get()))
        initializable->Initialize();
}

template <class Part>
void DisposePart(const std::shared_ptr<Part>& part)
{
    if (auto* disposable = dynamic_cast<IDisposable*>(part.get()))
        Tell("A tutorial ends", [&] { disposable->Dispose(); });
}
}

void LobbyTutorialController::Initialize()
{
    for (auto& condition : _tutorial->Conditions)
    {
        _conditions.push_back(condition->Create(_container));
        _conditions.back()->ConditionStateChanged.Add(this, &LobbyTutorialController::TryStart);
    }
    for (auto& step : _tutorial->TutorialSteps)
        _steps.push_back(step->Create(_container));
    std::ranges::for_each(_steps, &InitializePart<ITutorialStepPresenter>);
    std::ranges::for_each(_conditions, &InitializePart<IConditionController>);
    // Until now TryStart ignored what the conditions reported while they were set up; the call
    // below makes up for it. A tutorial without conditions starts here at once.
    _isInitialized = true;
    TryStart();
}

void LobbyTutorialController::Dispose()
{
    for (auto& condition : _conditions)
        condition->ConditionStateChanged.Remove(this, &LobbyTutorialController::TryStart);
    // Tells a running step to stop before its presenter and the conditions are disposed.
    _lifetime.Cancel();
    std::ranges::for_each(_steps, &DisposePart<ITutorialStepPresenter>);
    std::ranges::for_each(_conditions, &DisposePart<IConditionController>);
}

void LobbyTutorialController::TryStart()
{
    if (!_isInitialized || _isExecuting || !std::ranges::all_of(_conditions, &IConditionController::IsConditionReached))
        return;
    // One start per controller: a lesson that is left doesn't begin again until another controller
    // is made.
    for (auto& condition : _conditions)
        condition->ConditionStateChanged.Remove(this, &LobbyTutorialController::TryStart);
    Forget(RunAsync());
}

Task<> LobbyTutorialController::RunAsync()
{
    _isExecuting = true;
    Disposable executing([this] { _isExecuting = false; });
    try
    {
        co_await RunStepsAsync(_lifetime.Token());
    }
    catch (const LessonLeft& reason)
    {
        LogInfo("The tutorial {} ends early: {}", _name, reason.what());
    }
}

Task<> LobbyTutorialController::RunStepsAsync(CancellationToken token)
{
    for (auto& step : _steps)
    {
        // Asked before each step; switching tutorials off between two of them leaves this one not
        // marked as executed.
        if (!_features.IsFeatureEnabled(FeatureType::Tutorials))
            co_return;
        if (!token.IsCancelled())
            co_await WasCancelled(step->PresentAsync(token));
    }
    if (!token.IsCancelled())
        _storage.SetExecuted(_name);
}
}
