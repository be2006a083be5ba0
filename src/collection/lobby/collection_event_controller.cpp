/*
 * Runs the event's part of the lobby as steps in the lobby's queue. Initialize clears a finished
 * event, joins the active one and queues the progress step and, if due, the intro. The progress
 * step shows the bar, books what the last level brought, and then settles the event if it is
 * passed or over. Later activations, deactivations and clicks on the bar arrive as events and
 * show, hide or queue again.
 */
#include "collection/lobby/collection_event_controller.h"

#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
constexpr float TopIconsShift = -261;
constexpr double LongestPanelClosing = 2;

// The callback is moved out before it runs, so a second call on the same gift finds it empty and
// gives nothing.
void Take(GiftProperties& gift)
{
    if (auto give = std::exchange(gift.Give, {}))
        Tell("A collection's reward is given", give);
}
}

// ---- The bar in the lobby

Task<> CollectionEventLobbyPanel::ShowAsync()
{
    // Leaves without moving the icons if the bar is already there or can't be opened, so they
    // aren't shifted for a bar that isn't seen.
    if (IsOpenOrOpening(Presenter.ViewOpeningStatus()) || !co_await Presenter.TryInstantiateAndOpenPanelAsync())
        co_return;
    _screens.MoveIntoRoom(Presenter.View().Get());
    Forget(_icons.MoveColumnsYAsync(TopIconsShift));
}

Task<> CollectionEventLobbyPanel::WaitUntilInViewAsync(CancellationToken token) const
{
    // Held until this coroutine ends, so it spans the whole wait below.
    auto waiting = _queue.WaitForPlayer();
    // Without a screens view there is no room to wait for, and the step goes on at once.
    co_await WaitUntil([this] { return !_screens.View() || _screens.CurrentIndex() == LobbyScreenIds::Room; }, token);
}

Task<> CollectionEventLobbyPanel::WaitUntilFreeAsync(CancellationToken token) const
{
    return WaitAllWindowsClosedAsync(_frame, std::move(token));
}

Task<> CollectionEventLobbyPanel::HideAsync()
{
    if (!Presenter.View())
        co_return;
    Presenter.ClosePanel();
    co_await WaitPanelClosedAsync(Presenter, LongestPanelClosing);
}

// ---- What is shown, in order

Task<> CollectionEventLobbyProgressController::OnLobbyInitializedQueued(CancellationToken token)
{
    if (!_event.IsOpen())
        co_return;
    // An active event comes through even with nothing collected, so that its bar is shown.
    if (_event.CollectedFromLevel() > 0 || _activeEvent.IsActive())
        co_await CollectLevelAsync(token);
    co_await SettleAsync(token);
}

Task<> CollectionEventLobbyProgressController::CollectLevelAsync(CancellationToken token)
{
    // With nothing to run into the bar, there is no need to wait for the player to look.
    if (_event.CollectedFromLevel() > 0)
        co_await _panel.WaitUntilInViewAsync(token);
    auto rewards = _prizes.LevelRewards();
    Disposable unlock;
    if (!rewards.empty())
    {
        _inputLocker.LockInput();
        unlock = Disposable([this] { _inputLocker.UnlockInput(); });
    }
    // Books the level however this coroutine ends, also by cancellation or an exception. Declared
    // after the unlock, it runs before it, so input returns only once the level is booked. The
    // reward's own callback calls CollectLevel too, so that has to bear being called again.
    Disposable collected([this] { _prizes.CollectLevel(); });
    co_await Attempt("The collection's bar is shown", _panel.ShowAsync());
    co_await Attempt("The collection's bar fills", _panel.Presenter.ShowProgressAsync());
    // The two steps above take no token, so a cancellation during them is noticed here, before a
    // popup is offered.
    token.ThrowIfCancelled();
    if (!rewards.empty())
        co_await _popups.Reward.OfferAsync(Make<GiftProperties>(rewards, [this] { _prizes.CollectLevel(); }), token);
}

