/*
 * Lets a hand demonstrate how to aim until a finger is on the screen.
 */
#include "round/tutorials/show_bubble_aim_tutorial_presenter.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> ShowBubbleAimTutorialPresenter::RunAsync(std::string text, Disposable)
{
    Ref<LevelLessons::View> view = Template<LevelLessons::View>("AimLesson").Create();
    view->SetMessageText(text);
    co_await _lessons.TeachAsync(view, [=, this](CancellationToken token) { return DemonstrateAsync(view, token); });
}

Task<> ShowBubbleAimTutorialPresenter::DemonstrateAsync(Ref<LevelLessons::View> view, CancellationToken token)
{
    Ref<HandTutorialView> hand = view->Object().Require<HandTutorialView>();
    // Ends with the lesson's token, but can also be cancelled alone: the hand has to stop after a
    // touch too.
    CancellationSource showing{token};
    // Stands before the first wait, so the aim is given back even if the lesson is cancelled
    // during the delay. It uses showing and is declared after it, so it runs while showing still
    // exists.
    Disposable ending(
        [&]
        {
            showing.Cancel();
            _aim.GiveBack();
        });
    Forget(hand->PlayMoveLoopedEffectAsync(showing.Token()));
    // A touch that comes before there is anything to see was meant for something else.
    co_await Delay(view->AnimationTransitionTime(), token);
    _aim.FollowHandUntilTouch(hand);
    co_await WaitUntil([] { return GameInput::Instance->TouchCount() > 0; }, token);
}
}
