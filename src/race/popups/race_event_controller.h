#pragma once

#include "race/popups/race_event_popups.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// Leads the player through the race's popups: the invitation, the race, how it ended, the next one. One popup follows
// the other in a single step of the lobby's queue, which ends when nothing follows, also where a popup can't be shown.
class RaceEventController : public IInitializable
{
public:
    RaceEventController(RaceEventModel& race, ActiveRaceEventModel& activeRace, RaceEventPopups& popups,
                        RacePrize& prize, SignalBus& signals, LobbyInitializedActionsQueue& queue,
                        const ISceneLoaderHistory& scenes)
        : _race(race)
        , _activeRace(activeRace)
        , _popups(popups)
        , _prize(prize)
        , _signals(signals)
        , _queue(queue)
        , _scenes(scenes)
    {
    }

    void Initialize() override;
    // Whatever there is to see now: the player wants to.
    void ShowRace();

private:
    enum class Popup
    {
        None,
        Intro,
        Main,
        Win,
        Lose,
        End
    };
    using Priority = LobbyInitializedActionsQueue::Priority;

    void OnLobbyInitialized(const LobbyInitializedSignal&);
    void ShowMainPopup() { Enqueue(Popup::Main, Priority::RaceEventMain); }
    // Once at a time.
    void Enqueue(Popup first, Priority priority);
    Task<> ShowPopupsAsync(Popup first, CancellationToken token);

    // Each tells which one follows.
    Task<Popup> ShowAsync(Popup popup, CancellationToken token);
    Task<Popup> ShowIntroAsync(CancellationToken token);
    Task<Popup> ShowMainAsync(CancellationToken token);
    Task<Popup> ShowWinAsync(CancellationToken token);
    Task<Popup> ShowLoseAsync(CancellationToken token);
    Task<Popup> ShowEndAsync(CancellationToken token);
    Popup AfterRace(const RaceEventJoinPopupPresenter& popup) const;

    RaceEventModel& _race;
    ActiveRaceEventModel& _activeRace;
    RaceEventPopups& _popups;
    RacePrize& _prize;
    SignalBus& _signals;
    LobbyInitializedActionsQueue& _queue;
    const ISceneLoaderHistory& _scenes;
    std::weak_ptr<int> _showing; // there as long as its step, also when that never gets its turn
};
}
