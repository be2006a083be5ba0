/*
 * Loads the pictures of sets and cards, and finds them by id. ShowCard joins both lookups: the
 * set's entry first, then the card's own picture within it, and hands them to the icon with the
 * card's type and name. A missing entry yields default sprites, so callers needn't check.
 */
#include "albums/cards/album_collections_sets_config.h"

#include "engine/base/log.h"

#include <algorithm>

namespace velmora
{
void AlbumCollectionsSetsConfig::AlbumCollectionsCardConfig::Describe(Fields<AlbumCollectionsCardConfig>& fields)
{
    fields("cardId", &AlbumCollectionsCardConfig::CardId)("icon", &AlbumCollectionsCardConfig::Icon);
}

void AlbumCollectionsSetsConfig::AlbumCollectionsSetConfig::Describe(Fields<AlbumCollectionsSetConfig>& fields)
{
    fields("setId", &AlbumCollectionsSetConfig::SetId)("scene", &AlbumCollectionsSetConfig::Scene);
    fields("icon", &AlbumCollectionsSetConfig::Icon)("cardConfigs", &AlbumCollectionsSetConfig::CardConfigs);
}

void AlbumCollectionsSetsConfig::Describe(Fields<AlbumCollectionsSetsConfig>& fields)
{
    fields("setConfigs", &AlbumCollectionsSetsConfig::SetConfigs);
}

Sprite AlbumCollectionsSetsConfig::AlbumCollectionsSetConfig::GetCardIcon(const std::string& cardId) const
{
    auto card = std::ranges::find(CardConfigs, cardId, &AlbumCollectionsCardConfig::CardId);
    return card == CardConfigs.end() ? Sprite() : card->Icon;
}

const AlbumCollectionsSetsConfig::AlbumCollectionsSetConfig&
AlbumCollectionsSetsConfig::GetSetConfig(const std::string& setId) const
{
    // Static, since a reference to it is returned and has to stay valid after the call.
    static const AlbumCollectionsSetConfig Unseen;
    // The first entry with the id wins; a later duplicate is never reached.
    auto set = std::ranges::find(SetConfigs, setId, &AlbumCollectionsSetConfig::SetId);
    if (set != SetConfigs.end())
        return *set;
    LogError("There are no pictures of a set of cards, setId={}", setId);
    return Unseen;
}

void AlbumCollectionsSetsConfig::ShowCard(AlbumCollectionsCardIconView& icon, const std::string& setId,
                                          const AlbumCollectionsAlbumCardPayload& card) const
{
    auto& set = GetSetConfig(setId);
    // For an unknown set both sprites are default ones, but the card still gets its type and name.
    icon.Init(card.Type, set.Scene, set.GetCardIcon(card.CardId), card.Name);
}
}
