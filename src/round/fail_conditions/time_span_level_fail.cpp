/*
 * Measures a timed level in real time and ends it when nothing is left. The clock starts with
 * IntroFinished and is frozen by LevelFinished; in between, each TimeChanged looks at the rest. At
 * zero the controller waits a moment longer, then calls InvalidateStateAsync on the level, unless
 * the player is busy.
 */
#include "round/fail_conditions/time_span_level_fail.h"

#include "engine/tasks/waits.h"
#include "foundation/time/date_time_provider.h"
#include "grid/bubble_events.h"

#include <algorithm>

namespace velmora
{
float TimeSpanLevelFailModel::RealtimeSecondsPassed() const
{
    return IsLevelStarted() ? DateTimeProvider::Instance->RealtimeSinceStartup() - LevelStartedAtSeconds : 0;
}

float TimeSpanLevelFailModel::SecondsRemains() const
{
    float elapsed = IsLevelFinished() ? LevelFinishedAtSeconds : RealtimeSecondsPassed();
    // Paused time is given back: of 60 seconds, with 50 elapsed and 15 of those paused, 25 remain.
    return std::max(0.f, static_cast<float>(_seconds) - elapsed + SecondsPaused + SecondsOfThisPause());
}

void TimeSpanLevelFailModel::Pause()
{
    // Further calls keep the first moment, so LevelClockPauser may call this on every tick.
    if (_pausedAtSeconds < 0)
        _pausedAtSeconds = DateTimeProvider::Instance->RealtimeSinceStartup();
}

void TimeSpanLevelFailModel::Resume()
{
    // Must come before the mark is cleared; with no pause open it adds 0.
    SecondsPaused += SecondsOfThisPause();
    _pausedAtSeconds = -1;
}

float TimeSpanLevelFailModel::SecondsOfThisPause() const
{
    return _pausedAtSeconds < 0 ? 0 : DateTimeProvider::Instance->RealtimeSinceStartup() - _pausedAtSeconds;
}

void TimeSpanLevelFailController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &TimeSpanLevelFailController::OnIntroFinished);
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &TimeSpanLevelFailController::OnLevelFinished);
    _ticker.TimeChanged.Add(this, &TimeSpanLevelFailController::OnTimeChanged);
}

void TimeSpanLevelFailController::OnIntroFinished()
{
    _model.LevelStartedAtSeconds = DateTimeProvider::Instance->RealtimeSinceStartup();
    _model.LevelStartedDateTime = DateTimeProvider::Instance->Now();
}

void TimeSpanLevelFailController::OnLevelFinished()
{
    _ticker.TimeChanged.Remove(this, &TimeSpanLevelFailController::OnTimeChanged);
    // An open pause is closed first, or it would go on adding to the remaining time after the
    // finish.
    _model.Resume();
    _model.LevelFinishedAtSeconds = _model.RealtimeSecondsPassed();
}

// A shot or a window may hold the level: then it ends a little later.
void TimeSpanLevelFailController::OnTimeChanged()
{
    // The flag keeps ticks during the extra time from starting a second ending.
    if (_isEnding || !_model.IsLevelStarted() || _model.SecondsRemains() > 0 || IsPlayerBusy())
        return;
    Forget(FailAsync());
}

Task<> TimeSpanLevelFailController::FailAsync()
{
    _isEnding = true;
    // If the player is busy after the delay, the cleared flag lets a later tick try again.
    Disposable ended([this] { _isEnding = false; });
    co_await Delay(LastShotExtraTime, _lifetimeToken, TimeKind::Real);
    if (!IsPlayerBusy())
        Fail();
}

void TimeSpanLevelFailController::Fail()
{
    Forget(_level.InvalidateStateAsync());
}
}