Task<> CollectionEventLobbyProgressController::SettleAsync(CancellationToken token)
{
    // Asked again, since this step also gets queued on its own and the event may have changed
    // while the bar was filling.
    if (!_event.IsOpen())
        co_return;
    // Comes before the check for time, so a player with full stages is offered the grand prize
    // even after the event is over.
    if (_event.IsEventPassed())
        co_await _popups.Congrats.OfferAsync(_prizes.GrandPrize(), token);
    else if (!_event.IsOver())
        co_return;
    else if (_event.CollectedTotal() > 0 && _event.CoinsForSpareBubblesFromLastJoinedEvent() > 0)
    {
        auto coins = _prizes.CoinsForSpareBubbles();
        // However the popup was closed.
        if (co_await _popups.End.OfferAsync(coins, token))
            Take(*coins);
    }
    else
        Tell("A collection ends", [this] { _event.FinishEvent(); });
    // If the prize wasn't taken, the bar stays, and a click on it queues this step again.
    if (!_event.EventFinishedAndRewardsCollected())
        co_return;
    co_await Attempt("The collection's bar goes", _panel.HideAsync());
    // Comes after the bar has gone, so the panel isn't still open when its event is reset.
    _event.TryResetActiveEvent();
}

Task<> CollectionEventLobbyProgressController::ShowIntroAsync(CancellationToken token)
{
    co_await _panel.WaitUntilFreeAsync(token);
    // The event may have closed during the wait, so it is checked only now.
    if (!_event.IsOpen() || !co_await _popups.Intro.TryInstantiateAndOpenWindowAsync(nullptr, {}, token))
        co_return;
    // Noted only once the window has opened; a failed opening leaves the intro still to be shown.
    _event.SetIntroPopupShown(true);
    co_await WaitWindowClosedAsync(_popups.Intro, token);
}

// ---- When

void CollectionEventController::Initialize()
{
    // One that is over, with nothing to win in it, makes room for the next.
    if (_event.TryResetActiveEvent())
    {
        _activeEvent.SetActiveEventId({});
        _activeEvent.TryActivateEvent();
    }
    // Follows the reset above, so that a newly activated event is joined in the same visit.
    TryJoin();
    Enqueue(&CollectionEventLobbyProgressController::OnLobbyInitializedQueued, Priority::CollectionEventProgress);
    if (ShouldIntroduce())
        Enqueue(&CollectionEventLobbyProgressController::ShowIntroAsync, Priority::CollectionEventIntroPopup);
    _panel.Presenter.PanelButtonClicked.Add(this, &CollectionEventController::OnPanelButtonClicked);
    _signals.Subscribe(this, &CollectionEventController::OnLobbyInitialized);
}

void CollectionEventController::Enqueue(Step step, Priority priority)
{
    // The step runs later, when the queue reaches it, so this controller must still exist then.
    _queue.Enqueue([this, step](CancellationToken token) { return (_progress.*step)(std::move(token)); }, priority);
}

void CollectionEventController::TryJoin()
{
    // The active check also guards the dereference of the id.
    if (!_event.IsJoinedEvent() && _activeEvent.IsActive())
        Tell("A collection begins", [this] { _event.JoinEvent(*_activeEvent.ActiveEventId()); });
}

// Each time the game is started, and once in any case.
bool CollectionEventController::ShouldIntroduce() const
{
    // Coming from the Init scene, the intro is due even if it was shown before; from another
    // scene, only if it wasn't.
    return _activeEvent.IsActive() && !_activeEvent.IsActiveEventFinished() && !_event.SupposeToFinish() &&
           (_scenes.CameFrom(SceneNames::Init) || !_event.IntroPopupShown());
}

void CollectionEventController::OnLobbyInitialized(const LobbyInitializedSignal&)
{
    // Subscribed this late, an activation made within Initialize doesn't reach OnActivated, which
    // would queue a second intro.
    _activeEvent.Activated.Add(this, &CollectionEventController::OnActivated);
    _activeEvent.Deactivated.Add(this, &CollectionEventController::OnDeactivated);
}

void CollectionEventController::OnActivated()
{
    TryJoin();
    Forget(_panel.ShowAsync());
    if (ShouldIntroduce())
        Enqueue(&CollectionEventLobbyProgressController::ShowIntroAsync, Priority::CollectionEventIntroPopup);
}

void CollectionEventController::OnPanelButtonClicked(bool isActive)
{
    // Who has closed the grand prize finds it here.
    if (isActive && !_event.IsEventPassed())
        _progress.ShowSteps();
    else
        Enqueue(&CollectionEventLobbyProgressController::SettleAsync, Priority::CollectionEventProgress);
}
}
