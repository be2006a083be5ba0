/*
 * Connects pack counts and tournament starts to the reveal of cards. The private handlers are
 * called by the events and hand over to coroutines, either directly or through the lobby's queue.
 * Nothing happens until Initialize has subscribed them.
 */
#pragma once

#include "albums/reveal/album_collections_cards_reveal_controller.h"
#include "tournaments/entry/tournament_level_loader.h"
#include "tournaments/screen/tournaments_lobby_actions_queue.h"

namespace velmora
{
// Opens packs on the tournaments' screen: those that were won or bought there, in its line, and all there are before a
// tournament's level begins.
class AlbumCollectionsTournamentsScreenCardsRevealController : public IInitializable
{
public:
    AlbumCollectionsTournamentsScreenCardsRevealController(
        AlbumCollectionsTurns& turns, AlbumCollectionsCardsRevealController& reveals,
        AlbumCollectionsCardsPackInventoryModel& packs, TournamentLevelLoader& loader,
        TournamentsLobbyActionsQueue& queue, const ILobbyScreens& screens, CancellationToken lifetimeToken)
        : _turns(turns)
        , _reveals(reveals)
        , _packs(packs)
        , _loader(loader)
        , _queue(queue)
        , _screens(screens)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;

private:
    // Lock is called before the handler returns, so the start is already held when the coroutine
    // begins. Forget lets the handler return without awaiting the reveal.
    void OnTournamentStarting(IDeferredInvocation& starting) { Forget(RevealBeforeLevelAsync(starting.Lock())); }
    Task<> RevealBeforeLevelAsync(Disposable hold);
    void OnCardsPacksAmountChanged(AlbumCollectionsCardsPackType cardsPackType, int before, int now);
    Task<> RevealInLineAsync();

    // These are references to objects owned elsewhere, which must outlive this controller and the
    // coroutines it has started.
    AlbumCollectionsTurns& _turns;
    AlbumCollectionsCardsRevealController& _reveals;
    AlbumCollectionsCardsPackInventoryModel& _packs;
    TournamentLevelLoader& _loader;
    TournamentsLobbyActionsQueue& _queue;
    const ILobbyScreens& _screens;
    CancellationToken _lifetimeToken;
};
}
