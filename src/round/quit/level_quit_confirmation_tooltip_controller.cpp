/*
 * Holds back a press that would give up the level and shows a warning in its place. The warnings
 * are sorted once, and each press takes the first that hasn't been shown since the window opened
 * and that has something to say. When none is left, the press isn't cancelled and takes its
 * course. The out of moves window and the quit window share the warnings and their shown flags,
 * which the opening of either one resets.
 */
#include "round/quit/level_quit_confirmation_tooltip_controller.h"

#include "engine/base/log.h"

#include <algorithm>

namespace velmora
{
LevelQuitConfirmationTooltipController::LevelQuitConfirmationTooltipController(
    OutOfMovesWindowPresenter& outOfMoves, LevelQuitWindowPresenter* quit,
    All<IQuitConfirmationTooltipController> warnings)
    : _outOfMoves(outOfMoves)
    , _quit(quit)
    , _warnings(warnings.begin(), warnings.end())
{
    // Lower values come first: CollectionEvent is 0, RaceEvent 1 and WinStreak 2. Being stable,
    // the sort leaves warnings of equal priority in the order they were handed over.
    std::ranges::stable_sort(_warnings, {}, &Warning::Priority);
}

void LevelQuitConfirmationTooltipController::Initialize()
{
    _outOfMoves.WindowOpening.Add(this, &LevelQuitConfirmationTooltipController::ResetTooltipsShown);
    _outOfMoves.CloseButtonClicked.Add(this, &LevelQuitConfirmationTooltipController::OnOutOfMovesClosing);
    // LevelQuitInstaller binds the quit window only where the Lives feature is on.
    if (!_quit)
        return;
    _quit->WindowOpening.Add(this, &LevelQuitConfirmationTooltipController::ResetTooltipsShown);
    _quit->ContinueButtonClicked.Add(this, &LevelQuitConfirmationTooltipController::OnQuitConfirming);
}

void LevelQuitConfirmationTooltipController::ResetTooltipsShown()
{
    for (auto* warning : _warnings)
        warning->WasShown = false;
}

LevelQuitConfirmationTooltipController::Warning*
LevelQuitConfirmationTooltipController::GetTooltipControllerToShow() const
{
    auto next =
        std::ranges::find_if(_warnings, [](Warning* warning) { return !warning->WasShown && warning->ShouldShow(); });
    if (next == _warnings.end())
        return nullptr;
    // The panel of an earlier press makes room for the next one. It is closed only here, after it
    // is certain that another warning follows.
    auto open = std::ranges::find_if(_warnings, IsOpenOrOpening, &Warning::ViewOpeningStatus);
    if (open != _warnings.end())
        (*open)->ClosePanel();
    return *next;
}

void LevelQuitConfirmationTooltipController::OnOutOfMovesClosing(IDeferredInvocation& click)
{
    auto* warning = GetTooltipControllerToShow();
    if (!warning)
        return;
    click.Cancel();
    _outOfMoves.LockCloseButton();
    // The Disposable moves into the coroutine as a parameter, so the button is unlocked when the
    // coroutine ends, whichever way it ends.
    Forget(ShowAsync(*warning, _outOfMoves.View()->CloseButton()->Object(), TooltipSide::Above,
                     warning->ShowOnOutOfMovesAsync(_outOfMoves),
                     Disposable([this] { _outOfMoves.UnlockCloseButton(); })));
}

void LevelQuitConfirmationTooltipController::OnQuitConfirming(IDeferredInvocation& click)
{
    auto* warning = GetTooltipControllerToShow();
    if (!warning)
        return;
    click.Cancel();
    _quit->LockOkButton();
    Forget(ShowAsync(*warning, _quit->View()->OkButton()->Object(), TooltipSide::Below,
                     warning->ShowOnQuitMovesAsync(*_quit), Disposable([this] { _quit->UnlockOkButton(); })));
}

// A warning that can't be shown doesn't keep the player here: the next press goes through.
Task<> LevelQuitConfirmationTooltipController::ShowAsync(Warning& warning, Ref<SceneObject> button, TooltipSide side,
                                                         Task<> showing, [[maybe_unused]] Disposable buttonLock)
{
    // Set before the wait, since an exception from the showing would skip anything after it, and
    // the same warning would hold back each press.
    warning.WasShown = true;
    co_await showing;
    auto view = warning.View();
    // The panel or the button may have gone during the wait, so both are checked only after it.
    if (!view || !button)
        co_return;
    view->Object().SetPosition(button->Position());
    Rect box = button->LocalRect();
    // Aims at the middle of the button's upper edge for Above and of its lower edge for Below,
    // turned from the button's own space into the world's.
    if (auto* tooltip = view->Object().GetInChildren<Tooltip>())
        tooltip->PointAt(button->ToWorld({box.Center().x, side == TooltipSide::Above ? box.Top() : box.y}), side);
}
}
