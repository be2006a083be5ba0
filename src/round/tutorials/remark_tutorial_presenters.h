/*
 * Declares the remarks that may follow a shot, and one that comes as a step of the tutorial. They
 * show their views through LevelLessons, and the ones after a shot judge by the level's models.
 * TryHandle may change what a presenter remembers, so it is to be called once for a shot. That
 * memory lasts as long as the presenter; only the shots-left remark is noted in the player's
 * preferences.
 */
#pragma once

#include "foundation/preferences/player_prefs_repository.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/lead_up/lead_up_controller.h"
#include "round/settings/level_game_settings_popup_controller.h"
#include "round/top_panel/level_top_panel_view.h"
#include "round/tutorials/level_result_triggered_tutorial_controller.h"
#include "round/tutorials/shooter_tutorial_presenters.h"
#include "shooting/statistics/bubbles_counter_model.h"

namespace velmora
{
// How many shots are left, the first time that they run short. Once for each player.
class ShootsLeftTutorialPresenter : public ILevelResultTutorialStepHandler
{
public:
    // The preferences keep the flag under this name. With another name, players who have seen the
    // remark would get it once more.
    static constexpr const char* PlayerPrefsKey = "ShootsLeftTutorial.WasShown";
    static constexpr int TriggersOnShootsLeft = 5;

    ShootsLeftTutorialPresenter(const LevelsModel& record, LevelLessons& lessons, IPlayerPrefsRepository& preferences)
        : _record(record)
        , _lessons(lessons)
        , _preferences(preferences)
    {
    }
    bool TryHandle() override;

private:
    const LevelsModel& _record;
    LevelLessons& _lessons;
    IPlayerPrefsRepository& _preferences;
};

// Three of a colour go, two don't.
class CreateMatchTutorialPresenter : public ILevelResultTutorialStepHandler
{
public:
    CreateMatchTutorialPresenter(const BubblesCounterModel& counter, LevelLessons& lessons)
        : _counter(counter)
        , _lessons(lessons)
    {
    }
    bool TryHandle() override;

private:
    static constexpr int MostOften = 3;

    const BubblesCounterModel& _counter;
    LevelLessons& _lessons;
    int _showedCount = 0;
};

// What the number at the top counts, as soon as it has gone down.
class LevelGoalTutorialPresenter : public ILevelResultTutorialStepHandler
{
public:
    LevelGoalTutorialPresenter(const LevelsModel& record, LevelLessons& lessons, const LevelTopPanelView& topPanel)
        : _record(record)
        , _lessons(lessons)
        , _topPanel(topPanel)
    {
    }
    bool TryHandle() override;

private:
    static constexpr float AutoHideSeconds = 3.5f;

    const LevelsModel& _record;
    LevelLessons& _lessons;
    const LevelTopPanelView& _topPanel;
    // The count when this presenter was last asked, which needn't be the last shot: an earlier
    // handler may have taken that one. Empty until the first time.
    std::optional<int> _goalItemsLeft;
    bool _wasShown = false;
};

// No way leads up to the character's goal, or into the open: one must be made.
class LeadUpMovementBlockedTutorialPresenter : public ILevelResultTutorialStepHandler
{
public:
    // The lambda given to _grid refers to the controller itself, so the controller must live as
    // long as this presenter.
    LeadUpMovementBlockedTutorialPresenter(LevelLessons& lessons, const LeadUpController& controller,
                                           LeadUpNavigator& navigator, const LeadUpModel& model,
                                           const BubbleViewsRepository& views)
        : _lessons(lessons)
        , _navigator(navigator)
        , _model(model)
        , _views(views)
        , _grid([&controller](Vec2Int cell) { return controller.IsCoordinatePassable(cell); })
    {
    }
    bool TryHandle() override;

private:
    static constexpr int MostOften = 3;

    LevelLessons& _lessons;
    LeadUpNavigator& _navigator;
    const LeadUpModel& _model;
    const BubbleViewsRepository& _views;
    GameFieldGrid _grid;
    int _showedCount = 0;
    // True while the next blockade may still bring a remark. It starts as true so that a way that
    // is blocked from the beginning gets one too.
    bool _unBlockedAfterTutorialWasShown = true;
};

// The character hasn't come any higher for a while.
class LeadUpMoveUpTutorialPresenter : public ILevelResultTutorialStepHandler, public ILevelInitializable
{
public:
    LeadUpMoveUpTutorialPresenter(LevelLessons& lessons, const LeadUpModel& model)
        : _lessons(lessons)
        , _model(model)
    {
    }
    // Has to run before the first shot. Otherwise that shot would be compared with row 0, and a
    // climb from 8 to 7 would count as staying.
    void InitializeLevel() override { _leadBirdPreviousY = _model.LeadUpGridPosition().y; }
    bool TryHandle() override;

private:
    static constexpr int MostOften = 3;
    static constexpr int ShotsWithoutMove = 3;

    // More than a question: it stores the current row for the next comparison and counts the shots
    // without a climb, so a second call for the same shot would count it twice. It also says true
    // while too few shots have passed to tell.
    bool IsMoving();

    LevelLessons& _lessons;
    const LeadUpModel& _model;
    int _showedCount = 0;
    int _leadBirdShootsStayedCounter = 0;
    int _leadBirdPreviousY = 0;
    // Set by a climb and cleared by the remark, so one long stay brings one remark. The counter
    // alone wouldn't do, since it stays at 3 or more until the next climb.
    bool _movedAfterTutorialWasShown = true;
};

// Where the sounds can be turned off. The level's next steps don't wait for that.
class MuteSoundsTutorialPresenter : public SubStepTutorialPresenter
{
public:
    MuteSoundsTutorialPresenter(TutorialController& controller, LevelLessons& lessons,
                                const BottomPanelController& bottomPanel, LevelGameSettingsPopupController& settings,
                                CancellationToken lifetimeToken)
        : SubStepTutorialPresenter(controller, TutorialStep::MuteSoundsInteractive, 0)
        , _lessons(lessons)
        , _bottomPanel(bottomPanel)
        , _settings(settings)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

protected:
    void Execute(const TutorialStepEntry& entry, Disposable hold) override;

private:
    // Owns the hold as a parameter until the delay is over; then the next step may begin.
    Task<> HoldWhileAppearingAsync(float seconds, Disposable hold);

    LevelLessons& _lessons;
    const BottomPanelController& _bottomPanel;
    LevelGameSettingsPopupController& _settings;
    CancellationToken _lifetimeToken;
};
}
