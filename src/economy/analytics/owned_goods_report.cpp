/*
 * Copies what the player owns at the moment of the call out of the models and into the parameters
 * of an analytics event. Each method reads one model and fills its own fields, so they work in
 * whatever order and combination a caller picks.
 */
#include "economy/analytics/owned_goods_report.h"

#include "engine/text/numbers.h"
#include "foundation/time/date_time_provider.h"

#include <algorithm>

namespace velmora
{
void OwnedGoodsReport::SetBoosters(AnalyticsEventParametersBuilder& parameters) const
{
    parameters.SetUserColorBoosters(_inventory.GetAmount(GridItemType::MultiColorBooster))
        .SetUserLineBoosters(_inventory.GetAmount(GridItemType::LineBlastBooster))
        .SetUserColumnBoosters(_inventory.GetAmount(GridItemType::ColumnBlastBooster));
}

void OwnedGoodsReport::SetPreLevelBoosters(AnalyticsEventParametersBuilder& parameters) const
{
    parameters.SetUserExtraSwap(_preLevelBoosters.GetBoosterCount(PreLevelBooster::ExtraSwap))
        .SetUserSuperCharge(_preLevelBoosters.GetBoosterCount(PreLevelBooster::SuperCharge))
        .SetUserBagOfBlasts(_preLevelBoosters.GetBoosterCount(PreLevelBooster::BagOfBlasts));
}

void OwnedGoodsReport::SetLives(AnalyticsEventParametersBuilder& parameters) const
{
    auto end = _lives.LivesUnlimitedTillTime();
    // Without an end there are 0 seconds left. An end that has passed gives a negative number,
    // which the next statement raises to 0: -12.4 rounds to -12 and is reported as 0, while 90.6
    // is reported as 91.
    double secondsLeft = end ? (*end - DateTimeProvider::Instance->Now()).TotalSeconds() : 0;
    parameters.SetUserLives(_lives.UserLives())
        .SetUserUnlimitedLives(static_cast<int>(std::max(0.0, RoundToEven(secondsLeft))));
}

void OwnedGoodsReport::SetTickets(AnalyticsEventParametersBuilder& parameters) const
{
    parameters.AddOrSetParameter(ServerLogFields::UserTournamentTickets, _tickets.UserTickets());
}
}
