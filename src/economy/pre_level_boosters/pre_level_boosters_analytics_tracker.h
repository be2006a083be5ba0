/*
 * Listens to the booster inventory and turns each tutorial gift into a single analytics event. The
 * inventory raises its event after it has saved the new counts, and not for an empty gift, so a
 * report has at least one booster in it.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "economy/goods/goods_report.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"

namespace velmora
{
// Reports the boosters that a tutorial gives.
class PreLevelBoostersAnalyticsTracker : public IInitializable
{
public:
    PreLevelBoostersAnalyticsTracker(PreLevelBoostersInventoryModel& inventory,
                                     ISendAnalyticsController& sendAnalyticsController)
        : _inventory(inventory)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override
    {
        // Gifts received before this call aren't reported.
        _inventory.TutorialRewardsReceived.Add(this, &PreLevelBoostersAnalyticsTracker::OnTutorialRewardsReceived);
    }

private:
    void OnTutorialRewardsReceived(const std::vector<PreLevelBoosterReward>& rewards)
    {
        AnalyticsEventParametersBuilder report;
        SetGoodsChange(report, GoodsChangeReason::Bonus, GoodsChangeSubReason::Tutorial);
        // All boosters go into the same report: a gift of two kinds is one event with both, not
        // two events.
        for (auto& [booster, amount] : rewards)
            SetPreLevelBooster(report, booster, amount);
        _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsEarned, std::move(report));
    }

    PreLevelBoostersInventoryModel& _inventory;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
