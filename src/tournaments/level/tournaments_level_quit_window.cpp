/*
 * Asks before a tournament's level is left and shows the score so far. A quit request is locked
 * while the window opens; the lock, the request and a block on the level's interaction are then
 * kept until the player decides. Approval lets the quit go on, and any other call of CloseWindow
 * cancels it. _quit tells the two apart: null means that there is nothing to cancel.
 */
#include "tournaments/level/tournaments_level_quit_window.h"

#include "economy/goods/coins_formatter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
const RegisterComponent<TournamentsLevelQuitWindow> TournamentsLevelQuitWindowRegistered;
}

void TournamentsLevelQuitWindow::Describe(Fields<TournamentsLevelQuitWindow>& fields)
{
    using Self = TournamentsLevelQuitWindow;
    fields.Of<BaseWindow>()("noButton", &Self::_noButton)("tournamentNameText", &Self::_tournamentNameText);
    fields("scoreText", &Self::_scoreText)("clearBoardScoreText", &Self::_clearBoardScoreText);
    fields("timeLeftScoreText", &Self::_timeLeftScoreText)("totalScoreText", &Self::_totalScoreText);
}

void TournamentsLevelQuitWindow::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* score = WindowProperties<TournamentsLevelQuitWindowProps>();
    // Without these properties the texts stay as they are.
    if (!score)
        return;
    _tournamentNameText->SetText(score->TournamentName);
    _scoreText->SetText(CoinsFormatter::Format(score->Score));
    _clearBoardScoreText->SetText(CoinsFormatter::Format(score->ClearBoardBonusScore));
    _timeLeftScoreText->SetText(CoinsFormatter::Format(score->TimeLeftBonusScore));
    _totalScoreText->SetText(CoinsFormatter::Format(score->TotalScore));
}

TournamentsLevelQuitWindowPresenter::TournamentsLevelQuitWindowPresenter(UIFrame& frame,
                                                                         LevelGameSettingsPopupController& settings,
                                                                         const ScoreModel& score,
                                                                         const TournamentActiveLevelModel& activeLevel,
                                                                         const TimeSpanLevelFailModel& clock,
                                                                         BubbleLevelInteractionModel& interaction)
    : BaseWindowPresenter(frame, ScreenIds::TournamentsLevelQuitWindow)
    , _settings(settings)
    , _score(score)
    , _activeLevel(activeLevel)
    , _clock(clock)
    , _interaction(interaction)
{
}

void TournamentsLevelQuitWindowPresenter::Initialize()
{
    _settings.LevelQuitRequested.Add(this, &TournamentsLevelQuitWindowPresenter::OnLevelQuitRequested);
}

void TournamentsLevelQuitWindowPresenter::OnLevelQuitRequested(IDeferredInvocation& quit)
{
    // Once the time is up nothing is held and nobody is asked. Otherwise the lock is taken before
    // this handler returns, or the quit wouldn't wait for the answer.
    if (_clock.SecondsRemains() > 0)
        Forget(AskAsync(quit, quit.Lock()));
}

// Somebody who can't be asked gets out: the hold ends with this.
Task<> TournamentsLevelQuitWindowPresenter::AskAsync(IDeferredInvocation& quit, Disposable hold)
{
    auto score = std::make_shared<TournamentsLevelQuitWindowProps>();
    score->Score = _score.BubblesScore();
    score->ClearBoardBonusScore = _score.LevelCompleteScore();
    score->TimeLeftBonusScore = _score.TimeLeftScore();
    // Taken from the model as it is, not summed up from the parts above.
    score->TotalScore = _score.TotalScore();
    score->TournamentName = _activeLevel.TournamentName();
    if (!co_await TryInstantiateAndOpenWindowAsync(std::move(score)))
        co_return;
    // Stored only once the window is open: until then the hold belongs to the coroutine, and the
    // return above releases it.
    _quit = &quit;
    _quitHold = std::move(hold);
    _interactionLock = _interaction.LockInteraction();
}

void TournamentsLevelQuitWindowPresenter::InitView()
{
    Listen(View()->NoButton().Clicked, &TournamentsLevelQuitWindowPresenter::OnNoButtonClicked);
}

void TournamentsLevelQuitWindowPresenter::OnContinueButtonClickApproved()
{
    // Cleared first, or CloseWindow would cancel the very quit that was approved. The hold moves
    // into a local, so it is released when this method returns, after the call that closes the
    // window.
    _quit = nullptr;
    auto hold = std::move(_quitHold);
    CloseWindow(true);
}

void TournamentsLevelQuitWindowPresenter::CloseWindow(bool animate)
{
    _interactionLock.Dispose();
    // The cancel comes before the hold is released, or the quit could go on first. The exchange
    // leaves null behind, so a second close cancels nothing.
    if (auto* quit = std::exchange(_quit, nullptr))
        quit->Cancel();
    _quitHold.Dispose();
    BaseWindowPresenter::CloseWindow(animate);
}
}
