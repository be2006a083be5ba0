/*
 * Connects the windows about lives with what the player wanted the lives for. In the lobby,
 * confirming the full-lives window loads the player's level. In a lost level, both of its buttons
 * lead to another try, and giving up the refill opens the level-failed window again. The listeners
 * are attached in Initialize, and a level starts only after TryStart has agreed.
 */
#pragma once

#include "account/user_model.h"
#include "economy/lives/refill_lives_window_presenter.h"
#include "engine/container/lifecycle.h"
#include "round/level_failed/level_failed_window_controller.h"

namespace velmora
{
// With new lives, the lobby leads on to the player's level.
class LobbyRefillActionsProvider : public IInitializable
{
public:
    LobbyRefillActionsProvider(LivesFullWindowPresenter& livesFull, ILevelStartCommand& levelStart,
                               LevelLauncher& launcher, IUserModel& user)
        : _livesFull(livesFull)
        , _levelStart(levelStart)
        , _launcher(launcher)
        , _user(user)
    {
    }
    void Initialize() override { _livesFull.ConfirmButtonClick.Add(this, &LobbyRefillActionsProvider::StartLevel); }

private:
    void StartLevel()
    {
        // TryStart is more than a question: without a life, LevelStartCommand offers a refill
        // itself, so nothing is left to do here on false.
        if (_levelStart.TryStart())
            Forget(_launcher.LoadAsync(_user.UserLevel()));
    }

    LivesFullWindowPresenter& _livesFull;
    ILevelStartCommand& _levelStart;
    LevelLauncher& _launcher;
    IUserModel& _user;
};

// In a level that was lost, they are for another try. Who does without sees again how it was lost.
class BubbleRefillActionsProvider : public IInitializable
{
public:
    BubbleRefillActionsProvider(IRefillLivesWindowController& refillWindow, LivesFullWindowPresenter& livesFull,
                                LevelFailedWindowController& levelFailed, ILevelStartCommand& levelStart,
                                BubbleModuleService& module)
        : _refillWindow(refillWindow)
        , _livesFull(livesFull)
        , _levelFailed(levelFailed)
        , _levelStart(levelStart)
        , _module(module)
    {
    }
    void Initialize() override
    {
        // The listener is the controller itself, not this provider. LevelStartCommand raises the
        // event also when the refill window can't open, so that case leads back to the failed
        // window too.
        _refillWindow.RefillCanceled.Add(&_levelFailed, &LevelFailedWindowController::OpenWindow);
        _livesFull.ConfirmButtonClick.Add(this, &BubbleRefillActionsProvider::RetryLevel);
        _livesFull.CancelButtonClick.Add(this, &BubbleRefillActionsProvider::RetryLevel);
    }

private:
    void RetryLevel()
    {
        // If the lives are gone again by now, this opens the refill window instead of retrying.
        if (_levelStart.TryStart())
            _module.RetryLevel();
    }

    IRefillLivesWindowController& _refillWindow;
    LivesFullWindowPresenter& _livesFull;
    LevelFailedWindowController& _levelFailed;
    ILevelStartCommand& _levelStart;
    BubbleModuleService& _module;
};
}
