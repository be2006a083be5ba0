/*
 * Two controllers that offer rewards, one for finished sets and one for the whole album. After
 * Initialize each listens to the collection and to the main popup, puts its offers into the
 * lobby's turns, and gives the reward from a callback of its own popup. They don't know each
 * other: the claims that the first records in the AlbumCollectionsEventModel are what wakes the
 * second.
 */
#pragma once

#include "albums/collection/album_collections_completed_services.h"
#include "albums/completion/album_collections_completed_popup_presenters.h"
#include "albums/lobby/album_collections_turns.h"

namespace velmora
{
// Offers what a finished set brings, when its turn in the lobby comes. A reward that wasn't collected is offered again
// when more cards come or the player opens the album.
class AlbumCollectionsSetCompletedController : public IInitializable
{
public:
    // Keeps references only, so all that is passed in has to outlive the controller.
    AlbumCollectionsSetCompletedController(AlbumCollectionsSetCompletedPopupPresenter& popup,
                                           AlbumCollectionsTurns& turns,
                                           const AlbumCollectionsActiveEventModel& activeEvent,
                                           AlbumCollectionsEventModel& collection,
                                           AlbumCollectionsMainPopupPresenter& mainPopup,
                                           const AlbumCollectionsCompletedSetsService& sets, GoodsService& goods)
        : _popup(popup)
        , _turns(turns)
        , _activeEvent(activeEvent)
        , _collection(collection)
        , _mainPopup(mainPopup)
        , _sets(sets)
        , _goods(goods)
    {
    }
    // Subscribes to the events; before that nothing is offered.
    void Initialize() override;

private:
    // Works out the finished sets anew each time, so there is no list of past offers to maintain.
    void ShowFinishedSets();
    void ShowSet(const AlbumCollectionsAlbumSetPayload& set);
    // Takes its arguments by value: a coroutine that waits for the popup can't rely on references
    // to the caller's data.
    Task<> ShowSetAsync(AlbumCollectionsAlbumSetPayload set, GoodsPayloadPtr reward, CancellationToken token);
    // The album is the one that was filling when the popup was offered. If another fills by now,
    // the claim does nothing.
    void Claim(const std::string& setId, const std::string& album, const GoodsPayloadPtr& reward);

    AlbumCollectionsSetCompletedPopupPresenter& _popup;
    AlbumCollectionsTurns& _turns;
    // Tells which sets there are now and what they bring.
    const AlbumCollectionsActiveEventModel& _activeEvent;
    // Tells what the player has, and takes down the claims.
    AlbumCollectionsEventModel& _collection;
    // Needed just for its WindowOpening event.
    AlbumCollectionsMainPopupPresenter& _mainPopup;
    const AlbumCollectionsCompletedSetsService& _sets;
    GoodsService& _goods;
};

// The same for the whole album, when all its sets' rewards were claimed.
class AlbumCollectionsAlbumCompletedController : public IInitializable
{
public:
    AlbumCollectionsAlbumCompletedController(AlbumCollectionsAlbumCompletedPopupPresenter& popup,
                                             AlbumCollectionsTurns& turns,
                                             const AlbumCollectionsActiveEventModel& activeEvent,
                                             AlbumCollectionsEventModel& collection,
                                             AlbumCollectionsMainPopupPresenter& mainPopup,
                                             const AlbumCollectionsAlbumCompletedService& album, GoodsService& goods)
        : _popup(popup)
        , _turns(turns)
        , _activeEvent(activeEvent)
        , _collection(collection)
        , _mainPopup(mainPopup)
        , _album(album)
        , _goods(goods)
    {
    }
    void Initialize() override;
    // Also when sets are missing, for developers.
    void ShowAlbumCompleted();

private:
    // A set that is finished but not claimed doesn't count yet, so the album's offer follows the
    // claim of the last set.
    void CheckAlbumCompletion();
    // The reward was looked up when the offer was queued; the sets are looked up when it is shown.
    Task<> ShowAlbumAsync(GoodsPayloadPtr reward, CancellationToken token);
    void Claim(const std::string& album, const GoodsPayloadPtr& reward);

    AlbumCollectionsAlbumCompletedPopupPresenter& _popup;
    AlbumCollectionsTurns& _turns;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    AlbumCollectionsEventModel& _collection;
    AlbumCollectionsMainPopupPresenter& _mainPopup;
    const AlbumCollectionsAlbumCompletedService& _album;
    GoodsService& _goods;
};
}
