/*
 * Shows lessons in the tutorial layer and notices when the player has left one. The waits poll
 * once a frame; the caller then creates a view and passes it to ShowAsync with the task that
 * counts as success. Nothing should be awaited between waiting for a turn and Create, or another
 * lesson could take the place.
 */
#include "lobby/tutorials/lobby_lessons.h"

#include "engine/screens/window_layer.h"
#include "engine/tasks/waits.h"
#include "foundation/input/game_input.h"
#include "lobby/screens/lobby_screens_view.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
Task<> WaitForTaps(Ref<TutorialView> view, int count, CancellationToken token)
{
    for (int i = 0; i < count; i++)
        co_await WaitForEvent(view->OnTintClicked, token);
}
}

Task<> LobbyLessons::WaitForTurnAsync(CancellationToken token) const
{
    while (Layer().GetInChildren<TutorialView>(true))
        co_await NextFrame(token);
}

Task<> LobbyLessons::WaitForLobbyAsync(CancellationToken token) const
{
    // The Ref is empty both when there never was a view and when it has gone since; hasScreens
    // tells these apart. Without screens the lobby counts as looked at, but once they have gone
    // the wait goes on until it is cancelled.
    Ref screens = _frame->Object().GetInChildren<LobbyScreensView>();
    // Who leaves the lobby doesn't look there any more.
    auto isElsewhere = [screens, hasScreens = !!screens]
    { return hasScreens && (!screens || screens->CurrentIndex() != LobbyScreenIds::Room); };
    while (isElsewhere() || IsAnyWindowOpen(_frame) || Layer().GetInChildren<TutorialView>(true))
        co_await NextFrame(token);
}

bool LobbyLessons::IsInFront(const WindowController& window) const
{
    return _frame->Windows().CurrentWindow() == &window;
}

Ref<TutorialView> LobbyLessons::Create(const Template<TutorialView>& view, const std::string& message) const
{
    Ref<TutorialView> made = view.Create(&Layer());
    made->SetMessageText(message);
    return made;
}

Task<> LobbyLessons::ShowAsync(Ref<TutorialView> view, AnyTask done, CancellationToken token) const
{
    // A source of its own, so that the waits for taps and windows end with the lesson on each way
    // out. The caller's task isn't under it.
    CancellationSource showing{token};
    Disposable ending([&showing] { showing.Cancel(); });
    auto giveUp = WaitForTaps(view, TapsOfDespair, showing.Token());
    // Whoever pressed something else as it came looks at another window now, and what is shown can't be pressed.
    auto isCovered = [this, before = _frame->Windows().CurrentWindow()]
    {
        // Neither the window that was in front at the start nor having none counts as a cover.
        auto* window = _frame->Windows().CurrentWindow();
        return window && window != before;
    };
    auto covered = WaitUntil(isCovered, showing.Token());
    bool isThere = co_await ShowUntilAsync(view, WhenAny({done, giveUp, covered}), token);
    token.ThrowIfCancelled(); // the lobby has ended under it
    // WhenAny also ends for the taps or a cover, so done itself is asked. A press that both
    // completes the lesson and opens a window counts as completed.
    if (!isThere || !done.IsDone())
        throw LessonLeft();
}

Task<> LobbyLessons::WaitForReaderAsync(CancellationToken token)
{
    auto isTouching = [] { return GameInput::Instance->TouchCount() > 0; };
    co_await Delay(SecondsToNotice, token);
    // A press held over from the first 0.8 seconds is let go first: from 0.5 to 1.0 it is ignored,
    // and the next one counts.
    co_await WaitUntil([isTouching] { return !isTouching(); }, token);
    co_await WaitUntil(isTouching, token);
}

Task<> LobbyLessons::PointAsync(const Template<TutorialView>& pointer, SceneObject& target, AnyTask done,
                                CancellationToken token) const
{
    auto hand = Create(pointer, {});
    hand->PointAt(target);
    return ShowAsync(hand, std::move(done), std::move(token));
}
}
