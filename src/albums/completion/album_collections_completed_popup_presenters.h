/*
 * Two gift popups that differ from GiftPresenter in what they show besides the reward: the set's
 * cards, or the album's sets. Each keeps its own copy of that between OfferAsync and InitView.
 */
#pragma once

#include "albums/cards/album_collections_set_icon_view.h"
#include "economy/rewards/gift_presenter.h"

namespace velmora
{
// Celebrates a finished set with all its cards, and gives what it brings.
class AlbumCollectionsSetCompletedPopupPresenter : public GiftPresenter
{
public:
    // The looks are kept by reference and have to outlive the presenter.
    AlbumCollectionsSetCompletedPopupPresenter(const GiftParts& parts, const AlbumCollectionsSetsConfig& looks)
        : GiftPresenter(parts, "AlbumCollectionsSetCompletedPopup")
        , _looks(looks)
    {
    }
    // As GiftPresenter::OfferAsync.
    Task<bool> OfferAsync(AlbumCollectionsAlbumSetPayload set, GoodsPayloadPtr reward, std::function<void()> give,
                          CancellationToken token);

protected:
    // Relies on OfferAsync having filled _set.
    void InitView() override;

private:
    const AlbumCollectionsSetsConfig& _looks;
    // A copy, so the popup doesn't depend on the album's table while it is open. The next offer
    // overwrites it.
    AlbumCollectionsAlbumSetPayload _set;
};

// The same for the whole album, with all its sets.
class AlbumCollectionsAlbumCompletedPopupPresenter : public GiftPresenter
{
public:
    AlbumCollectionsAlbumCompletedPopupPresenter(const GiftParts& parts, const AlbumCollectionsSetsConfig& looks)
        : GiftPresenter(parts, "AlbumCollectionsAlbumCompletedPopup")
        , _looks(looks)
    {
    }
    Task<bool> OfferAsync(std::vector<AlbumCollectionsAlbumSetPayload> sets, GoodsPayloadPtr reward,
                          std::function<void()> give, CancellationToken token);

protected:
    // Creates one icon for each stored set, in the album's order.
    void InitView() override;

private:
    const AlbumCollectionsSetsConfig& _looks;
    std::vector<AlbumCollectionsAlbumSetPayload> _sets;
};
}
