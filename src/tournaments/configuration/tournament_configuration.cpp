/*
 * Describes the columns of the tournament tables, gives each tournament its id and total prize,
 * and joins two sources of rewards. Coins come from the tournament's own row and other goods from
 * its rewards file; GetOrderedRewardsConfig merges them into one list sorted by place, which
 * FindReward searches. The id is made from the number of players and the coin prizes, so changing
 * either in the table makes another tournament of it.
 */
#include "tournaments/configuration/tournament_configuration.h"

#include "economy/goods/goods_csv_parser.h"
#include "engine/outside/digest.h"
#include "foundation/values/balance.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Lowest byte first on every platform, so the id doesn't depend on the machine: 258 becomes the
// bytes 2, 1, 0, 0.
void AppendBytes(std::string& bytes, std::int32_t value)
{
    for (int shift = 0; shift < 32; shift += 8)
        bytes += static_cast<char>(static_cast<std::uint32_t>(value) >> shift);
}
}

// A place with coins in two entries doesn't count, so OfPlayed can take the front one as the whole
// reward.
bool TournamentsRewardsConfig::IsCoinsOnly() const
{
    return Goods.size() == 1 && Goods.front()->GoodsType() == GoodsType::Coins;
}

void TournamentsRewardsRawConfig::Describe(Columns<TournamentsRewardsRawConfig>& columns)
{
    columns.Required("rank", &TournamentsRewardsRawConfig::Rank)
        .Required("reward_skin", &TournamentsRewardsRawConfig::RewardSkinId)
        .Combined({"reward_type", "reward_amount", "reward_grid_item_type"}, &TournamentsRewardsRawConfig::GoodsPayload,
                  &GoodsCSVParser::ParseReward)
        .Of<AConfigPayload>();
}

void TournamentConfiguration::Describe(Columns<TournamentConfiguration>& columns)
{
    columns.Required("name", &TournamentConfiguration::Name)
        .Required("players_count", &TournamentConfiguration::PlayersCount)
        .Required("cost_coins", &TournamentConfiguration::CostCoins)
        .Required("cost_tickets", &TournamentConfiguration::CostTickets)
        .Map("prize", &TournamentConfiguration::Prizes)
        .Optional("rewards_file", &TournamentConfiguration::RewardsFile)
        .Required("level_config_file", &TournamentConfiguration::LevelConfigFile)
        .Required("rank_config_file_id", &TournamentConfiguration::RankConfigFileID)
        .Required("first_time_tournament", &TournamentConfiguration::FirstTimeTournament)
        .Of<AConfigPayload>();
}

std::shared_ptr<const TournamentConfiguration>
TournamentConfiguration::OfPlayed(std::string name, std::string hash, int playersCount,
                                  std::vector<TournamentsRewardsConfig> rewards)
{
    auto played = std::make_shared<TournamentConfiguration>();
    played->Name = std::move(name);
    played->PlayersCount = playersCount;
    // Hash() returns this as it is, and doesn't make a new one from the prizes.
    played->_hash = std::move(hash);
    // With coins alone, the prizes are rebuilt and the file's name stays empty. Otherwise the name
    // only has to be filled, so that IsCoinsOnly() is false. No rewards at all count as coins
    // only.
    if (std::ranges::all_of(rewards, &TournamentsRewardsConfig::IsCoinsOnly))
        for (auto& reward : rewards)
            played->Prizes[reward.Rank] = reward.Goods.front()->Amount();
    else
        played->RewardsFile = "as it was";
    played->TournamentRewards = std::move(rewards);
    return played;
}

int TournamentConfiguration::PrizePool() const
{
    // Added up in 64 bits, so that large prizes don't overflow before AsBalance.
    std::int64_t sum = 0;
    for (auto& [place, coins] : Prizes)
        sum += coins;
    return AsBalance(sum);
}

const std::string& TournamentConfiguration::Hash() const
{
    // Made once and kept, so the players and prizes must be set before the first call.
    if (!_hash.empty())
        return _hash;
    std::string bytes;
    AppendBytes(bytes, PlayersCount);
    // Only the coins go in, in the map's order, without their places. 5 players with prizes of
    // 100, 50 and 0 give 12 bytes.
    for (auto& [place, coins] : Prizes)
        if (coins > 0)
            AppendBytes(bytes, coins);
    return _hash = Md5(bytes);
}

std::vector<TournamentsRewardsConfig> GetOrderedRewardsConfig(const std::vector<TournamentsRewardsRawConfig>& rows,
                                                              const OrderedMap<int, int>& prizes)
{
    std::vector<TournamentsRewardsConfig> rewards;
    // Rows 1, none, 2 give place 1 two goods and place 2 one. A row is compared with the last
    // reward only, so the rows of a place must stand together. Rows without a place before the
    // first reward are dropped.
    for (auto& row : rows)
        if (row.Rank && (rewards.empty() || *row.Rank != rewards.back().Rank))
            rewards.push_back({*row.Rank, row.RewardSkinId, {row.GoodsPayload}});
        else if (!rewards.empty())
            rewards.back().Goods.push_back(row.GoodsPayload);
    for (auto& [place, coins] : prizes)
    {
        if (coins < 1)
            continue;
        auto reward = std::ranges::find(rewards, place, &TournamentsRewardsConfig::Rank);
        // Inserting may move the whole vector, so the iterator is taken anew.
        if (reward == rewards.end())
            reward = rewards.insert(reward, {place, "", {}});
        reward->Goods.push_back(std::make_shared<BaseGoodsPayload>(GoodsType::Coins, coins));
    }
    // Places with coins only were added at the end: 1, 3 from the file and 2 from the table become
    // 1, 2, 3.
    std::ranges::stable_sort(rewards, {}, &TournamentsRewardsConfig::Rank);
    return rewards;
}

const TournamentsRewardsConfig* FindReward(const std::vector<TournamentsRewardsConfig>& rewards, int place)
{
    auto reward = std::ranges::find(rewards, place, &TournamentsRewardsConfig::Rank);
    // Points into the caller's list, and holds only as long as that isn't changed.
    return reward == rewards.end() ? nullptr : &*reward;
}
}
