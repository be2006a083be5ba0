#pragma once

#include "config/targeting/config_payload.h"
#include "economy/goods/goods_payload.h"

namespace velmora
{
// What one place of a tournament wins.
struct TournamentsRewardsConfig
{
    int Rank = 0;
    std::string RewardSkinId; // the look of its chest; empty where there is none of its own
    GoodsPayloads Goods;

    bool IsCoinsOnly() const;
};

// A row of a tournament's rewards file. One without a place adds to the place before it.
struct TournamentsRewardsRawConfig : AConfigPayload
{
    std::optional<int> Rank;
    std::string RewardSkinId;
    GoodsPayloadPtr GoodsPayload;

    static void Describe(Columns<TournamentsRewardsRawConfig>& columns);
};

// A tournament that players can enter: a row of its table, with what the places win.
struct TournamentConfiguration : AConfigPayload
{
    std::string Name;
    int PlayersCount = 0;
    int CostCoins = 0;
    int CostTickets = 0;
    OrderedMap<int, int> Prizes; // coins by place
    std::string RewardsFile;     // without one, places win coins only
    std::string LevelConfigFile;
    std::string RankConfigFileID;
    bool FirstTimeTournament = false; // for who has never finished one
    std::vector<TournamentsRewardsConfig> TournamentRewards;

    static void Describe(Columns<TournamentConfiguration>& columns);
    // One that somebody has played and no table knows any more: what its card still tells.
    static std::shared_ptr<const TournamentConfiguration> OfPlayed(std::string name, std::string hash, int playersCount,
                                                                   std::vector<TournamentsRewardsConfig> rewards);

    int PrizePool() const;
    bool IsCoinsOnly() const { return RewardsFile.empty(); }
    // Its id, by which saved entries and boards know it: 32 hexadecimal letters. The number of players and the prizes
    // make it, so no two tournaments may have the same of both.
    const std::string& Hash() const;

private:
    mutable std::string _hash;
};

// The rewards file's rows and the coins of the table, as one reward a place, the best first.
std::vector<TournamentsRewardsConfig> GetOrderedRewardsConfig(const std::vector<TournamentsRewardsRawConfig>& rows,
                                                              const OrderedMap<int, int>& prizes);
// Null for a place that wins nothing.
const TournamentsRewardsConfig* FindReward(const std::vector<TournamentsRewardsConfig>& rewards, int place);
}
