/*
 * Opens the window that ends a level for points and returns the player to the lobby from it. The
 * result text is worked out first, because that step also decides _isSad, which InitView reads
 * when the window appears.
 */
#include "round/max_score_finished/max_score_time_limited_level_finished_presenter.h"

#include "engine/base/log.h"

#include <algorithm>

namespace velmora
{
Task<> MaxScoreTimeLimitedLevelFinishedPresenter::InstantiateAndOpenWindowAsync()
{
    auto resultText = co_await GetResultText();
    auto properties =
        std::make_shared<MaxScoreTimeLimitedLevelFinishedPopupProps>(*_score, resultText, _tournament.TournamentName());
    // Without a window there would be no button to leave by, so the lobby is opened directly.
    if (!co_await TryInstantiateAndOpenWindowAsync(std::move(properties)))
        _module.BackToLobby();
}

// Rising water has no words of its own.
Task<std::string> MaxScoreTimeLimitedLevelFinishedPresenter::GetResultText()
{
    LevelResult result;
    try
    {
        result = co_await _analyzer.GetResultAsync();
    }
    catch (...)
    {
        // A failure here costs only the text; the scores are still shown.
        LogFailure("Telling how a level for points ended", std::current_exception());
    }
    if (result.Result == CompletionResult::Won)
        co_return "Well Done!";
    if (result.Result != CompletionResult::Failed)
        co_return "";
    auto& reasons = _analyzer.FailReasons();
    // Takes the first reason that is marked true. With OutOfShots false and TimeSpan true, the
    // text is "Time's Up!".
    auto reason = std::ranges::find(reasons, true, &std::pair<LevelFailConditionType, bool>::second);
    if (reason == reasons.end())
        co_return "";
    // Running out of time is the normal end of such a level, so the bubbles stay; for other
    // reasons InitView hides them, even where the text is empty.
    _isSad = reason->first != LevelFailConditionType::TimeSpan;
    switch (reason->first)
    {
    case LevelFailConditionType::RowsCountExceeded:
        co_return "Game Over!";
    case LevelFailConditionType::OutOfShots:
        co_return "Out of moves!";
    case LevelFailConditionType::TimeSpan:
        co_return "Time's Up!";
    default:
        co_return "";
    }
}

void MaxScoreTimeLimitedLevelFinishedPresenter::Dispose()
{
    // Nothing to close if the window never opened or has already gone.
    if (IsWindowOpen())
        CloseWindow(true);
}

void MaxScoreTimeLimitedLevelFinishedPresenter::InitView()
{
    BaseWindowPresenter::InitView();
    if (_isSad)
        View()->HideBubbles();
}

// Both buttons lead to the lobby; they differ only in the base handler that runs afterwards.
void MaxScoreTimeLimitedLevelFinishedPresenter::OnCloseButtonClicked()
{
    _module.BackToLobby();
    BaseWindowPresenter::OnCloseButtonClicked();
}

void MaxScoreTimeLimitedLevelFinishedPresenter::OnContinueButtonClicked()
{
    _module.BackToLobby();
    BaseWindowPresenter::OnContinueButtonClicked();
}
}
