/*
 * Declares the lessons of a tournament's level: TournamentLesson shows one sheet and records that
 * it was seen, and two controllers each own one and decide when it comes. The store of finished
 * lessons is borrowed, and a lesson's name is its key there. A show runs on after Initialize has
 * returned and uses the controller's members, so the controller must live as long as the show
 * does.
 */
#pragma once

#include "foundation/loading/loading_controller.h"
#include "round/fail_conditions/time_span_level_fail_panel.h"
#include "round/generate_rows/remained_missed_matches_panel.h"
#include "round/hints/hints_model.h"
#include "tournaments/first/tournaments_ftue_model.h"
#include "tutorials/tutorials_state_storage.h"

namespace velmora
{
// Shows one thing of a tournament's level, once for each player, until they touch the screen or the time is up.
class TournamentLesson
{
public:
    TournamentLesson(std::string tutorialName, std::string message, ITutorialsStateStorage& done,
                     const TimeSpanLevelFailModel& clock, CancellationToken lifetimeToken)
        : _tutorialName(std::move(tutorialName))
        , _message(std::move(message))
        , _done(done)
        , _clock(clock)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    bool IsDone() const { return _done.IsExecuted(_tutorialName); }
    // Does nothing without a target or when the lesson is done. It is marked as done only after
    // the show has ended without being cancelled.
    Task<> PresentAsync(Ref<SceneObject> target);

private:
    Task<> WaitForReaderAsync(float secondsToShow);
    // True while a finger is on the screen, and from the moment the clock has run out.
    bool CheckSkipConditions() const;

    // The key in the store: under another name the lesson would be shown again to players who have
    // seen it.
    std::string _tutorialName;
    std::string _message;
    ITutorialsStateStorage& _done;
    const TimeSpanLevelFailModel& _clock;
    CancellationToken _lifetimeToken;
};

// In the first tournament: the time is short.
class PresentTimeLimitedLevelTutorialController : public IInitializable
{
public:
    PresentTimeLimitedLevelTutorialController(const TournamentsFtueModel& first, ITutorialsStateStorage& done,
                                              const TimeSpanLevelFailModel& clock,
                                              TimeSpanLevelFailPanelPresenter& panel, LoadingController& loading,
                                              CancellationToken lifetimeToken);
    void Initialize() override;

private:
    Task<> PresentAsync();

    const TournamentsFtueModel& _first;
    TimeSpanLevelFailPanelPresenter& _panel;
    LoadingController& _loading;
    // The lesson has its own copy, so one cancellation reaches the waits of both.
    CancellationToken _lifetimeToken;
    TournamentLesson _lesson;
};

// When the next miss would bring a new row, for the first time.
class PresentRowGeneratorTutorialController : public IInitializable
{
public:
    PresentRowGeneratorTutorialController(GenerateRowsModel& rows, ITutorialsStateStorage& done,
                                          const TimeSpanLevelFailModel& clock,
                                          RemainedMissedMatchesPanelPresenter& panel, HintsModel* hints,
                                          CancellationToken lifetimeToken);
    void Initialize() override;

private:
    // Acts only when no misses are left, and then only once.
    void OnMissesLeftChanged();
    Task<> PresentAsync();

    GenerateRowsModel& _rows;
    RemainedMissedMatchesPanelPresenter& _panel;
    HintsModel* _hints;
    TournamentLesson _lesson;
};
}
