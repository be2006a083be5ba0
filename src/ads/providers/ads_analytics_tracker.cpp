/*
 * Turns a provider's events into analytics events, from the request for an ad through its display
 * to its revenue. The builder functions write the fields of ads and errors, and the tracker adds
 * attempts and timings that it looks up in the loading model by ad unit. Some state spans calls:
 * the display's start time, the response count in the loading model, and the flag for an earned
 * reward. Displayed and RequirementsCompleted must therefore come before the Hidden event of the
 * same ad.
 */
#include "ads/providers/ads_analytics_tracker.h"

#include "foundation/time/date_time_provider.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
// Reports carry names rather than numbers, so renaming an enum value changes what is sent, while
// renumbering it does not.
std::string InReports(IsEnum auto value)
{
    return CamelCaseToUnderscore(EnumName(value));
}

// An unknown time becomes an empty value, so callers can pass the field on without a branch.
AnalyticsValue TicksOrNothing(const std::optional<DateTime>& time)
{
    return time ? AnalyticsValue(time->Ticks()) : AnalyticsValue();
}
}

// ---- Fields

AnalyticsEventParametersBuilder& AdsAnalyticsEventBuilder::BuildAdsFields(Builder& builder, const AdInfo& ad,
                                                                          AdStatus status)
{
    // The status comes from the caller, as AdInfo holds none.
    return builder.AddOrSetParameter(ServerLogFields::AdUnitId, ad.AdUnitIdentifier)
        .AddOrSetParameter(ServerLogFields::AdFormat, InReports(ad.AdFormat))
        .AddOrSetParameter(ServerLogFields::Placement, InReports(ad.Placement))
        .AddOrSetParameter(ServerLogFields::NetworkName, ad.NetworkName)
        .AddOrSetParameter(ServerLogFields::NetworkPlacement, ad.NetworkPlacement)
        .AddOrSetParameter(ServerLogFields::AdRevenue, ad.Revenue)
        .AddOrSetParameter(ServerLogFields::AdRevenuePrecision, ad.RevenuePrecision)
        .AddOrSetParameter(ServerLogFields::Currency, ad.Currency)
        .AddOrSetParameter(ServerLogFields::AdPlatform, ad.AdPlatform)
        .AddOrSetParameter(ServerLogFields::CreativeId, ad.CreativeIdentifier)
        .AddOrSetParameter(ServerLogFields::AdStatus, InReports(status));
}

// Nobody knows yet where it will be shown.
AnalyticsEventParametersBuilder& AdsAnalyticsEventBuilder::BuildAdsLoadedFields(Builder& builder, const AdInfo& ad,
                                                                                AdStatus status)
{
    // Collected in a separate builder, so that only this ad's placement is dropped and whatever
    // the caller's builder already holds stays.
    Builder all;
    for (auto& [key, value] : BuildAdsFields(all, ad, status).Parameters())
        if (key != ServerLogFields::Placement)
            builder.AddOrSetParameter(key, value);
    return builder;
}

AnalyticsEventParametersBuilder& AdsAnalyticsEventBuilder::BuildMinimalAdsFields(Builder& builder, const AdInfo& ad,
                                                                                 AdStatus status)
{
    // A subset of BuildAdsFields under the same keys, without the network, revenue and creative.
    return builder.AddOrSetParameter(ServerLogFields::AdUnitId, ad.AdUnitIdentifier)
        .AddOrSetParameter(ServerLogFields::AdFormat, InReports(ad.AdFormat))
        .AddOrSetParameter(ServerLogFields::Placement, InReports(ad.Placement))
        .AddOrSetParameter(ServerLogFields::AdStatus, InReports(status));
}

