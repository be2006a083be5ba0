#pragma once

#include "albums/config/album_collections_album_config.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"

namespace velmora
{
// The front of a card: its picture before the scene of its set, and as many gems as it is rare. Its border has the
// colour of its rarity.
class AlbumCardFace : public Component
{
public:
    static void Describe(Fields<AlbumCardFace>& fields);

    void Show(AlbumCollectionsCardType cardType, Sprite scene, Sprite picture, std::string cardName);

private:
    Ref<Image> _frame;
    Ref<Image> _scene;
    Ref<Image> _picture;
    Ref<Label> _name;
    std::vector<Ref<Image>> _rarityGems;
    // One for each rarity, from the first.
    std::vector<Sprite> _frames;
    std::vector<Sprite> _gems;
};
}
