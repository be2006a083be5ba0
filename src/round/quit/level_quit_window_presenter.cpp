/*
 * Holds back a request to quit while the player is asked, if there is a life to lose. Continuing
 * lets the request go on, and closing the window in another way cancels it.
 */
#include "round/quit/level_quit_window_presenter.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelQuitWindow> LevelQuitWindowRegistered;
}

void LevelQuitWindow::Describe(Fields<LevelQuitWindow>& fields)
{
    fields.Of<BaseWindow>()("noButton", &LevelQuitWindow::_noButton);
}

void LevelQuitWindowPresenter::OnLevelQuitRequested(IDeferredInvocation& quit)
{
    if (!_levelLives.IsLivesDecreasingScheduled() || _lives.UserLives() < 1)
        return;
    // Released by the early return below, which lets the quit go on.
    auto hold = quit.Lock();
    // Somebody who can't be asked gets out.
    if (!TryOpenWindow())
        return;
    _quit = &quit;
    _quitHold = std::move(hold);
    _interactionLock = _interaction.LockInteraction();
}

void LevelQuitWindowPresenter::OnContinueButtonClickApproved()
{
    // Cleared first, or CloseWindow would cancel the quit. The local hold lasts until the window
    // has been told to close.
    _quit = nullptr;
    auto hold = std::move(_quitHold);
    CloseWindow(true);
}

void LevelQuitWindowPresenter::OnNoButtonClicked()
{
    NoButtonClicked();
    CloseWindow(true);
}

void LevelQuitWindowPresenter::CloseWindow(bool animate)
{
    _interactionLock.Dispose();
    if (auto* quit = std::exchange(_quit, nullptr))
        quit->Cancel();
    _quitHold.Dispose();
    BaseWindowPresenter::CloseWindow(animate);
}
}