// Adds an error to what the builder holds. After BuildAdsFields, as in OnDisplayFailed, the ad
// unit and format are set a second time, now from the error. The network's code and message share
// one field: 3 and "No fill" give "Code: '3', Message: 'No fill'".
AnalyticsEventParametersBuilder& AdsAnalyticsEventBuilder::Envelop(Builder& builder, const AdErrorInfo& error)
{
    return builder.SetErrorType(error.ErrorCode)
        .SetErrorMessage(error.Message)
        .AddOrSetParameter(
            ServerLogFields::NetworkMessage,
            fmt::format("Code: '{}', Message: '{}'", error.MediatedNetworkErrorCode, error.MediatedNetworkErrorMessage))
        .AddOrSetParameter(ServerLogFields::AdLoadFailureInfo, error.AdLoadFailureInfo)
        .AddOrSetParameter(ServerLogFields::AdUnitId, error.AdUnitIdentifier)
        .AddOrSetParameter(ServerLogFields::AdFormat, InReports(error.AdFormat))
        .AddOrSetParameter(ServerLogFields::Latency, error.LatencyMilliseconds);
}

// ---- Events

void AdsAnalyticsTracker::Initialize()
{
    _adsProvider.Loading.Add(this, &AdsAnalyticsTracker::OnLoading);
    _adsProvider.Loaded.Add(this, &AdsAnalyticsTracker::OnLoaded);
    _adsProvider.LoadFailed.Add(this, &AdsAnalyticsTracker::OnLoadFailed);
    _adsProvider.Displayed.Add(this, &AdsAnalyticsTracker::OnDisplayed);
    _adsProvider.DisplayFailed.Add(this, &AdsAnalyticsTracker::OnDisplayFailed);
    // OnHidden is virtual, so this subscription also reaches the override in the rewarded tracker.
    _adsProvider.Hidden.Add(this, &AdsAnalyticsTracker::OnHidden);
    _adsProvider.RevenuePaid.Add(this, &AdsAnalyticsTracker::OnRevenuePaid);
}

void AdsAnalyticsTracker::OnLoading(const std::string& adUnitId)
{
    // Null for a unit the loading model doesn't know; the event still goes out, with an empty
    // attempt and start. The format is asked of the provider because this event brings only the
    // unit's id.
    auto* status = _adsLoadingModel.FindStatus(adUnitId);
    _analyticsController.TrackEvent(
        AnalyticsEvent::AdLoading,
        Builder()
            .AddOrSetParameter(ServerLogFields::AdUnitId, adUnitId)
            .AddOrSetParameter(ServerLogFields::AdFormat, InReports(_adsProvider.AdFormat()))
            .AddOrSetParameter(ServerLogFields::CurrentAttempt,
                               status ? AnalyticsValue(status->RequestAttempt) : AnalyticsValue())
            .AddOrSetParameter(ServerLogFields::StartedAt, TicksOrNothing(status ? status->StartedAt : std::nullopt)));
}

// Adds the attempt and timing of a load to the report, then counts the response in the shared
// loading model. Successes and failures both pass through here, so they share one count.
void AdsAnalyticsTracker::CountResponse(Builder& builder, const std::string& adUnitId)
{
    auto* status = _adsLoadingModel.FindStatus(adUnitId);
    // For an unknown unit these fields are left out and nothing is counted, whereas OnLoading
    // sends them empty.
    if (!status)
        return;
    auto duration = status->LoadingDuration();
    // The duration is sent in milliseconds, so 2.5 seconds become 2500; without a duration the
    // value is empty.
    builder.AddOrSetParameter(ServerLogFields::CurrentAttempt, status->RequestAttempt)
        .AddOrSetParameter(ServerLogFields::ResponseCount, status->ResponseCount)
        .AddOrSetParameter(ServerLogFields::StartedAt, TicksOrNothing(status->StartedAt))
        .AddOrSetParameter(ServerLogFields::Duration,
                           duration ? AnalyticsValue(duration->TotalSeconds() * 1000) : AnalyticsValue());
    // Raised after the field is written, so the number sent leaves this response out: with 2
    // earlier ones, 2 is sent and the model then holds 3.
    status->ResponseCount++;
}

