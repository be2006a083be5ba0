/*
 * Fills the gift popup with the cards of a finished set, or with the sets of a finished album.
 * OfferAsync stores what is to be shown and passes the reward and its callback on to
 * GiftPresenter; InitView later creates the icons from what was stored.
 */
#include "albums/completion/album_collections_completed_popup_presenters.h"

namespace velmora
{
namespace
{
// The windows of both popups need an object at this path, as the icons are created under it.
SceneObject& CompletedItems(const GiftWindow& window)
{
    return *window.Object().Find("Frame/Gift/Completed");
}
}

Task<bool> AlbumCollectionsSetCompletedPopupPresenter::OfferAsync(AlbumCollectionsAlbumSetPayload set,
                                                                  GoodsPayloadPtr reward, std::function<void()> give,
                                                                  CancellationToken token)
{
    // Has to be stored before the offer is made, because InitView reads it. The heading is then
    // taken from the member, as the argument has been moved from.
    _set = std::move(set);
    auto gift = Make<GiftProperties>(GoodsPayloads{std::move(reward)}, std::move(give));
    gift->Heading = _set.Name;
    return GiftPresenter::OfferAsync(std::move(gift), std::move(token));
}

void AlbumCollectionsSetCompletedPopupPresenter::InitView()
{
    GiftPresenter::InitView();
    const Template<AlbumCollectionsCardIconView> card("AlbumCard");
    for (auto& one : _set.Cards)
        _looks.ShowCard(card.Create(&CompletedItems(*View())), _set.ID, one);
}

Task<bool> AlbumCollectionsAlbumCompletedPopupPresenter::OfferAsync(std::vector<AlbumCollectionsAlbumSetPayload> sets,
                                                                    GoodsPayloadPtr reward, std::function<void()> give,
                                                                    CancellationToken token)
{
    _sets = std::move(sets);
    return GiftPresenter::OfferAsync(Make<GiftProperties>(GoodsPayloads{std::move(reward)}, std::move(give)),
                                     std::move(token));
}

void AlbumCollectionsAlbumCompletedPopupPresenter::InitView()
{
    GiftPresenter::InitView();
    const Template<AlbumCollectionsSetIconView> icon("AlbumSetIcon");
    for (auto& set : _sets)
    {
        auto& view = icon.Create(&CompletedItems(*View()));
        // The count of 0 doesn't matter, since ShowOnlyBaseElements leaves just the picture and
        // the name.
        view.Init(set, _looks, 0);
        view.ShowOnlyBaseElements();
    }
}
}
