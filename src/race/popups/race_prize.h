#pragma once

#include "account/user_model.h"
#include "economy/goods/goods_service.h"
#include "economy/rewards/reward_row.h"
#include "race/model/race_event_model.h"

namespace velmora
{
// What the player's place wins. Taking it ends the race, in one saved step: nobody gets it twice, or loses it.
class RacePrize
{
public:
    RacePrize(RaceEventModel& race, GoodsService& goods, IUserModel& user,
              const ITasksProgressionRewardItemViewProvider& pictures,
              ITasksProgressionCheckpointReachedPopupTargetsProvider& targets)
        : _race(race)
        , _goods(goods)
        , _user(user)
        , _pictures(pictures)
        , _targets(targets)
    {
    }

    // None for the places behind, and while no race is joined.
    GoodsPayloads Goods() const;
    void Collect();
    void ShowIn(RewardRow& row) const;
    // They are the player's at once; the coins count when they arrive.
    Task<> CollectFromAsync(Ref<RewardRow> row);

private:
    RaceEventModel& _race;
    GoodsService& _goods;
    IUserModel& _user;
    const ITasksProgressionRewardItemViewProvider& _pictures;
    ITasksProgressionCheckpointReachedPopupTargetsProvider& _targets;
};
}
