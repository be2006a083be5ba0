/*
 * Takes payment for a tournament and starts its level, giving the fee back if that fails while the
 * lobby is still there. TryLoadLevel lets one entry through at a time, has TryPay collect coins
 * and tickets, writes the tournament's identity, start time and cost into the active level, and
 * hands over to StartAsync.
 */
#include "tournaments/entry/tournament_level_loader.h"

#include "engine/tasks/waits.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
Task<> TournamentLevelLoader::TryLoadLevel(std::string id, std::string name, int costCoins, int costTickets,
                                           TournamentLevel level)
{
    if (_isEntering)
        co_return;
    _isEntering = true;
    // Clears the flag on early returns and exceptions too, so that a failed entry doesn't block
    // the next.
    Disposable done([this] { _isEntering = false; });
    if (!co_await TryPay(costCoins, costTickets))
        co_return;
    _activeLevel.SetTournamentId(id);
    _activeLevel.SetTournamentName(name);
    _activeLevel.SetStartTime(DateTimeProvider::Instance->Now());
    _activeLevel.SetCost(costCoins, costTickets);
    co_await StartAsync(std::move(level));
}

Task<bool> TournamentLevelLoader::TryPay(int costCoins, int costTickets)
{
    // Tickets are checked before coins are touched, so that who lacks them isn't charged first.
    if (_tickets.UserTickets() < costTickets)
    {
        co_await _ticketsProvider.ShowOutOfTicketsPopup();
        co_return false;
    }
    if (!co_await _coins.TrySpend(costCoins, PopupOpeningTrigger::LobbyScreensButton, GoodsChangeReason::Tournaments,
                                  GoodsChangeSubReason::TournamentEntryFee))
        co_return false;
    // Of a price of 100 coins and 2 tickets, 100 and 0 are held here, so giving back can't hand
    // out tickets that weren't taken. The second Hold overwrites this with 100 and 2.
    _fee.Hold(costCoins, 0);
    if (!co_await _ticketsProvider.TrySpend(costTickets, PopupOpeningTrigger::LobbyScreensButton,
                                            GoodsChangeReason::Tournaments, GoodsChangeSubReason::TournamentEntryFee))
    {
        _fee.GiveBack();
        co_return false;
    }
    _fee.Hold(costCoins, costTickets);
    co_return true;
}

Task<> TournamentLevelLoader::StartAsync(TournamentLevel level)
{
    try
    {
        AwaitableDeferredInvocation starting([] {}, false);
        Tell("A tournament begins", [&] { starting.Announce(TournamentStarting); });
        co_await WaitFor(starting.WaitForInvocationAsync(), _lifetimeToken);
        // Loading begins after the wait, so whoever holds the announcement delays the level too.
        auto loading = _levelLoader.LoadAsync(static_cast<int>(LevelType::Tournaments), std::move(level.Json),
                                              std::move(level.Level));
        co_await WaitFor(std::move(loading), _lifetimeToken);
    }
    catch (...)
    {
        // Once the lobby is left, the next one finds out whether the level has begun.
        if (!_lifetimeToken.IsCancelled())
        {
            _activeLevel.Clear();
            _fee.GiveBack();
        }
        throw;
    }
}
}
