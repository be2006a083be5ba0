/*
 * Asks the player to confirm leaving a tournament level and shows the points made so far. The
 * window holds the labels and the No button, while the presenter reads the score, the active level
 * and the clock to fill them. While the question is open, the presenter keeps the deferred quit
 * together with a hold on it and a lock on interaction.
 */
#pragma once

#include "level/records/tournament_active_level_model.h"
#include "level/session/bubble_level_interaction_model.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/score/score_model.h"
#include "round/settings/level_game_settings_popup_controller.h"

namespace velmora
{
struct TournamentsLevelQuitWindowProps : WindowProperties
{
    // The parts and the total travel separately, so whoever fills these has to keep them
    // consistent.
    int Score = 0; // of the bubbles
    int ClearBoardBonusScore = 0;
    int TimeLeftBonusScore = 0;
    int TotalScore = 0;
    std::string TournamentName;
};

// "Leave the tournament?" With these points.
class TournamentsLevelQuitWindow : public BaseWindow
{
public:
    static void Describe(Fields<TournamentsLevelQuitWindow>& fields);

    Button& NoButton() const { return *_noButton; }

protected:
    void OnPropertiesSet() override;

private:
    Ref<Button> _noButton;
    Ref<Label> _tournamentNameText;
    Ref<Label> _scoreText;
    Ref<Label> _clearBoardScoreText;
    Ref<Label> _timeLeftScoreText;
    Ref<Label> _totalScoreText;
};

// Asks before a tournament's level is left. The clock runs on: see `LevelClockPauser`.
class TournamentsLevelQuitWindowPresenter
    : public BaseWindowPresenter<TournamentsLevelQuitWindow, TournamentsLevelQuitWindowProps>,
      public IInitializable
{
public:
    TournamentsLevelQuitWindowPresenter(UIFrame& frame, LevelGameSettingsPopupController& settings,
                                        const ScoreModel& score, const TournamentActiveLevelModel& activeLevel,
                                        const TimeSpanLevelFailModel& clock, BubbleLevelInteractionModel& interaction);

    void Initialize() override;
    // Unless the player has said yes, the level goes on.
    void CloseWindow(bool animate) override;

protected:
    void InitView() override;
    void OnContinueButtonClickApproved() override;

private:
    void OnLevelQuitRequested(IDeferredInvocation& quit);
    // The hold comes by value, so the task has its own, whereas the quit is only a reference and
    // has to outlive the question.
    Task<> AskAsync(IDeferredInvocation& quit, Disposable hold);
    // No takes the same path as other closings, so the rule of CloseWindow holds for it too.
    void OnNoButtonClicked() { CloseWindow(true); }

    LevelGameSettingsPopupController& _settings;
    // Score, active level and clock are const here: asking must not change them.
    const ScoreModel& _score;
    const TournamentActiveLevelModel& _activeLevel;
    const TimeSpanLevelFailModel& _clock;
    BubbleLevelInteractionModel& _interaction;
    // While the window asks
    IDeferredInvocation* _quit = nullptr;
    Disposable _quitHold;
    Disposable _interactionLock;
};
}
