/*
 * Runs a lesson in which the hand and the player's finger take turns at the aim. Execute and
 * TryHandle both lead to RunAsync, and the lesson then stays open until a bubble is fired or the
 * view's close button is clicked. The aiming listeners do something only while _hand is set, and
 * each change of turn goes through BeginAction, which cancels the turn before.
 */
#include "round/tutorials/show_bubble_bounce_tutorial_presenter.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

namespace velmora
{
void ShowBubbleBounceTutorialPresenter::Initialize()
{
    // The override hides the base's own subscription; without this call the step would never reach
    // Execute.
    SubStepTutorialPresenter::Initialize();
    _input.AimingStarted.Add(this, &ShowBubbleBounceTutorialPresenter::OnAimingStarted);
    _input.AimingInterrupted.Add(this, &ShowBubbleBounceTutorialPresenter::OnAimingInterrupted);
    _input.AimingFinished.Add(this, &ShowBubbleBounceTutorialPresenter::OnAimingFinished);
}

bool ShowBubbleBounceTutorialPresenter::TryHandle()
{
    // RunAsync sets the flag for both ways in, so a bounce that was taught as a step isn't taught
    // again after a shot.
    if (_wasShown)
        return false;
    auto entries = _resources.FindEntries(TutorialStep::BounceInteractive);
    Forget(RunAsync(entries.empty() ? "" : entries.front().TutorialText, {}));
    return true;
}

Task<> ShowBubbleBounceTutorialPresenter::RunAsync(std::string text, Disposable)
{
    _wasShown = true;
    Ref<LevelLessons::View> view = Template<LevelLessons::View>("BounceLesson").Create();
    view->SetMessageText(text);
    co_await _lessons.TeachAsync(view, [=, this](CancellationToken token) { return LetPlayerShootAsync(view, token); });
}

Task<> ShowBubbleBounceTutorialPresenter::LetPlayerShootAsync(Ref<LevelLessons::View> view, CancellationToken token)
{
    // Stands before the rest so that a cancelled lesson, too, stops the aiming and gives the aim
    // back.
    Disposable ending(
        [this]
        {
            _lastAction.Cancel();
            _input.StopAiming();
            _aim.GiveBack();
            _hand = nullptr;
        });
    _hand = view->Object().Require<HandTutorialView>();
    auto areas = view->Object().GetAllInChildren<AimArea>();
    _input.StartAiming({areas.begin(), areas.end()});
    // This runs on the action's token, not the lesson's, so the player's finger can end it alone.
    // The ending cancels it through _lastAction.
    Forget(DemonstrateAsync(0, BeginAction()));
    co_await WhenAny(WaitForEvent(_shooter.BubbleFiring, token), WaitForEvent(view->CloseButtonClicked, token));
}

Task<> ShowBubbleBounceTutorialPresenter::DemonstrateAsync(double afterSeconds, CancellationToken token)
{
    if (afterSeconds > 0)
        co_await Delay(afterSeconds, token);
    _aim.FollowHand(_hand);
    co_await _hand->PlayMoveLoopedEffectAsync(token);
}

CancellationToken ShowBubbleBounceTutorialPresenter::BeginAction()
{
    _lastAction.Cancel();
    // A cancelled source stays cancelled, so the next action needs a new one.
    _lastAction = {};
    return _lastAction.Token();
}

// ---- The player's finger

void ShowBubbleBounceTutorialPresenter::OnAimingStarted()
{
    if (!_hand)
        return;
    Forget(_hand->HideAsync(BeginAction()));
    _aim.Follow([this] { return _input.AimPosition(); });
}

void ShowBubbleBounceTutorialPresenter::OnAimingInterrupted()
{
    if (!_hand)
        return;
    _aim.Rest();
    // The hand returns after 2 seconds, unless the finger aims again before that: then BeginAction
    // cancels the delay.
    Forget(DemonstrateAsync(ShowAimingTutorialAfterAimingInterruptedSec, BeginAction()));
}

void ShowBubbleBounceTutorialPresenter::OnAimingFinished()
{
    if (!_hand)
        return;
    _aim.Fire();
    // If that hits nothing.
    Forget(DemonstrateAsync(ShowAimingTutorialAfterAimingInterruptedSec, BeginAction()));
}
}
