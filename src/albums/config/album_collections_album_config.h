#pragma once

#include "config/targeting/config_payload.h"
#include "economy/goods/goods_payload.h"
#include "engine/base/ordered_map.h"

#include <string>
#include <vector>

namespace velmora
{
// How rare a card is. The numbers put them in order.
enum class AlbumCollectionsCardType : std::int32_t
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Diamond = 4,
    Legendary = 5
};

// A row of an album's table is a card. One with a "set_id" begins a new set.
struct AlbumCollectionsAlbumRawConfig : AConfigPayload
{
    std::string AlbumName;
    std::string SetID;
    std::string SetName;
    AlbumCollectionsCardType CardType = AlbumCollectionsCardType::None;
    std::string CardName;

    static void Describe(Columns<AlbumCollectionsAlbumRawConfig>& columns);
};

struct AlbumCollectionsAlbumCardPayload
{
    std::string CardId; // its place in the whole album: "0"
    AlbumCollectionsCardType Type = AlbumCollectionsCardType::None;
    std::string Name;
};

struct AlbumCollectionsAlbumSetPayload
{
    std::string ID;
    std::string Name;
    std::vector<AlbumCollectionsAlbumCardPayload> Cards;
};

struct AlbumCollectionsAlbumConfig
{
    std::string AlbumName;
    std::vector<AlbumCollectionsAlbumSetPayload> Sets;

    explicit AlbumCollectionsAlbumConfig(const std::vector<AlbumCollectionsAlbumRawConfig>& rows = {});
    // Null when there is none.
    const AlbumCollectionsAlbumSetPayload* FindSet(const std::string& setId) const;
    const AlbumCollectionsAlbumSetPayload* FindSetOfCard(const std::string& cardId) const;
};

// What a finished set brings.
struct AlbumCollectionsRewardRawConfig : AConfigPayload
{
    std::string SetID;
    GoodsPayloadPtr GoodsPayload;
    GoodsPayloads Goods; // of all rows of the set

    static void Describe(Columns<AlbumCollectionsRewardRawConfig>& columns);
};

struct AlbumCollectionsRewardsConfig
{
    static constexpr auto AlbumId = "Album"; // the row for the whole album

    std::vector<AlbumCollectionsRewardRawConfig> Rewards; // one a set

    // The first one; null when nothing was set down for it.
    GoodsPayloadPtr FindReward(const std::string& setId) const;
};

// What is in a pack: so many cards, each as rare as the weights of "card_type:Gold" and its like say.
struct AlbumCollectionsCardsPackConfig : AConfigPayload
{
    AlbumCollectionsCardsPackType CardsPackType = AlbumCollectionsCardsPackType::None;
    int CardsAmount = 0;
    OrderedMap<AlbumCollectionsCardType, int> CardTypesProbabilities;

    static void Describe(Columns<AlbumCollectionsCardsPackConfig>& columns);
};
}
