/*
 * Turns changes of the album and of the pack inventory into analytics reports. A pack that leaves
 * the inventory becomes a goods event, new cards become one live event for each set they touch,
 * and the reveal popup's own events get the contents of its pack. All lists of cards are written
 * by the same builder, and sets are looked up in the album that is active at that moment.
 */
#include "albums/reports/album_collections_analytics.h"

#include "analytics/windows/popup_event_builder.h"
#include "economy/goods/goods_report.h"
#include "live_events/live_event_names.h"

#include <algorithm>

namespace velmora
{
void AlbumCollectionsAnalyticsCardsIdentifiersBuilder::Add(const std::string& setId,
                                                           const AlbumCollectionsAlbumCardPayload& card)
{
    // Only the first letter of the type's name is kept, in lower case.
    char rarity = ToLower(EnumName(card.Type)).front();
    // The separator goes before an entry, and not before the first one, so the text never starts
    // or ends with it.
    _text += fmt::format("{}{}-{}-{}", _text.empty() ? "" : ";", setId, rarity, card.CardId);
}

void AlbumCollectionsAnalyticsTracker::Initialize()
{
    _collection.CollectedTotalCardsIdsChanged.Add(this, &AlbumCollectionsAnalyticsTracker::OnCardsCollected);
    _packs.AmountChanged.Add(this, &AlbumCollectionsAnalyticsTracker::OnPacksAmountChanged);
}

void AlbumCollectionsAnalyticsTracker::OnPacksAmountChanged(AlbumCollectionsCardsPackType cardsPackType, int before,
                                                            int now)
{
    // Packs that come in are not reported here. From 3 to 2 the report says 1 pack, from 2 to 3
    // there is none.
    if (now >= before)
        return;
    AnalyticsEventParametersBuilder report;
    SetGoodsChange(report, GoodsChangeReason::CardsPackConsumed, GoodsChangeSubReason::CardsPackOpened)
        .SetCardsPack(cardsPackType, before - now);
    _analytics.TrackEvent(AnalyticsEvent::GoodsSpent, std::move(report));
}

void AlbumCollectionsAnalyticsTracker::OnCardsCollected(const std::vector<std::string>& newCardsIds)
{
    // Remembers the sets already reported: three new cards, two of them from one set, make two
    // reports. A card that the active album doesn't know is passed over.
    OrderedSet<std::string> setsIds;
    for (auto& cardId : newCardsIds)
        if (auto* set = _activeEvent.Album().FindSetOfCard(cardId); set && setsIds.Add(set->ID))
            TrackSet(*set, newCardsIds);
}

void AlbumCollectionsAnalyticsTracker::TrackSet(const AlbumCollectionsAlbumSetPayload& set,
                                                const std::vector<std::string>& newCardsIds) const
{
    AlbumCollectionsAnalyticsCardsIdentifiersBuilder added;
    AlbumCollectionsAnalyticsCardsIdentifiersBuilder collected;
    AlbumCollectionsAnalyticsCardsIdentifiersBuilder missing;
    auto owned = _collection.CollectedTotalCardsIds();
    for (auto& card : set.Cards)
    {
        // The list of added cards stands apart from the other two; each card of the set also goes
        // into either collected or missing.
        if (std::ranges::count(newCardsIds, card.CardId))
            added.Add(set.ID, card);
        (owned.Contains(card.CardId) ? collected : missing).Add(set.ID, card);
    }
    AnalyticsEventParametersBuilder report;
    report.SetLiveEventName(LiveEventNames::AlbumCollection)
        .SetLiveEventState(AlbumCollectionsLiveEventState::SetUpdated)
        .AddOrSetParameter(ServerLogFields::SetId, set.ID)
        .AddOrSetParameter(ServerLogFields::SetName, set.Name)
        .AddOrSetParameter(ServerLogFields::CardsAdded, added.Text())
        .AddOrSetParameter(ServerLogFields::CardsCollected, collected.Text())
        .AddOrSetParameter(ServerLogFields::IsSetCompleted, missing.Text().empty());
    // A complete set sends no list of missing cards, while the lists of added and collected cards
    // are sent even when empty.
    if (!missing.Text().empty())
        report.AddOrSetParameter(ServerLogFields::CardsMissing, missing.Text());
    _analytics.TrackEvent(AnalyticsEvent::LiveEvent, std::move(report));
}

void AlbumCollectionsCardsRevealPopupAnalyticsTracker::FillOpenEventParameters(Builder& builder)
{
    auto& reveal = *Presenter().Properties();
    AlbumCollectionsAnalyticsCardsIdentifiersBuilder added;
    AlbumCollectionsAnalyticsCardsIdentifiersBuilder duplicates;
    // The unseen ids were fixed when the popup was prepared, so collecting doesn't turn a new card
    // into a duplicate here. Cards without a set in the active album are left out.
    for (auto& card : reveal.Cards)
        if (auto* set = _activeEvent.Album().FindSetOfCard(card.CardId))
            (std::ranges::count(reveal.UnseenCardsIds, card.CardId) ? added : duplicates).Add(set->ID, card);
    Builder cards;
    if (!added.Text().empty())
        cards.AddOrSetParameter(ServerLogFields::CardsAdded, added.Text());
    if (!duplicates.Text().empty())
        cards.AddOrSetParameter(ServerLogFields::CardsDuplicates, duplicates.Text());
    cards.SetCardsPack(reveal.CardsPack, 1);
    // Kept for the succeed event, which sends the same record and doesn't look up the album again.
    _reveal = cards.Parameters();
    builder.AddOrSetParameters(_reveal);
}

void AlbumCollectionsCardsRevealPopupAnalyticsTracker::FillSucceedEventParameters(Builder& builder)
{
    builder.AddOrSetParameters(_reveal);
    PopupEventBuilder::SetProceedButtonName(builder, "collect");
}
}
