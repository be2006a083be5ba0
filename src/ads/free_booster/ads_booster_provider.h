#pragma once

#include "ads/placements/rechargeable_ads_availability_analyzer.h"
#include "ads/providers/ads_provider.h"
#include "economy/inventory/i_booster_provider.h"

namespace velmora
{
// A booster for an ad, for who has none left in a level.
class AdsBoosterProvider : public IBoosterProvider
{
public:
    AdsBoosterProvider(const AdsProvider& ads, const AdPlacementRewardsConfigService& rewards,
                       const RechargeableAdsAvailabilityAnalyzer& analyzer, AdsRechargeableRewardsModel& attempts)
        : _ads(ads)
        , _rewards(rewards)
        , _analyzer(analyzer)
        , _attempts(attempts)
    {
    }

    Event<GridItemType, bool> TrySpendAsyncResultProvided; // whether the ad was watched

    BoosterSource Source() const override { return BoosterSource::Ad; }
    ConsumeItemOrigin Origin() const override { return ConsumeItemOrigin::InventoryPanelAdFreeBooster; }
    // Also when there is no ad just now.
    bool ConditionFullFilled(GridItemType booster) const override { return AreBoosterRewardConfigsExists(booster); }
    Task<BoosterAnswer> TrySpendAsync(GridItemType booster, CancellationToken token) override;

    bool AreBoosterRewardConfigsExists(GridItemType booster) const;
    // "InventoryPanel" and the booster's name.
    static std::optional<AdPlacement> TryParse(GridItemType booster);

private:
    Task<AdResult> WatchAsync(GridItemType booster);

    const AdsProvider& _ads;
    const AdPlacementRewardsConfigService& _rewards;
    const RechargeableAdsAvailabilityAnalyzer& _analyzer;
    AdsRechargeableRewardsModel& _attempts;
};

class AdsBoosterAnalyticsTracker : public IInitializable
{
public:
    AdsBoosterAnalyticsTracker(AdsBoosterProvider& provider, ISendAnalyticsController& analytics)
        : _provider(provider)
        , _analytics(analytics)
    {
    }
    void Initialize() override
    {
        _provider.TrySpendAsyncResultProvided.Add(this, &AdsBoosterAnalyticsTracker::OnResultProvided);
    }

private:
    void OnResultProvided(GridItemType booster, bool isWatched);

    AdsBoosterProvider& _provider;
    ISendAnalyticsController& _analytics;
};
}
