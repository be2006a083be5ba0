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
    float elapsed = LevelFinishedAtSeconds > -1 ? LevelFinishedAtSeconds : RealtimeSecondsPassed();
    return std::max(0.f, static_cast<float>(_seconds) - elapsed + SecondsPaused);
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
    _model.LevelFinishedAtSeconds = _model.RealtimeSecondsPassed();
}

void TimeSpanLevelFailController::OnTimeChanged()
{
    if (!_model.IsLevelStarted() || _model.SecondsRemains() > 0)
        return;
    _ticker.TimeChanged.Remove(this, &TimeSpanLevelFailController::OnTimeChanged);
    if (!IsShotRunning())
        Forget(FailAsync());
}

Task<> TimeSpanLevelFailController::FailAsync()
{
    co_await Delay(LastShotExtraTime, _lifetimeToken, TimeKind::Real);
    if (!IsShotRunning())
        Fail();
}

void TimeSpanLevelFailController::Fail()
{
    // Nobody shoots while the level is being lost. A rescue gives the lock back.
    _level.LockInteraction();
    Forget(_level.InvalidateStateAsync());
}
}
