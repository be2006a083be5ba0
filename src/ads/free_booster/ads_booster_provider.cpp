#include "ads/free_booster/ads_booster_provider.h"

#include "economy/goods/goods_report.h"

namespace velmora
{
std::optional<AdPlacement> AdsBoosterProvider::TryParse(GridItemType booster)
{
    return EnumValue<AdPlacement>(fmt::format("InventoryPanel{}", EnumName(booster)));
}

bool AdsBoosterProvider::AreBoosterRewardConfigsExists(GridItemType booster) const
{
    auto placement = TryParse(booster);
    return placement && !_rewards.Where(*placement, 0).empty();
}

Task<bool> AdsBoosterProvider::TrySpendAsync(GridItemType booster, CancellationToken)
{
    bool isWatched = co_await WatchAsync(booster);
    Tell("A booster for an ad", TrySpendAsyncResultProvided, booster, isWatched);
    co_return isWatched;
}

Task<bool> AdsBoosterProvider::WatchAsync(GridItemType booster)
{
    auto placement = TryParse(booster);
    auto offer = placement ? _analyzer.FindOffer(*placement) : std::nullopt;
    if (!offer || !co_await _ads.ShowAdAsync(offer->Ad.AdFormat, *placement))
        co_return false;
    _attempts.IncreaseAttemptCount(*placement);
    co_return true;
}

void AdsBoosterAnalyticsTracker::OnResultProvided(GridItemType booster, bool isWatched)
{
    if (!isWatched)
        return;
    AnalyticsEventParametersBuilder builder;
    builder.SetReason(GoodsChangeReason::AdWatched).SetSubReason(ConsumeItemOrigin::InventoryPanelAdFreeBooster);
    _analytics.TrackEvent(AnalyticsEvent::GoodsEarned, SetBooster(builder, booster, 1));
}
}
