/*
 * Declares the panel that shows the outcome of a streak and the controller that opens it. The
 * controller listens to the windows for a won and a lost level and to the player's first shot, and
 * puts the panel on whichever window opens. Others can ask it whether the bar has finished.
 */
#pragma once

#include "round/level_completed/level_completed_presenter.h"
#include "round/level_failed/level_failed_window_controller.h"
#include "round/scene/player_commit_to_level_controller.h"
#include "round/win_streak/win_streak_progress_bar.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// What has become of the win streak, under the window that ends a level.
class WinStreakLevelCompletePanel : public BasePanel
{
public:
    static void Describe(Fields<WinStreakLevelCompletePanel>& fields);

    // The return type is qualified because the method hides the class name within this scope.
    velmora::WinStreakProgressBar& WinStreakProgressBar() const { return *_winStreakProgressBar; }
    SceneObject& PotSlot() const { return *_potSlot; }
    // Makes room for an ad.
    Effect& HideEffect() const { return *_hideEffect; }

private:
    // This and the two below are filled through Describe; the getters dereference them without a
    // check.
    Ref<velmora::WinStreakProgressBar> _winStreakProgressBar;
    Ref<SceneObject> _potSlot;
    Ref<Effect> _hideEffect;
};

class WinStreakLevelCompletePanelController : public BasePanelPresenter<WinStreakLevelCompletePanel>,
                                              public IInitializable
{
public:
    WinStreakLevelCompletePanelController(UIFrame& frame, LevelCompletedPresenter& completed,
                                          LevelFailedWindowController& failed, const WinStreakModel& streak,
                                          PlayerCommitToLevelController& playerCommit, CancellationToken lifetimeToken)
        : BasePanelPresenter(frame, ScreenIds::WinStreakLevelCompletePanel)
        , _completed(completed)
        , _failed(failed)
        , _streak(streak)
        , _playerCommit(playerCommit)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // The template of the pot that tells this. None where a streak stays as it is in the middle.
    static std::optional<std::string> GetPotId(int before, int now);

    void Initialize() override;
    bool ProgressAnimationShowed() const { return _progressAnimationShowed; }

private:
    // Not awaited, so the window opens without waiting for the panel.
    void OnLevelCompleted() { Forget(ShowAsync(_completed)); }
    void OnLevelFailed() { Forget(ShowAsync(_failed)); }
    Task<> ShowAsync(IUIFrameWindowPresenter& window);

    LevelCompletedPresenter& _completed;
    LevelFailedWindowController& _failed;
    // Read when a window opens, so a win must have been counted by then, or it would look like a
    // loss.
    const WinStreakModel& _streak;
    PlayerCommitToLevelController& _playerCommit;
    CancellationToken _lifetimeToken;
    // False until the first shot. While it is false, the present streak also serves as the earlier
    // one, and nothing seems to change.
    bool _isStreakAtStake = false;
    // Stays false when no pot fits or the panel doesn't open, so it can't be relied on to turn
    // true.
    bool _progressAnimationShowed = false;
};
}
