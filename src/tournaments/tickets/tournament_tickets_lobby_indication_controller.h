#pragma once

#include "animation/effect.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "foundation/loading/loading_controller.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// So many tickets drop into the tournaments' tab.
class TournamentTicketsIndicationView : public Component
{
public:
    static void Describe(Fields<TournamentTicketsIndicationView>& fields);
    Task<> PlayAsync(int count, CancellationToken token);

private:
    Ref<Effect> _indicationEffect;
    Ref<Label> _ticketsAmount;
};

// Shows who comes from levels how many tickets they have won there, once nothing lies over the lobby. Who goes straight
// on to the next level sees them later.
class TournamentTicketsLobbyIndicationController : public IInitializable
{
public:
    TournamentTicketsLobbyIndicationController(LoadingController& loading, TournamentTicketsInventoryModel& tickets,
                                               LobbyScreensPresenter& screens,
                                               const LobbyInitializedActionsQueue& queue, UIFrame& frame,
                                               CancellationToken lifetimeToken)
        : _loading(loading)
        , _tickets(tickets)
        , _screens(screens)
        , _queue(queue)
        , _frame(frame)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override
    {
        _loading.LoadingFinished.Add(this, &TournamentTicketsLobbyIndicationController::OnLoadingFinished);
    }

private:
    void OnLoadingFinished(bool);
    Task<> ShowAsync();

    LoadingController& _loading;
    TournamentTicketsInventoryModel& _tickets;
    LobbyScreensPresenter& _screens;
    const LobbyInitializedActionsQueue& _queue;
    Ref<UIFrame> _frame;
    CancellationToken _lifetimeToken;
};
}
