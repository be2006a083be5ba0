#pragma once

#include "economy/tickets/tournament_tickets_provider.h"
#include "foundation/invocation/deferred_invocation.h"
#include "level/records/tournament_active_level_model.h"
#include "round/scene/level_scene_loader.h"
#include "tournaments/configuration/tournaments_level_service.h"
#include "tournaments/entry/tournament_entry_fee.h"

namespace velmora
{
// The player enters a tournament: they pay, and its level begins.
class TournamentLevelLoader
{
public:
    TournamentLevelLoader(TournamentTicketsInventoryModel& tickets, TournamentTicketsProvider& ticketsProvider,
                          CoinsProvider& coins, TournamentEntryFee& fee, TournamentActiveLevelModel& activeLevel,
                          ILevelSceneLoader& levelLoader, CancellationToken lifetimeToken)
        : _tickets(tickets)
        , _ticketsProvider(ticketsProvider)
        , _coins(coins)
        , _fee(fee)
        , _activeLevel(activeLevel)
        , _levelLoader(levelLoader)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // It is paid for. Who has something to show before the level comes holds the moment.
    Event<IDeferredInvocation&> TournamentStarting;

    // While somebody is on their way in, another call does nothing. Whoever doesn't get in has paid nothing.
    Task<> TryLoadLevel(std::string id, std::string name, int costCoins, int costTickets, TournamentLevel level);

private:
    Task<bool> TryPay(int costCoins, int costTickets);
    Task<> StartAsync(TournamentLevel level);

    TournamentTicketsInventoryModel& _tickets;
    TournamentTicketsProvider& _ticketsProvider;
    CoinsProvider& _coins;
    TournamentEntryFee& _fee;
    TournamentActiveLevelModel& _activeLevel;
    ILevelSceneLoader& _levelLoader;
    CancellationToken _lifetimeToken;
    bool _isEntering = false;
};
}
