/*
 * Opens the window of a lost level and leads from it to another try or to the lobby. The window's
 * id depends on the difficulty, and its contents come from the level's record, its goals and the
 * reason for the loss. Each button first announces its exit through BeforeContinue or BeforeClose,
 * and the level changes only after that wait has ended.
 */
#include "round/level_failed/level_failed_window_controller.h"

#include "engine/base/log.h"
#include "round/goal_info/difficulty_window.h"
#include "ui/presenter_waits.h"

namespace velmora
{
void LevelFailedWindowController::OpenWindow()
{
    // While the view is closing, the presenter still counts as open. A call at that time has to
    // open a new window, and OpenWindowAsync waits for the old one to go. A call while the window
    // is open or opening does nothing.
    bool isLeaving = IsWindowOpen() && !View()->IsWindowOpen();
    if (!IsWindowOpenOrOpening() || isLeaving)
        Forget(OpenWindowAsync());
}

Task<> LevelFailedWindowController::OpenWindowAsync()
{
    co_await WaitWindowClosedAsync(*this, _lifetimeToken);
    TryChangeWindowId(ForDifficulty(_baseWindowId, _record.LevelDifficulty));
    try
    {
        co_await InstantiateAndOpenWindowAsync(CreateProperties(), {}, _lifetimeToken);
        // Without a lives model the icon stays off.
        View()->SetLivesIconEnabled(_lives && _lives->IsLiveWasDecreased());
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        LogError("A lost level without its window: {}", Describe(std::current_exception()));
        // Without the window there is no button to leave by, so the player is taken to the lobby.
        _module.BackToLobby();
    }
}

std::shared_ptr<LevelFailedWindowProps> LevelFailedWindowController::CreateProperties() const
{
    auto properties = std::make_shared<LevelFailedWindowProps>();
    // Only the first goal is shown. With no goals at() throws, and OpenWindowAsync turns that into
    // a return to the lobby.
    properties->LevelInfoView = LevelInfoView::Factory().Create(_goals.LevelGoalVos().at(0));
    properties->LevelInfoView->Object().SetActive(false);
    properties->IsLevelFloat = _failReason.GetFailReason() == LevelFailConditionType::SinkLevel;
    properties->CoinsReward = _record.LevelCoinsReward;
    properties->GoalItemsLeft = _record.GoalItemsLeft;
    // The percentage left becomes the share reached: 25 gives 1 - 0.25 = 0.75. With an initial
    // count of 0 the share stays at its default of 0.
    if (_record.GoalsInitialCount > 0)
        properties->GoalReached = 1 - _record.GoalLeftPercentage() / 100;
    return properties;
}

void LevelFailedWindowController::Dispose()
{
    if (IsWindowOpen())
        CloseWindow(true);
}

void LevelFailedWindowController::OnContinueButtonClicked()
{
    Forget(RetryAsync());
    BaseWindowPresenter::OnContinueButtonClicked();
}

void LevelFailedWindowController::OnCloseButtonClicked()
{
    Forget(CloseAsync());
    BaseWindowPresenter::OnCloseButtonClicked();
}

// Without lives the player is offered some.
Task<> LevelFailedWindowController::RetryAsync()
{
    // Listeners may hold this for as long as they show something, so whether a new try can start
    // is checked only afterwards.
    co_await AnnounceExitAsync(BeforeContinue, _lifetimeToken);
    if (_levelStart.TryStart())
        _module.RetryLevel();
}

Task<> LevelFailedWindowController::CloseAsync()
{
    co_await AnnounceExitAsync(BeforeClose, _lifetimeToken);
    _module.BackToLobby();
}
}
