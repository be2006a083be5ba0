#include "albums/cards/album_collections_card_icon_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<AlbumCollectionsCardIconView> AlbumCollectionsCardIconViewRegistered;
}

void AlbumCollectionsCardIconView::Describe(Fields<AlbumCollectionsCardIconView>& fields)
{
    fields("face", &AlbumCollectionsCardIconView::_face);
    fields("cardNameTextField", &AlbumCollectionsCardIconView::_cardNameTextField);
    fields("shape", &AlbumCollectionsCardIconView::_shape);
    fields("incompleteContent", &AlbumCollectionsCardIconView::_incompleteContent);
    fields("unseenIndicationContent", &AlbumCollectionsCardIconView::_unseenIndicationContent);
}

void AlbumCollectionsCardIconView::Init(const std::string& cardName, Sprite icon, bool isCardCollected,
                                        bool isUnseenBefore)
{
    _cardNameTextField->SetText(cardName);
    _shape->SetSprite(std::move(icon));
    _face->Object().SetActive(isCardCollected);
    _incompleteContent->SetActive(!isCardCollected);
    _unseenIndicationContent->SetActive(isUnseenBefore);
}
}
