/*
 * Initialize makes two subscriptions that lead to the same reveal call. A starting tournament runs
 * it at once while its start is held back, and a rising pack count on the tournaments' screen puts
 * it in the lobby's queue, where it first waits for its turn.
 */
#include "albums/reveal/album_collections_tournaments_screen_cards_reveal_controller.h"

namespace velmora
{
void AlbumCollectionsTournamentsScreenCardsRevealController::Initialize()
{
    using Controller = AlbumCollectionsTournamentsScreenCardsRevealController;
    _loader.TournamentStarting.Add(this, &Controller::OnTournamentStarting);
    _packs.AmountChanged.Add(this, &Controller::OnCardsPacksAmountChanged);
}

// The hold is never read. As a parameter it lives in the coroutine's frame, so it outlasts the
// awaited reveal; dropping it would let go of the start too early.
Task<> AlbumCollectionsTournamentsScreenCardsRevealController::RevealBeforeLevelAsync([[maybe_unused]] Disposable hold)
{
    co_await _reveals.RevealAllAvailableAsync(_lifetimeToken);
}

void AlbumCollectionsTournamentsScreenCardsRevealController::OnCardsPacksAmountChanged(AlbumCollectionsCardsPackType,
                                                                                       int before, int now)
{
    // A change from 2 to 3 queues a reveal, while 3 to 2 does not.
    if (now > before && _screens.CurrentIndex() == LobbyScreenIds::Tournaments)
        _queue.Enqueue([this](CancellationToken) { return RevealInLineAsync(); },
                       TournamentsLobbyActionsQueue::CardsReveal);
}

Task<> AlbumCollectionsTournamentsScreenCardsRevealController::RevealInLineAsync()
{
    co_await _turns.WaitForPlayerAsync(_lifetimeToken);
    co_await _reveals.RevealAllAvailableAsync(_lifetimeToken);
}
}
