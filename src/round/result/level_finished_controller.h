#pragma once

#include "round/level_completed/level_completed_presenter.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/scene/level_success_command.h"

namespace velmora
{
// Chooses the window that ends the level.
class LevelFinishedController : public IInitializable
{
public:
    LevelFinishedController(SignalBus& signalBus, IBubbleLevelController& level, LevelCompletedPresenter& completed,
                            LevelFailedWindowController& failed)
        : _signalBus(signalBus)
        , _level(level)
        , _completed(completed)
        , _failed(failed)
    {
    }
    void Initialize() override
    {
        _signalBus.Subscribe(this, &LevelFinishedController::OnLevelSuccess);
        _level.LevelFailed.Add(this, &LevelFinishedController::OnLevelFailed);
    }

private:
    void OnLevelSuccess(const LevelSuccessSignal&) { _completed.OpenWindow(); }
    void OnLevelFailed() { _failed.OpenWindow(); }

    SignalBus& _signalBus;
    IBubbleLevelController& _level;
    LevelCompletedPresenter& _completed;
    LevelFailedWindowController& _failed;
};
}
