/*
 * Runs the wait for a hint tick by tick: while hints are allowed the time counts, and when it is
 * up the hint is shown. Anything that forbids hints, and also a rotation of the shooter, leads to
 * Reset, which clears the time and hides the hint. Tutorial messages only flip a flag, which the
 * next tick reads.
 */
#include "round/hints/timed_hint_controller.h"

#include "tutorials/tutorial_message_types.h"

#include <algorithm>

namespace velmora
{
bool QuietMoments::IsNow() const
{
    // Boosters and their tutorial may be null, and then they don't stand in the way.
    return _counter.FiredBubblesCount >= ShotsToBegin && !(_boosters && _boosters->IsActivatingItem()) &&
           !(_boosterTutorial && _boosterTutorial->IsShowing()) &&
           std::ranges::none_of(_windows, &IUIFrameWindowPresenter::IsWindowOpen);
}

void TimedHintController::InitializeLevel()
{
    MessageDispatcher::AddListener(TutorialMessageTypes::LevelTutorialStepStarting, this,
                                   &TimedHintController::OnTutorialStepStarting);
    MessageDispatcher::AddListener(TutorialMessageTypes::LevelTutorialStepCompleted, this,
                                   &TimedHintController::OnTutorialStepCompleted);
    _shooter.RotateTriggered.Add(this, &TimedHintController::Reset);
}

void TimedHintController::Tick()
{
    if (!MayShow())
        return Reset();
    // Set only when empty; a new start on each tick would keep the wait from ever ending.
    if (!_model.LastTime)
        _model.LastTime = DateTimeProvider::Instance->Now();
    // A hint can stay longer than the wait, so the condition may hold again while it is still
    // shown.
    if (_model.ShowConditionReached() && !_shown.IsShown())
        Forget(ShowAsync());
}

bool TimedHintController::MayShow() const
{
    return _shown.MayShow() && _model.AimingAllowed() && _model.IsLevelTutorialCompleted && IsOfUse() && _quiet.IsNow();
}

// The next one comes after the same while, also when this one fails.
Task<> TimedHintController::ShowAsync()
{
    _model.LastTime = DateTimeProvider::Instance->Now();
    OnShowing();
    // After a Reset the time is left alone: a tick may already have begun a new wait while the
    // hint was disappearing, and writing here would lengthen it.
    if (!co_await _shown.ShowAsync(_view))
        _model.LastTime = DateTimeProvider::Instance->Now();
    OnHidden();
}

void TimedHintController::Reset()
{
    _model.LastTime.reset();
    _shown.Hide();
}
}
