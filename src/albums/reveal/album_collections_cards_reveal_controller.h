#pragma once

#include "albums/lobby/album_collections_turns.h"
#include "albums/packs/album_collections_cards_pack_extractor.h"
#include "albums/reveal/album_collections_cards_reveal_popup_presenter.h"
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"
#include "ui/lobby/i_lobby_screens.h"

namespace velmora
{
// Opens the player's packs of cards, one after the other, when their turn in the lobby comes. The cards are the
// player's and the pack is gone in the moment in which they collect them; whoever leaves before finds the pack
// unopened.
class AlbumCollectionsCardsRevealController : public IInitializable
{
public:
    AlbumCollectionsCardsRevealController(AlbumCollectionsCardsPackInventoryModel& packs, AlbumCollectionsTurns& turns,
                                          const ILobbyScreens& screens,
                                          const AlbumCollectionsCardsPackExtractor& extractor,
                                          AlbumCollectionsCardsRevealPopupPresenter& popup,
                                          AlbumCollectionsEventModel& collection)
        : _packs(packs)
        , _turns(turns)
        , _screens(screens)
        , _extractor(extractor)
        , _popup(popup)
        , _collection(collection)
    {
    }
    void Initialize() override;

    // Opens all there are, each once, without the lobby's line. Ends when the last popup has closed.
    Task<> RevealAllAvailableAsync(CancellationToken token);

private:
    using Cards = std::vector<AlbumCollectionsAlbumCardPayload>;

    void OnCardsPacksAmountChanged(AlbumCollectionsCardsPackType cardsPackType, int before, int now);
    // One of each kind joins the lobby's line. Each that is collected brings the next one of its kind.
    void TryRevealAllAvailable();
    void EnqueueRevealSpecific(AlbumCollectionsCardsPackType cardsPackType);
    Task<> RevealAsync(AlbumCollectionsCardsPackType cardsPackType, Cards cards, CancellationToken token);
    void Collect(AlbumCollectionsCardsPackType cardsPackType, const Cards& cards);

    AlbumCollectionsCardsPackInventoryModel& _packs;
    AlbumCollectionsTurns& _turns;
    const ILobbyScreens& _screens;
    const AlbumCollectionsCardsPackExtractor& _extractor;
    AlbumCollectionsCardsRevealPopupPresenter& _popup;
    AlbumCollectionsEventModel& _collection;
};
}
