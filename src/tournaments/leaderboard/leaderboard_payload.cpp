/*
 * Turns a tournament's board into JSON and back, and works out the player's score and a report id
 * from it. Reading and writing use the same field names, so a field added to one has to be added
 * to the other.
 */
#include "tournaments/leaderboard/leaderboard_payload.h"

#include "economy/goods/goods_json.h"

#include <fmt/format.h>

#include <algorithm>

namespace velmora
{
namespace
{
TournamentsRewardsConfig ReadPlaceReward(const Json& json)
{
    // The skin id falls back to an empty string, which stands for a reward without one.
    return {json.Get<int>("Rank"), json.Get<std::string>("RewardSkinId", ""), GoodsJson::ReadAll(json["Goods"])};
}

Json WritePlaceReward(const TournamentsRewardsConfig& reward)
{
    // An empty skin id is written as a null value, not as empty text.
    return Json::Object({{"Rank", reward.Rank},
                         {"RewardSkinId", reward.RewardSkinId.empty() ? Json() : Json(reward.RewardSkinId)},
                         {"Goods", GoodsJson::Write(reward.Goods)}});
}
}

int LeaderboardPayload::PlayerScore() const
{
    // The row is found by its place, so rivals with an equal score don't matter. A place that no
    // row has, such as the initial 0 when rows count from 1, gives 0 points.
    auto player = std::ranges::find(Results, PlayerPlace, &PlayerResult::Place);
    return player == Results.end() ? 0 : player->Score;
}

std::string LeaderboardPayload::AnalyticsId() const
{
    // The start in ticks tells two runs of one tournament apart: a board named Cup that began at
    // tick 500 gives "Cup;500".
    return fmt::format("{};{}", Name, StartTime.Ticks());
}

void FromJson(const Json& json, LeaderboardPayload& board)
{
    board.Name = json.Get<std::string>("Name");
    board.TournamentHash = json.Get<std::string>("TournamentHash");
    board.Guid = json.Get<Guid>("Guid");
    board.PlayerPlace = json.Get<int>("PlayerPlace");
    // Rows and rewards are appended, so the board passed in has to be fresh; reading into a filled
    // one would add to what it holds.
    for (auto& row : json["Results"].Items())
        board.Results.push_back({row.Get<int>("Place"), row.Get<std::string>("Name"), row.Get<std::string>("IconGuid"),
                                 row.Get<int>("Score")});
    board.StartTime = json.Get<DateTime>("StartTime");
    for (auto& reward : json["TournamentRewards"].Items())
        board.TournamentRewards.push_back(ReadPlaceReward(reward));
}

Json ToJson(const LeaderboardPayload& board)
{
    Json results = Json::Array();
    for (auto& row : board.Results)
        results.Add(
            Json::Object({{"Place", row.Place}, {"Name", row.Name}, {"IconGuid", row.IconGuid}, {"Score", row.Score}}));
    Json rewards = Json::Array();
    for (auto& reward : board.TournamentRewards)
        rewards.Add(WritePlaceReward(reward));
    return Json::Object({{"Name", board.Name},
                         {"TournamentHash", board.TournamentHash},
                         {"Guid", ToJson(board.Guid)},
                         {"PlayerPlace", board.PlayerPlace},
                         {"Results", std::move(results)},
                         {"StartTime", ToJson(board.StartTime)},
                         {"TournamentRewards", std::move(rewards)}});
}
}
