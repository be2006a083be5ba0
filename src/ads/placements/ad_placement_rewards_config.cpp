/*
 * Chooses what a watched ad is worth at a placement. Where filters a copy of the table by
 * placement, availability and the ad's revenue, and FirstOrDefault takes the first row left, so
 * the order of rows settles any overlap.
 */
#include "ads/placements/ad_placement_rewards_config.h"

#include "foundation/random/numbers.h"

namespace velmora
{
void AdPlacementRewardsConfig::Describe(Columns<AdPlacementRewardsConfig>& columns)
{
    columns.Required("ad_placement", &AdPlacementRewardsConfig::AdPlacement)
        .Required("attempts_per_day", &AdPlacementRewardsConfig::AttemptsPerDay)
        .Required("reward_amount", &AdPlacementRewardsConfig::RewardAmount)
        .Required("ecpm_cost", &AdPlacementRewardsConfig::ECPMCost)
        .Of<AConfigPayload>();
}

std::vector<AdPlacementRewardsConfig> AdPlacementRewardsConfigService::Where(AdPlacement adPlacement,
                                                                             double revenue) const
{
    auto rows = _configurations;
    std::erase_if(rows,
                  [&](auto& row)
                  {
                      // Revenue is for one view but the expression is for a thousand, hence the
                      // conversion: 0.005 a view is an eCPM of 5. A row without an expression
                      // holds for any revenue.
                      return row.AdPlacement != adPlacement || !_validator.IsAvailable(row) ||
                             (row.ECPMCost && !row.ECPMCost->Match(MathUtils::ToEcpm(revenue)));
                  });
    return rows;
}

std::optional<AdPlacementRewardsConfig> AdPlacementRewardsConfigService::FirstOrDefault(AdPlacement adPlacement,
                                                                                        double revenue) const
{
    auto rows = Where(adPlacement, revenue);
    return rows.empty() ? std::nullopt : std::optional(rows.front());
}
}
