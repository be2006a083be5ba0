#pragma once

#include "engine/container/container.h"
#include "round/level_failed/level_failed_window_controller.h"

namespace velmora
{
// What a feature may show to somebody on their way from a lost level into another try at it. Bind it in the level's
// scene.
class ILevelRetryInterlude
{
public:
    // In this order they are asked: the first that has something to show is the only one.
    enum class Turn
    {
        Offer,
        Ad
    };
    virtual ~ILevelRetryInterlude() = default;
    virtual Turn RetryTurn() const = 0;
    // True once the player is done with it, false when there is nothing.
    virtual Task<bool> TryShowBeforeRetryAsync() = 0;
};

// The level begins anew afterwards, whatever became of them.
class LevelFailedBeforeContinueController : public IInitializable
{
public:
    LevelFailedBeforeContinueController(LevelFailedWindowController& failed, All<ILevelRetryInterlude> interludes)
        : _failed(failed)
        , _interludes(std::move(interludes))
    {
    }
    void Initialize() override
    {
        _failed.BeforeContinue.Add(this, &LevelFailedBeforeContinueController::OnBeforeContinue);
    }

private:
    void OnBeforeContinue(IDeferredInvocation& retry) { Forget(ShowAsync(retry.Lock())); }
    Task<> ShowAsync(Disposable hold);

    LevelFailedWindowController& _failed;
    All<ILevelRetryInterlude> _interludes;
};
}
