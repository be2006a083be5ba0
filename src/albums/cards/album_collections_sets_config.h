#pragma once

#include "albums/cards/album_collections_card_icon_view.h"
#include "engine/scene/template.h"

namespace velmora
{
// assets/settings/albums/sets.json: how the sets and their cards look.
struct AlbumCollectionsSetsConfig
{
    struct AlbumCollectionsCardConfig
    {
        std::string CardId;
        Sprite Icon;

        static void Describe(Fields<AlbumCollectionsCardConfig>& fields);
    };

    struct AlbumCollectionsSetConfig
    {
        std::string SetId;
        Sprite Scene; // behind all of its cards
        Sprite Icon;
        std::vector<AlbumCollectionsCardConfig> CardConfigs;

        static void Describe(Fields<AlbumCollectionsSetConfig>& fields);
        // No picture for a card that has none.
        Sprite GetCardIcon(const std::string& cardId) const;
    };

    std::vector<AlbumCollectionsSetConfig> SetConfigs;

    static void Describe(Fields<AlbumCollectionsSetsConfig>& fields);
    // One that isn't there has no pictures.
    const AlbumCollectionsSetConfig& GetSetConfig(const std::string& setId) const;
    void ShowCard(AlbumCollectionsCardIconView& icon, const std::string& setId,
                  const AlbumCollectionsAlbumCardPayload& card) const;
};
}
