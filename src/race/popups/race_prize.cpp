/*
 * Works out the goods won by the player's rank and hands them over while ending the race; Collect
 * does both, and CollectFromAsync adds the flight of the rewards.
 */
#include "race/popups/race_prize.h"

#include "economy/rewards/give_before_flight.h"

namespace velmora
{
GoodsPayloads RacePrize::Goods() const
{
    if (!_race.IsJoinedRaceEvent())
        return {};
    return _goods.OnlyGivable(_race.LastJoinedEventConfig().GoodsOf(_race.UserRank()), "A race's prize");
}

void RacePrize::Collect()
{
    // Read before FinishEvent, as Goods depends on the race still being joined.
    auto goods = Goods();
    // Before the goods, which are saved as they are given.
    Tell("A race ends", [this] { _race.FinishEvent(); });
    if (!goods.empty())
        _goods.AddGoods(goods, GoodsChangeReason::Bonus, GoodsChangeSubReason::CollectRaceRewards);
}

void RacePrize::ShowIn(RewardRow& row) const
{
    row.ShowRewards(TaskProgressionGoodsPayload::Convert(Goods()), _pictures);
}

Task<> RacePrize::CollectFromAsync(Ref<RewardRow> row)
{
    // Held until the row has hidden its rewards.
    auto flying = GiveBeforeFlight(_user, "A race's prize is given", [this] { Collect(); });
    co_await row->HideRewardsAsync(_targets);
}
}