void AdsAnalyticsTracker::OnLoaded(const AdInfo& ad)
{
    Builder builder;
    // Latency is the figure that came with the ad, while the duration added next comes from the
    // loading model, so the two may differ.
    AdsAnalyticsEventBuilder::BuildAdsLoadedFields(builder, ad, AdStatus::Success)
        .AddOrSetParameter(ServerLogFields::Latency, ad.LatencyMilliseconds);
    CountResponse(builder, ad.AdUnitIdentifier);
    _analyticsController.TrackEvent(AnalyticsEvent::AdLoaded, builder);
}

void AdsAnalyticsTracker::OnLoadFailed(const AdErrorInfo& error)
{
    Builder builder;
    // Failures go out as AdLoaded too, and this status tells them from successes. It is set here
    // because Envelop writes none.
    builder.AddOrSetParameter(ServerLogFields::AdStatus, InReports(AdStatus::Fail));
    CountResponse(builder, error.AdUnitIdentifier);
    _analyticsController.TrackEvent(AnalyticsEvent::AdLoaded, AdsAnalyticsEventBuilder::Envelop(builder, error));
}

void AdsAnalyticsTracker::OnDisplayed(const AdInfo& ad)
{
    // One start time serves the whole tracker, so displays from one provider must not overlap.
    _displayStartTime = DateTimeProvider::Instance->Now();
    Builder builder;
    _analyticsController.TrackEvent(AnalyticsEvent::AdDisplayStart,
                                    AdsAnalyticsEventBuilder::BuildAdsFields(builder, ad, AdStatus::Success));
}

void AdsAnalyticsTracker::OnDisplayFailed(const AdInfo& ad, const AdErrorInfo& error)
{
    Builder builder;
    // Shares its event with a display that worked, and the status tells them apart. The start time
    // is left alone, as no display began.
    AdsAnalyticsEventBuilder::BuildAdsFields(builder, ad, AdStatus::Fail);
    _analyticsController.TrackEvent(AnalyticsEvent::AdDisplayStart, AdsAnalyticsEventBuilder::Envelop(builder, error));
}

void AdsAnalyticsTracker::TrackDisplayFinish(const AdInfo& ad, AdStatus status)
{
    // Counts from the latest OnDisplayed, which must have run for this ad. The cast drops
    // fractions of a millisecond: 12.3456 seconds give 12345.
    auto shown = DateTimeProvider::Instance->Now() - _displayStartTime;
    Builder builder;
    AdsAnalyticsEventBuilder::BuildAdsFields(builder, ad, status)
        .SetDuration(static_cast<std::int64_t>(shown.TotalSeconds() * 1000));
    _analyticsController.TrackEvent(AnalyticsEvent::AdDisplayFinish, builder);
}

void AdsAnalyticsTracker::OnRevenuePaid(const AdInfo& ad)
{
    Builder builder;
    // The status is fixed here; whether the player earned the reward shows only in the report sent
    // when the ad is hidden.
    _analyticsController.TrackEvent(AnalyticsEvent::AdRevenuePaid,
                                    AdsAnalyticsEventBuilder::BuildAdsFields(builder, ad, AdStatus::Success));
}

void RewardedAdsAnalyticsTracker::Initialize()
{
    // Without this call only RequirementsCompleted would be heard, and the load, display and
    // revenue events would go unreported.
    BaseAdsAnalyticsTracker::Initialize();
    _provider.RequirementsCompleted.Add(this, &RewardedAdsAnalyticsTracker::OnRequirementsCompleted);
}

void RewardedAdsAnalyticsTracker::OnHidden(const AdInfo& ad)
{
    // Reads and clears the flag in one step, so a reward can't carry over: an ad watched to the
    // end and then one closed early give Success, then Fail. If RequirementsCompleted came after
    // Hidden, it would count for the next ad.
    TrackDisplayFinish(ad, std::exchange(_isPlayerRewarded, false) ? AdStatus::Success : AdStatus::Fail);
}
}
