/*
 * Shows under the closing window of a level how the streak has changed. The first shot marks the
 * streak as at stake; when the window opens, ShowAsync compares the streak from the start with the
 * present one, picks a pot and moves the bar.
 */
#include "round/win_streak/win_streak_level_complete_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<WinStreakLevelCompletePanel> WinStreakLevelCompletePanelRegistered;
constexpr float ProgressSeconds = 1;
}

void WinStreakLevelCompletePanel::Describe(Fields<WinStreakLevelCompletePanel>& fields)
{
    fields.Of<BasePanel>()("winStreakProgressBar", &WinStreakLevelCompletePanel::_winStreakProgressBar);
    fields("potSlot", &WinStreakLevelCompletePanel::_potSlot)("hideEffect", &WinStreakLevelCompletePanel::_hideEffect);
}

// From 1 to 2 gives "WinStreakLevelCompletePot1To2", a loss at 2 gives
// "WinStreakLevelCompletePot2To0", and 0 to 0 gives "WinStreakLevelCompletePot0". An unchanged 1
// gives none.
std::optional<std::string> WinStreakLevelCompletePanelController::GetPotId(int before, int now)
{
    if (before != now)
        return fmt::format("WinStreakLevelCompletePot{}To{}", before, now);
    if (now == 0 || now == WinStreakModel::MaxStreak)
        return fmt::format("WinStreakLevelCompletePot{}", now);
    return {};
}

void WinStreakLevelCompletePanelController::Initialize()
{
    _completed.WindowOpening.Add(this, &WinStreakLevelCompletePanelController::OnLevelCompleted);
    _failed.WindowOpening.Add(this, &WinStreakLevelCompletePanelController::OnLevelFailed);
    _playerCommit.PlayerCommittedToLevel.Add(this, [this] { _isStreakAtStake = true; });
}

Task<> WinStreakLevelCompletePanelController::ShowAsync(IUIFrameWindowPresenter& window)
{
    // When the time runs out before the first shot, the streak stays.
    int now = _streak.Streak(), before = _isStreakAtStake ? _streak.StreakOnLevelStart() : now;
    auto potId = GetPotId(before, now);
    if (!potId)
        co_return LogWarning("A level ends without a shot: its win streak isn't shown");
    if (!co_await TryInstantiateAndOpenPanelAsync(nullptr, &window, _lifetimeToken))
        co_return;
    // Taken after the opening, which creates the view.
    Ref view = View();
    // It hangs on the popup, however high that is.
    view->Object().SetParent(window.ViewSceneObject().Find("Frame"), false);
    Instantiate(*potId, &view->PotSlot());
    auto& bar = view->WinStreakProgressBar();
    if (before == now)
        bar.SetStreak(now);
    else
        co_await bar.ShowProgressAnimationAsync(before, now, ProgressSeconds);
    // Reached only when the bar has come to rest; the early returns leave it false.
    _progressAnimationShowed = true;
}
}
