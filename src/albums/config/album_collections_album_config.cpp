/*
 * Maps the columns of the album tables to fields, and builds the album from its flat rows. Each
 * row is a card; a row with a set id also begins a new set, to which the following cards belong.
 * The lookups go through the sets and rewards in table order and answer null if nothing matches,
 * which callers have to check.
 */
#include "albums/config/album_collections_album_config.h"

#include "albums/config/album_collections_event_config.h"
#include "economy/goods/goods_csv_parser.h"

#include <algorithm>

namespace velmora
{
void AlbumCollectionsEventRawConfig::Describe(Columns<AlbumCollectionsEventRawConfig>& columns)
{
    columns.Required("album_file", &AlbumCollectionsEventRawConfig::AlbumFile)
        .Required("rewards_file", &AlbumCollectionsEventRawConfig::RewardsFile)
        .Required("cards_packs_configuration_file", &AlbumCollectionsEventRawConfig::CardsPacksConfigurationFile)
        .Of<EventRawConfig>();
}

// The album and the set are optional, as only the row where they begin has to name them. The
// constructor below carries them on to the next rows.
void AlbumCollectionsAlbumRawConfig::Describe(Columns<AlbumCollectionsAlbumRawConfig>& columns)
{
    columns.Optional("name", &AlbumCollectionsAlbumRawConfig::AlbumName)
        .Optional("set_id", &AlbumCollectionsAlbumRawConfig::SetID)
        .Optional("set_name", &AlbumCollectionsAlbumRawConfig::SetName)
        .Required("card_type", &AlbumCollectionsAlbumRawConfig::CardType)
        .Required("card_name", &AlbumCollectionsAlbumRawConfig::CardName)
        .Of<AConfigPayload>();
}

void AlbumCollectionsRewardRawConfig::Describe(Columns<AlbumCollectionsRewardRawConfig>& columns)
{
    // Three columns make up one reward, so they are parsed together.
    columns.Optional("set_id", &AlbumCollectionsRewardRawConfig::SetID)
        .Combined({"reward_type", "reward_amount", "reward_grid_item_type"},
                  &AlbumCollectionsRewardRawConfig::GoodsPayload, &GoodsCSVParser::ParseReward)
        .Of<AConfigPayload>();
}

void AlbumCollectionsCardsPackConfig::Describe(Columns<AlbumCollectionsCardsPackConfig>& columns)
{
    columns.Required("cards_pack_type", &AlbumCollectionsCardsPackConfig::CardsPackType)
        .Required("cards_amount", &AlbumCollectionsCardsPackConfig::CardsAmount)
        .Map("card_type", &AlbumCollectionsCardsPackConfig::CardTypesProbabilities)
        .Of<AConfigPayload>();
}

// Card ids are row numbers from 0. With rows "set a", blank, "set b", set a gets cards 0 and 1,
// and set b gets card 2. Players' collections are stored by these ids, so inserting or moving a
// row makes saved ids mean other cards.
AlbumCollectionsAlbumConfig::AlbumCollectionsAlbumConfig(const std::vector<AlbumCollectionsAlbumRawConfig>& rows)
{
    int cards = 0;
    for (auto& row : rows)
    {
        if (!row.AlbumName.empty())
            AlbumName = row.AlbumName;
        // The set's name is read only from a row that has a set id; on others it is ignored.
        if (!row.SetID.empty())
            Sets.push_back({row.SetID, row.SetName, {}});
        // A card before the first set belongs to none, and yet the others keep their numbers.
        auto cardId = std::to_string(cards++);
        if (!Sets.empty())
            Sets.back().Cards.push_back({cardId, row.CardType, row.CardName});
    }
}

// The pointer leads into Sets, so it is valid only as long as this config lives and its sets don't
// change.
const AlbumCollectionsAlbumSetPayload* AlbumCollectionsAlbumConfig::FindSet(const std::string& setId) const
{
    auto set = std::ranges::find(Sets, setId, &AlbumCollectionsAlbumSetPayload::ID);
    return set == Sets.end() ? nullptr : &*set;
}

// Searches every set in turn, as the card's id doesn't tell its set.
const AlbumCollectionsAlbumSetPayload* AlbumCollectionsAlbumConfig::FindSetOfCard(const std::string& cardId) const
{
    for (auto& set : Sets)
        if (std::ranges::count(set.Cards, cardId, &AlbumCollectionsAlbumCardPayload::CardId))
            return &set;
    return nullptr;
}

// Takes the first row with this id, and of its goods only the first. The album's own reward is
// found here too, under AlbumId instead of a set's id.
GoodsPayloadPtr AlbumCollectionsRewardsConfig::FindReward(const std::string& setId) const
{
    auto row = std::ranges::find(Rewards, setId, &AlbumCollectionsRewardRawConfig::SetID);
    return row == Rewards.end() ? nullptr : row->Goods.front();
}
}
