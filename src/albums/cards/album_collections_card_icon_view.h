#pragma once

#include "albums/cards/album_card_face.h"

namespace velmora
{
// A card's place in the album: the card, or the room for it while it is missing.
class AlbumCollectionsCardIconView : public Component
{
public:
    static void Describe(Fields<AlbumCollectionsCardIconView>& fields);

    AlbumCardFace& Face() const { return *_face; }
    void Init(const std::string& cardName, Sprite icon, bool isCardCollected, bool isUnseenBefore);

private:
    Ref<AlbumCardFace> _face;
    Ref<Label> _cardNameTextField;
    Ref<Image> _shape; // what is missing
    Ref<SceneObject> _incompleteContent;
    Ref<SceneObject> _unseenIndicationContent;
};
}
