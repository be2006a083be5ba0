/*
 * Turns what the lives model tells into analytics events: refills and lives from ads become goods
 * earned, and a fall in the number becomes goods spent. Initialize subscribes the handlers, and
 * they share one helper for the fields that their reports have in common.
 */
#include "economy/lives/lives_analytics_reporter.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"

namespace velmora
{
namespace
{
// For lives that come, the number is the total afterwards. For a loss it is 1.
AnalyticsEventParametersBuilder LivesReport(int lives, GoodsChangeReason reason, GoodsChangeSubReason subReason)
{
    AnalyticsEventParametersBuilder report;
    report.AddOrSetParameter(ServerLogFields::Lives, lives);
    return SetGoodsChange(report, reason, subReason);
}
}

void LivesAnalyticsReporter::Initialize()
{
    _lives.LivesRefilled.Add(this, &LivesAnalyticsReporter::OnLivesRefilled);
    _lives.LivesRestoredFromAds.Add(this, &LivesAnalyticsReporter::OnLivesRestoredFromAds);
    _lives.UserLivesChanged.Add(this, &LivesAnalyticsReporter::OnUserLivesChanged);
}

void LivesAnalyticsReporter::OnLivesRefilled()
{
    auto report =
        LivesReport(_lives.UserLives(), GoodsChangeReason::CurrencyConvert, GoodsChangeSubReason::BuyLivesCoins);
    report.AddOrSetParameter(ServerLogFields::PriceCoins, _config.RefillPrice())
        .AddOrSetParameter(ServerLogFields::Currency, "soft");
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsEarned, std::move(report));
}

void LivesAnalyticsReporter::OnLivesRestoredFromAds(int amount)
{
    auto report = LivesReport(_lives.UserLives(), GoodsChangeReason::Bonus, GoodsChangeSubReason::RewardedAdWatched);
    // The amount is the one offered, which can be more than was gained: with 4 of 5 lives and an
    // amount of 2, the report has 5 lives and 2 rewarded.
    report.AddOrSetParameter(ServerLogFields::RewardedLives, amount);
    _sendAnalyticsController.TrackEvent(AnalyticsEvent::GoodsEarned, std::move(report));
}

void LivesAnalyticsReporter::OnUserLivesChanged(int lives, int before)
{
    // A rise is passed over here, because refills and ads have events of their own that follow
    // this one.
    if (before >= lives)
        _sendAnalyticsController.TrackEvent(
            AnalyticsEvent::GoodsSpent,
            LivesReport(1, GoodsChangeReason::LivesConsumed, GoodsChangeSubReason::LevelFailQuit));
}
}
