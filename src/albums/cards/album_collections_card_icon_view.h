#pragma once

#include "albums/config/album_collections_album_config.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"

namespace velmora
{
// A card: its picture before the scene of its set, and as many gems as it is rare. Its border has the colour of its
// rarity. Of one that is missing the album shows the place, and its shape.
class AlbumCollectionsCardIconView : public Component
{
public:
    static void Describe(Fields<AlbumCollectionsCardIconView>& fields);

    void Init(AlbumCollectionsCardType cardType, Sprite scene, Sprite picture, std::string cardName);

    void ShowMissing();
    void SetUnseenIndication(bool isUnseen) { _unseenIndicationContent->SetActive(isUnseen); }

private:
    Ref<Image> _frame;
    Ref<Image> _scene;
    Ref<Image> _picture;
    Ref<Label> _cardNameTextField;
    Ref<SceneObject> _unseenIndicationContent;
    std::vector<Ref<Image>> _rarityGems;
    // One for each rarity, from the first.
    std::vector<Sprite> _frames;
    std::vector<Sprite> _gems;
    Sprite _missing;
    Color _shape;
};
}
