/*
 * Declares the reports about albums and how they get their data. One tracker listens to the
 * collection and the pack inventory for as long as it is subscribed; the other is tied to the
 * reveal popup and adds parameters to the events of that window. Both read the active album to
 * find the set of a card, and both write their cards with the same text builder.
 */
#pragma once

#include "albums/reveal/album_collections_cards_reveal_popup_presenter.h"
#include "analytics/windows/window_analytics_tracker.h"
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"

namespace velmora
{
// The state that goes with a live event report. The numbers are written out, so that a new or
// moved entry doesn't shift the others.
enum class AlbumCollectionsLiveEventState : std::int32_t
{
    SetUpdated = 0,
    AlbumCompleted = 1
};

// Cards as reports list them, by set, rarity and id: "2-g-4;2-g-5;2-b-9".
class AlbumCollectionsAnalyticsCardsIdentifiersBuilder
{
public:
    // Appends at the end, in the order of the calls. A card that is added twice is listed twice.
    void Add(const std::string& setId, const AlbumCollectionsAlbumCardPayload& card);
    // Empty as long as no card was added, which the trackers use as their test for an empty list.
    const std::string& Text() const { return _text; }

private:
    std::string _text;
};

// Tells which packs are opened, and how sets fill.
class AlbumCollectionsAnalyticsTracker : public IInitializable
{
public:
    AlbumCollectionsAnalyticsTracker(ISendAnalyticsController& analytics, AlbumCollectionsEventModel& collection,
                                     const AlbumCollectionsActiveEventModel& activeEvent,
                                     AlbumCollectionsCardsPackInventoryModel& packs)
        : _analytics(analytics)
        , _collection(collection)
        , _activeEvent(activeEvent)
        , _packs(packs)
    {
    }
    // Nothing is reported before this has subscribed to both models.
    void Initialize() override;

private:
    void OnCardsCollected(const std::vector<std::string>& newCardsIds);
    // Both amounts are of this one type of pack; their difference is the number of opened packs.
    void OnPacksAmountChanged(AlbumCollectionsCardsPackType cardsPackType, int before, int now);
    // Sends one report with the state of the whole set, not just its new cards.
    void TrackSet(const AlbumCollectionsAlbumSetPayload& set, const std::vector<std::string>& newCardsIds) const;

    ISendAnalyticsController& _analytics;
    AlbumCollectionsEventModel& _collection;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    AlbumCollectionsCardsPackInventoryModel& _packs;
};

// Tells what was in a pack.
class AlbumCollectionsCardsRevealPopupAnalyticsTracker
    : public WindowAnalyticsTracker<AlbumCollectionsCardsRevealPopupPresenter>
{
public:
    AlbumCollectionsCardsRevealPopupAnalyticsTracker(AlbumCollectionsCardsRevealPopupPresenter& presenter,
                                                     ISendAnalyticsController& sendAnalyticsController,
                                                     BiIdProvider& biIdProvider,
                                                     const AlbumCollectionsActiveEventModel& activeEvent)
        : WindowAnalyticsTracker(presenter, sendAnalyticsController, biIdProvider)
        , _activeEvent(activeEvent)
    {
    }

protected:
    // Has to run before the succeed event is filled, since it also stores the record that is sent
    // there.
    void FillOpenEventParameters(Builder& builder) override;
    void FillSucceedEventParameters(Builder& builder) override;

private:
    const AlbumCollectionsActiveEventModel& _activeEvent;
    AnalyticsRecord _reveal; // the event may end before the player collects
};
}
