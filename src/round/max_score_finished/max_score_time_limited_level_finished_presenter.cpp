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
    if (!co_await TryInstantiateAndOpenWindowAsync(std::move(properties)))
        _module.BackToLobby();
}

// Other reasons than these two have no words of their own.
Task<std::string> MaxScoreTimeLimitedLevelFinishedPresenter::GetResultText()
{
    LevelResult result;
    try
    {
        result = co_await _analyzer.GetResultAsync();
    }
    catch (...)
    {
        LogFailure("Telling how a level for points ended", std::current_exception());
    }
    if (result.Result == CompletionResult::Won)
        co_return "Well Done!";
    if (result.Result != CompletionResult::Failed)
        co_return "";
    auto& reasons = _analyzer.FailReasons();
    auto reason = std::ranges::find(reasons, true, &std::pair<LevelFailConditionType, bool>::second);
    _failedByRows = reason != reasons.end() && reason->first == LevelFailConditionType::RowsCountExceeded;
    if (_failedByRows)
        co_return "Game Over!";
    co_return reason != reasons.end() && reason->first == LevelFailConditionType::TimeSpan ? "Time's Up!" : "";
}

void MaxScoreTimeLimitedLevelFinishedPresenter::Dispose()
{
    if (IsWindowOpen())
        CloseWindow(true);
}

void MaxScoreTimeLimitedLevelFinishedPresenter::InitView()
{
    BaseWindowPresenter::InitView();
    if (_failedByRows)
        View()->HideBubbles();
}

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
