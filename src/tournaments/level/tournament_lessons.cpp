/*
 * Shows short lessons over a tournament's level. Each controller waits for its own moment, then
 * hands its panel to a TournamentLesson, which points a sheet at it, waits for the reader and
 * records the lesson as done. The controllers start these tasks without awaiting them, and the
 * lifetime token is what ends their waits early.
 */
#include "tournaments/level/tournament_lessons.h"

#include "engine/tasks/waits.h"
#include "foundation/input/game_input.h"
#include "tutorials/animation_framework_base_tutorial_view.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
constexpr float SecondsToNotice = 0.4f; // that there is something to read
}

bool TournamentLesson::CheckSkipConditions() const
{
    return GameInput::Instance->TouchCount() > 0 || _clock.SecondsRemains() <= 0;
}

Task<> TournamentLesson::PresentAsync(Ref<SceneObject> target)
{
    if (IsDone() || !target)
        co_return;
    Ref<BaseTutorialView> sheet = Template<AnimationFrameworkBaseTutorialView>("TournamentLesson").Create();
    sheet->SetMessageText(_message);
    sheet->PointAt(*target);
    co_await ShowUntilAsync(sheet, WaitForReaderAsync(sheet->AnimationTransitionTime()), _lifetimeToken);
    // A token cancelled during the show throws here, so the lesson isn't recorded and can come
    // again.
    _lifetimeToken.ThrowIfCancelled();
    _done.SetExecuted(_tutorialName);
}

// A touch that begins before there is anything to read was meant for something else, as the next shot.
Task<> TournamentLesson::WaitForReaderAsync(float secondsToShow)
{
    // The order matters: fingers that are already down must be lifted before a touch counts. With
    // a transition of 0.3 seconds, touches are not looked at for the first 0.7.
    co_await Delay(secondsToShow + SecondsToNotice, _lifetimeToken);
    co_await WaitUntil([] { return GameInput::Instance->TouchCount() == 0; }, _lifetimeToken);
    co_await WaitUntil([this] { return CheckSkipConditions(); }, _lifetimeToken);
}

PresentTimeLimitedLevelTutorialController::PresentTimeLimitedLevelTutorialController(
    const TournamentsFtueModel& first, ITutorialsStateStorage& done, const TimeSpanLevelFailModel& clock,
    TimeSpanLevelFailPanelPresenter& panel, LoadingController& loading, CancellationToken lifetimeToken)
    : _first(first)
    , _panel(panel)
    , _loading(loading)
    , _lifetimeToken(lifetimeToken)
    , _lesson("PresentTimeLimitedLevelTutorial", "Score as much as you can before the time is up!", done, clock,
              lifetimeToken)
{
}

void PresentTimeLimitedLevelTutorialController::Initialize()
{
    // Players who have finished their first tournament don't get the lesson, even if they never
    // saw it.
    if (!_lesson.IsDone() && !_first.IsFistTournamentFinished())
        Forget(PresentAsync());
}

Task<> PresentTimeLimitedLevelTutorialController::PresentAsync()
{
    auto panel = co_await WaitPanelOpenedAsync(_panel, _lifetimeToken);
    // An open panel alone isn't enough: the sheet also waits for the loading to end.
    co_await _loading.WaitLoadingFinishedAsync(_lifetimeToken);
    if (panel)
        co_await _lesson.PresentAsync(&panel->Object());
}

PresentRowGeneratorTutorialController::PresentRowGeneratorTutorialController(
    GenerateRowsModel& rows, ITutorialsStateStorage& done, const TimeSpanLevelFailModel& clock,
    RemainedMissedMatchesPanelPresenter& panel, HintsModel* hints, CancellationToken lifetimeToken)
    : _rows(rows)
    , _panel(panel)
    , _hints(hints)
    , _lesson("PresentRowGeneratorTutorial", "Careful: the next miss brings a new row!", done, clock,
              std::move(lifetimeToken))
{
}

void PresentRowGeneratorTutorialController::Initialize()
{
    _rows.MissedMatchesCountLeft.Changed.Add(this, &PresentRowGeneratorTutorialController::OnMissesLeftChanged);
}

void PresentRowGeneratorTutorialController::OnMissesLeftChanged()
{
    if (_rows.MissedMatchesCountLeft.Value() != 0)
        return;
    // There is one chance for each controller: it stops listening at the first 0, even if there is
    // no panel to point at.
    _rows.MissedMatchesCountLeft.Changed.Remove(this);
    if (_panel.View())
        Forget(PresentAsync());
}

Task<> PresentRowGeneratorTutorialController::PresentAsync()
{
    // Hints are kept away for as long as this local lives, which is until the lesson ends.
    auto quiet = HintsModel::KeepAway(_hints);
    co_await _lesson.PresentAsync(&_panel.View()->Object());
}
}
