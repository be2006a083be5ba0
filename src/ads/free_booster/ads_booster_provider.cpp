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

Task<BoosterAnswer> AdsBoosterProvider::TrySpendAsync(GridItemType booster, CancellationToken)
{
    auto result = co_await WatchAsync(booster);
    Tell("A booster for an ad", TrySpendAsyncResultProvided, booster, result == AdResult::Watched);
    if (result == AdResult::NotShown)
        co_return BoosterAnswer::Unavailable;
    co_return result == AdResult::Watched ? BoosterAnswer::Given : BoosterAnswer::Declined;
}

Task<AdResult> AdsBoosterProvider::WatchAsync(GridItemType booster)
{
    auto placement = TryParse(booster);
    auto offer = placement ? _analyzer.FindOffer(*placement) : std::nullopt;
    auto result = offer ? co_await _ads.WatchAdAsync(offer->Ad.AdFormat, *placement) : AdResult::NotShown;
    if (result == AdResult::Watched)
        _attempts.IncreaseAttemptCount(*placement);
    co_return result;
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
