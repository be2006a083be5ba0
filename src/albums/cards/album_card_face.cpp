/*
 * Fills the front of a card from its type, two pictures and a name. The number of the card type
 * serves both as the count of lit gems and, less one, as the index of the border and gem sprites.
 */
#include "albums/cards/album_card_face.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<AlbumCardFace> AlbumCardFaceRegistered;
}

void AlbumCardFace::Describe(Fields<AlbumCardFace>& fields)
{
    fields("frame", &AlbumCardFace::_frame)("scene", &AlbumCardFace::_scene)("picture", &AlbumCardFace::_picture);
    fields("name", &AlbumCardFace::_name)("rarityGems", &AlbumCardFace::_rarityGems);
    fields("frames", &AlbumCardFace::_frames)("gems", &AlbumCardFace::_gems);
}

void AlbumCardFace::Show(AlbumCollectionsCardType cardType, Sprite scene, Sprite picture, std::string cardName)
{
    auto rarity = static_cast<std::size_t>(cardType);
    // Rarities count from 1 and the lists from 0: rarity 2 takes _frames[1] and _gems[1] and
    // lights two gems. Rarity 0, or one beyond the shorter list, leaves the sprites as they are.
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
    _name->SetText(std::move(cardName));
}
}
