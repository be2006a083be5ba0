/*
 * Shows a lesson at its place in the level until the shooter's bubble has changed or been fired,
 * whichever the presenter waits for.
 */
#include "round/tutorials/shooter_tutorial_presenters.h"

#include "engine/tasks/waits.h"
#include "foundation/messaging/message_dispatcher_ex.h"
#include "grid/bubble_events.h"

namespace velmora
{
// The entry is a copy because the coroutine outlives the call. The unnamed hold lives as long and
// keeps the next step waiting.
Task<> PlaceTutorialPresenter::RunAsync(TutorialStepEntry entry, Disposable)
{
    Ref<LevelLessons::View> view = Template<LevelLessons::View>(_viewTemplate).Create();
    // Without a text of its own the entry leaves the template's message as it is.
    if (!entry.TutorialText.empty())
        view->SetMessageText(entry.TutorialText);
    PlaceOf(entry)(*view);
    co_await _lessons.TeachAsync(view, [this](CancellationToken token) { return WaitForDeedAsync(token); });
}

Task<> SwapTutorialPresenter::WaitForDeedAsync(CancellationToken token)
{
    return MessageDispatcherEx::WaitMessageFired(BubbleEvents::ChangedShooterBubble, std::move(token));
}

Task<> ShowBubbleTapAreaTutorialPresenter::WaitForDeedAsync(CancellationToken token)
{
    co_await WaitForEvent(_shooter.BubbleFiring, token);
}
}
