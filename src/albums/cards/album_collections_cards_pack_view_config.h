#pragma once

#include "animation/effect.h"
#include "economy/goods/goods_type.h"
#include "engine/scene/template.h"

namespace velmora
{
// The picture of an unopened pack, as large as where it is put.
class AlbumCollectionsCardsPackView : public Component
{
public:
    static void Describe(Fields<AlbumCollectionsCardsPackView>& fields);

    // It tears.
    Effect& OpenEffect() const { return *_openEffect; }

private:
    Ref<Effect> _openEffect;
};

// assets/settings/albums/cards_packs.json: how each kind of pack looks.
struct AlbumCollectionsCardsPackViewConfig
{
    struct Entry
    {
        AlbumCollectionsCardsPackType CardType = AlbumCollectionsCardsPackType::None;
        velmora::Template<AlbumCollectionsCardsPackView> Template;

        static void Describe(Fields<Entry>& fields);
    };
    std::vector<Entry> Entries;

    static void Describe(Fields<AlbumCollectionsCardsPackViewConfig>& fields);
    // An error when there is none.
    const Template<AlbumCollectionsCardsPackView>& GetTemplate(AlbumCollectionsCardsPackType cardType) const;
};
}
