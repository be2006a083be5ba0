/*
 * Loads rooms and plays the shows in them. ShowRoomAsync releases the old room before it loads the
 * new one, and the shows wait until no room is loading before they look at the view. Each show is
 * tied to the token of its view as well as the caller's, and is waited for only a limited time.
 */
#include "rooms/view/room_presenter.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
constexpr double LongestShowSeconds = 20;
}

Task<> RoomPresenter::EndInTimeAsync(Task<> show)
{
    CancellationSource timer;
    Disposable over([&] { timer.Cancel(); });
    // The result is the index of what ended first, so 1 means the delay won. The show isn't
    // cancelled here, it is just no longer waited for.
    if (co_await WhenAny(std::move(show), Delay(LongestShowSeconds, timer.Token())) == 1)
        LogError("A room's show was not over after {} seconds", LongestShowSeconds);
}

void RoomPresenter::ReleaseRoom()
{
    std::exchange(_handle, {}).Release();
    _view = {};
}

Task<bool> RoomPresenter::ShowRoomAsync(RoomConfig room, CancellationToken token)
{
    ReleaseRoom();
    _onTheirWay++;
    Disposable arrived([this] { _onTheirWay--; });
    // The local copy belongs to this call: a later call may have replaced the member by the time
    // this one has to release its own.
    auto handle = _handle = InstantiateAsync(room.View);
    try
    {
        auto object = co_await WaitFor(handle.Done(), token);
        _view = object->Require<RoomView>();
        _view->ActivateRoom(_model.CompletedTasks());
    }
    catch (const OperationCancelled&)
    {
        handle.Release();
        co_return false;
    }
    catch (const std::exception& error)
    {
        handle.Release();
        LogError("The room \"{}\" can't be shown: {}", room.RoomName, error.what());
        co_return false;
    }
    Tell("A room is shown", Showed);
    co_return true;
}

Task<> RoomPresenter::WaitForRoomAsync(CancellationToken token)
{
    // Calls may overlap, hence a count and not a flag: with two rooms loading, the end of the
    // first leaves 1, and the wait goes on.
    if (_onTheirWay > 0)
        co_await WaitUntil([this] { return _onTheirWay == 0; }, std::move(token));
}

Task<> RoomPresenter::ActivateAsync(TaskConfigPtr task, CancellationToken token)
{
    AwaitableDeferredInvocation start([] {}, false);
    // Declared before the first wait, so it also runs when there is no view or a show throws.
    Disposable completed(
        [this, token]
        {
            if (token.IsCancelled())
                return;
            // Also when somebody wanted no show, or it went wrong.
            if (_view)
                _view->ActivateRoom(_model.CompletedTasks());
            Tell("A task's show is over", TaskActivationEffectCompleted);
        });
    Tell("A task's show begins", [&] { start.Announce(ActivationEffectStarting); });
    co_await EndInTimeAsync(WaitFor(start.WaitForInvocationAsync(), token));
    co_await WaitForRoomAsync(token);
    if (!_view)
        co_return;
    CancellationSource show{token, _view->Token()};
    co_await EndInTimeAsync(_view->ActivateTaskAsync(std::move(task), show.Token()));
}

Task<> RoomPresenter::ActivateRoomAsync(CancellationToken token)
{
    co_await WaitForRoomAsync(token);
    if (!_view)
        co_return;
    CancellationSource show{token, _view->Token()};
    // Sets everything back to not done first, so that the show has something to bring in.
    _view->ActivateRoom({});
    co_await EndInTimeAsync(_view->ActivateRoomAsync(show.Token()));
    RoomActivationEffectCompleted();
}
}
