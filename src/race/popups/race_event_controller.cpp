/*
 * Chooses which race popup the player sees and chains the ones that follow. Starting the lobby,
 * events of the race and the player's click all end in Enqueue, which puts one step into the
 * lobby's queue. Within that step each popup's method returns its successor, until None ends it.
 * The race is asked again after each popup, since joining or collecting changes what comes next.
 */
#include "race/popups/race_event_controller.h"

namespace velmora
{
void RaceEventController::Initialize()
{
    // Once each time the game is started.
    if (_scenes.CameFrom(SceneNames::Init))
        _race.SetRaceEventIntroPopupWasOpened(false);
    // A race that is over comes first, so its result isn't lost behind an invitation. The
    // invitation comes by itself only while a race is active, none is joined and it hasn't been
    // opened since the game was started.
    if (_race.IsRaceEventEnded())
        ShowMainPopup();
    else if (_activeRace.IsActive() && !_race.RaceEventIntroPopupWasOpened() && !_race.IsJoinedRaceEvent())
        Enqueue(Popup::Intro, Priority::RaceEventIntro);
    // The race's events are connected only after this signal; until then the check above covers
    // what has already happened.
    _signals.Subscribe(this, &RaceEventController::OnLobbyInitialized);
}

void RaceEventController::OnLobbyInitialized(const LobbyInitializedSignal&)
{
    _race.JoinedToEvent.Add(this, &RaceEventController::ShowMainPopup);
    _race.RanksFinalised.Add(this, &RaceEventController::ShowMainPopup);
    _activeRace.Finished.Add(this, &RaceEventController::ShowMainPopup);
}

void RaceEventController::ShowRace()
{
    // The player asked for it, so an invitation that was already opened is shown again.
    if (_race.IsJoinedRaceEvent())
        ShowMainPopup();
    else
        Enqueue(_activeRace.IsActive() ? Popup::Intro : Popup::End, Priority::RaceEventIntro);
}

void RaceEventController::Enqueue(Popup first, Priority priority)
{
    // The queued function owns the shared pointer and this class only watches it. Once the queue
    // lets go of the function, finished or not, the next request is let in.
    if (!_showing.expired())
        return;
    auto showing = std::make_shared<int>();
    _showing = showing;
    _queue.Enqueue([this, first, showing](CancellationToken token) { return ShowPopupsAsync(first, std::move(token)); },
                   priority);
}

Task<> RaceEventController::ShowPopupsAsync(Popup first, CancellationToken token)
{
    // A full round may run Main, Win, Intro and Main again, all in one step.
    for (Popup popup = first; popup != Popup::None;)
        popup = co_await ShowAsync(popup, token);
}

Task<RaceEventController::Popup> RaceEventController::ShowAsync(Popup popup, CancellationToken token)
{
    switch (popup)
    {
    case Popup::Intro:
        return ShowIntroAsync(std::move(token));
    case Popup::Main:
        return ShowMainAsync(std::move(token));
    case Popup::Win:
        return ShowWinAsync(std::move(token));
    case Popup::Lose:
        return ShowLoseAsync(std::move(token));
    default:
        return ShowEndAsync(std::move(token));
    }
}

Task<RaceEventController::Popup> RaceEventController::ShowIntroAsync(CancellationToken token)
{
    // The player may have joined while this waited in the queue.
    if (_race.IsJoinedRaceEvent())
        co_return Popup::Main;
    // Its time may have run out while it waited for its turn.
    if (!_activeRace.IsActive() || !co_await _popups.Intro.ShowAsync(token))
        co_return Popup::None;
    // Noted only once it was really shown, so a failed attempt doesn't use up the invitation.
    _race.SetRaceEventIntroPopupWasOpened(true);
    co_return _race.IsJoinedRaceEvent() ? Popup::Main : Popup::None;
}

Task<RaceEventController::Popup> RaceEventController::ShowMainAsync(CancellationToken token)
{
    if (!_race.IsJoinedRaceEvent())
        co_return Popup::None;
    bool wasShown = co_await _popups.Main.ShowAsync(token);
    // Checked before anything is collected below: a cancelled step must not hand out the prize.
    token.ThrowIfCancelled();
    // The race was joined before the popup and isn't any more, so it was settled while the popup
    // was up.
    if (!_race.IsJoinedRaceEvent())
        co_return Popup::Win;
    if (!_race.IsRaceEventEnded())
        co_return Popup::None;
    // The race ended without the popup having shown it, for example because it was closed during
    // the slide. It comes once more, but not if it couldn't be shown, or this would go on forever.
    if (wasShown && !_popups.Main.KnowsOfTheEnd())
        co_return Popup::Main;
    if (_prize.Goods().empty())
        co_return Popup::Lose;
    // Who closes the race, or can't see it, has won all the same.
    _prize.Collect();
    co_return Popup::Win;
}

Task<RaceEventController::Popup> RaceEventController::ShowWinAsync(CancellationToken token)
{
    co_return co_await _popups.Win.ShowAsync(token) ? AfterRace(_popups.Win) : Popup::None;
}

Task<RaceEventController::Popup> RaceEventController::ShowLoseAsync(CancellationToken token)
{
    // Over in any case, or it would come again at each start.
    _prize.Collect();
    co_return co_await _popups.Lose.ShowAsync(token) ? AfterRace(_popups.Lose) : Popup::None;
}

Task<RaceEventController::Popup> RaceEventController::ShowEndAsync(CancellationToken token)
{
    co_await _popups.End.ShowAsync(token);
    co_return Popup::None;
}

RaceEventController::Popup RaceEventController::AfterRace(const RaceEventJoinPopupPresenter& popup) const
{
    // Joined from the popup that has just closed, so the new race is shown at once.
    if (_race.IsJoinedRaceEvent())
        return Popup::Main;
    // The invitation needs an active race and a popup that wasn't continued; in all other cases
    // the end popup closes the chain.
    return _activeRace.IsActive() && !popup.WasContinued() ? Popup::Intro : Popup::End;
}
}
