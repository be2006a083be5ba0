/*
 * Draws a card in the album, either in full or as the empty place of one not yet collected. Init
 * gives the card its full look, and ShowMissing then takes part of it away, so they have to be
 * called in that order.
 */
#include "albums/cards/album_collections_card_icon_view.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<AlbumCollectionsCardIconView> AlbumCollectionsCardIconViewRegistered;
}

void AlbumCollectionsCardIconView::Describe(Fields<AlbumCollectionsCardIconView>& fields)
{
    fields("frame", &AlbumCollectionsCardIconView::_frame)("scene", &AlbumCollectionsCardIconView::_scene)(
        "picture", &AlbumCollectionsCardIconView::_picture);
    fields("cardNameTextField", &AlbumCollectionsCardIconView::_cardNameTextField);
    fields("unseenIndicationContent", &AlbumCollectionsCardIconView::_unseenIndicationContent);
    fields("rarityGems", &AlbumCollectionsCardIconView::_rarityGems);
    fields("missing", &AlbumCollectionsCardIconView::_missing)("shape", &AlbumCollectionsCardIconView::_shape);
    fields("frames", &AlbumCollectionsCardIconView::_frames)("gems", &AlbumCollectionsCardIconView::_gems);
}

void AlbumCollectionsCardIconView::Init(AlbumCollectionsCardType cardType, Sprite scene, Sprite picture,
                                        std::string cardName)
{
    auto rarity = static_cast<std::size_t>(cardType);
    // The shorter list sets the limit, because both are read at the same index. Rarity 3 needs at
    // least three borders and three gem sprites.
    if (rarity > 0 && rarity <= std::min(_frames.size(), _gems.size()))
    {
        _frame->SetSprite(_frames[rarity - 1]);
        for (auto& gem : _rarityGems)
            gem->SetSprite(_gems[rarity - 1]);
    }
    for (std::size_t i = 0; i < _rarityGems.size(); i++)
        _rarityGems[i]->Object().SetActive(i < rarity);
    _scene->SetSprite(std::move(scene));
    _picture->SetSprite(std::move(picture));
    _cardNameTextField->SetText(std::move(cardName));
}

// Init would put the border of the rarity back if it came later. It doesn't turn the scene on
// again or undo the tint, so a missing card becomes a full one by way of a new icon.
void AlbumCollectionsCardIconView::ShowMissing()
{
    _frame->SetSprite(_missing);
    _scene->Object().SetActive(false);
    _picture->SetTint(_shape);
    // Gems take just the alpha of the shape and keep their own colours, so the rarity of a missing
    // card can still be read.
    for (auto& gem : _rarityGems)
        gem->SetAlpha(_shape.a);
}
}
