#pragma once

#include "config/targeting/config_payload.h"
#include "economy/goods/goods_type.h"

namespace velmora
{
// An offer to somebody who is out of moves. It holds when all of its conditions do.
struct MoreMovesConfig : AConfigPayload
{
    ExpressionPtr LevelAttempt;
    ExpressionPtr LevelGoalLeft;    // in percent
    ExpressionPtr MoreMovesAttempt; // how often moves are bought in this level, this time included
    ExpressionPtr ECPMCost;         // what the ad brings a thousand times
    velmora::CostType CostType = CostType::Coins;
    int CostAmount = 0;
    int MoreMoveReward = 0;

    static void Describe(Columns<MoreMovesConfig>& columns);
};
}
