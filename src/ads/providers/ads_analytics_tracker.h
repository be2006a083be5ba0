/*
 * Declares ad reporting in two layers: static functions that write fields into a builder and
 * return it for chaining, and a tracker that follows one provider's events and sends the reports.
 * The template between the base and the rewarded tracker only types the provider. The rewarded
 * tracker changes one thing, the outcome reported when an ad is hidden.
 */
#pragma once

#include "ads/loading/ads_loading_model.h"
#include "ads/providers/i_ads_provider.h"
#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// How ads are written into reports.
struct AdsAnalyticsEventBuilder
{
    using Builder = AnalyticsEventParametersBuilder;

    static Builder& BuildAdsFields(Builder& builder, const AdInfo& ad, AdStatus status);
    static Builder& BuildAdsLoadedFields(Builder& builder, const AdInfo& ad, AdStatus status);
    static Builder& BuildMinimalAdsFields(Builder& builder, const AdInfo& ad, AdStatus status);
    static Builder& Envelop(Builder& builder, const AdErrorInfo& error);
};

// Reports what becomes of each ad of one format: its load, its time on the screen, what it brought.
class AdsAnalyticsTracker : public IInitializable
{
public:
    void Initialize() override;

protected:
    AdsAnalyticsTracker(IAdsProvider& provider, ISendAnalyticsController& analyticsController, AdsLoadingModel& model)
        : _adsProvider(provider)
        , _analyticsController(analyticsController)
        , _adsLoadingModel(model)
    {
    }
    // Being hidden counts as success unless a derived tracker has a condition of its own. An
    // override must call TrackDisplayFinish itself, or no finish is reported.
    virtual void OnHidden(const AdInfo& ad) { TrackDisplayFinish(ad, AdStatus::Success); }
    void TrackDisplayFinish(const AdInfo& ad, AdStatus status);

private:
    using Builder = AnalyticsEventParametersBuilder;

    void OnLoading(const std::string& adUnitId);
    void OnLoaded(const AdInfo& ad);
    void OnLoadFailed(const AdErrorInfo& error);
    void OnDisplayed(const AdInfo& ad);
    void OnDisplayFailed(const AdInfo& ad, const AdErrorInfo& error);
    void OnRevenuePaid(const AdInfo& ad);
    // Changes the loading model as well as the builder, so it should run once for each response.
    void CountResponse(Builder& builder, const std::string& adUnitId);

    IAdsProvider& _adsProvider;
    ISendAnalyticsController& _analyticsController;
    // Not const, because CountResponse raises the response count in it.
    AdsLoadingModel& _adsLoadingModel;
    DateTime _displayStartTime;
};

// T must derive from IAdsProvider, as the base takes the provider by that type.
template <class T>
class BaseAdsAnalyticsTracker : public AdsAnalyticsTracker
{
public:
    BaseAdsAnalyticsTracker(T& provider, ISendAnalyticsController& analyticsController, AdsLoadingModel& model)
        : AdsAnalyticsTracker(provider, analyticsController, model)
    {
    }
};

// Tells of a rewarded ad whether the player stayed for the reward.
class RewardedAdsAnalyticsTracker : public BaseAdsAnalyticsTracker<IRewardedAdsProvider>
{
public:
    RewardedAdsAnalyticsTracker(IRewardedAdsProvider& provider, ISendAnalyticsController& analyticsController,
                                AdsLoadingModel& model)
        : BaseAdsAnalyticsTracker(provider, analyticsController, model)
        , _provider(provider)
    {
    }
    void Initialize() override;

protected:
    void OnHidden(const AdInfo& ad) override;

private:
    void OnRequirementsCompleted() { _isPlayerRewarded = true; }

    // The same provider the base holds, kept here by its own type because the base's reference is
    // private and typed as IAdsProvider.
    IRewardedAdsProvider& _provider;
    // Set when the requirements are met and cleared when the ad is hidden.
    bool _isPlayerRewarded = false;
};
}
