/*
 * Lets a window offer a gift for an ad, while derived classes supply the text and the gift itself.
 * RechargeableAds bundles the services that the presenter needs to find an offer, play the ad and
 * count the attempt. The analytics listens to the presenter's events and reads the offer from its
 * properties.
 */
#pragma once

#include "ads/offers/ad_offer_panel.h"
#include "ads/offers/ad_watcher.h"
#include "ads/placements/rechargeable_ads_availability_analyzer.h"
#include "analytics/windows/popup_event_builder.h"

namespace velmora
{
// A snapshot made when the offer is shown: the gift is paid from it, even if the configured amount
// changes before the ad ends.
struct RechargeableAdPanelProperties : PanelProperties
{
    int Amount = 0; // of what it gives
    std::optional<int> AttemptsPerDay;
    int CurrentAttempt = 0;
    double Revenue = 0;
    velmora::AdFormat AdFormat{};
};

// What it takes to offer something for an ad a few times a day.
class RechargeableAds
{
public:
    // Apart from the token it holds references only, so the services must outlive it and the
    // presenters that use it.
    RechargeableAds(const RechargeableAdsAvailabilityAnalyzer& analyzer, AdsRechargeableRewardsModel& attempts,
                    const AdPlacementRewardsConfigService& rewards, const AdWatcher& watcher,
                    CancellationToken lifetimeToken)
        : Analyzer(analyzer)
        , Attempts(attempts)
        , Rewards(rewards)
        , Watcher(watcher)
        , LifetimeToken(std::move(lifetimeToken))
    {
    }
    const RechargeableAdsAvailabilityAnalyzer& Analyzer;
    AdsRechargeableRewardsModel& Attempts;
    const AdPlacementRewardsConfigService& Rewards;
    const AdWatcher& Watcher;
    CancellationToken LifetimeToken;
};

// Offers something for an ad, so often a day. Who derives from it says what.
class RechargeableAdPanelPresenter : public AdOfferPanelPresenter<AdOfferPanel, RechargeableAdPanelProperties>
{
public:
    // Nothing opens while there is no ad, or after the last one of the day.
    Task<> ShowPanelAsync(IUIFrameWindowPresenter* parentWindow);
    AdPlacement Placement() const { return _placement; }

protected:
    // The placement is the key to the offer, the attempt count and the usual reward. Two
    // presenters with the same placement would use up the same attempts.
    RechargeableAdPanelPresenter(UIFrame& frame, std::string panelId, AdPlacement placement, RechargeableAds& ads)
        : AdOfferPanelPresenter(frame, std::move(panelId))
        , _ads(ads)
        , _placement(placement)
    {
    }
    // Called from InitView with the amount of the current offer.
    virtual std::string GetText(int amount) const = 0;
    // Called after the ad has earned the reward and the attempt is counted. Panel and window may
    // have gone by then, so an override must not count on View().
    virtual void Give(int amount) = 0;

    void InitView() override;
    void OnClicked() override;

private:
    Task<> WatchAsync();

    RechargeableAds& _ads;
    AdPlacement _placement;
    // Not owned. AdWatcher may ask it after the ad whether it is still open.
    IUIFrameWindowPresenter* _parentWindow = nullptr;
};

// Tells that such an offer was seen, and taken.
class RechargeableAdPanelAnalytics : public IInitializable
{
public:
    // Has to run before the first panel opens, or that opening goes unreported.
    void Initialize() override;

protected:
    using Builder = AnalyticsEventParametersBuilder;

    RechargeableAdPanelAnalytics(RechargeableAdPanelPresenter& presenter,
                                 const AdPlacementRewardsConfigService& rewards, ISendAnalyticsController& analytics,
                                 PopupOpeningTrigger trigger, const char* amountKey, const char* defaultAmountKey)
        : _analytics(analytics)
        , _presenter(presenter)
        , _rewards(rewards)
        , _trigger(trigger)
        , _amountKey(amountKey)
        , _defaultAmountKey(defaultAmountKey)
    {
    }

    ISendAnalyticsController& _analytics;

private:
    void OnPanelOpened() { _analytics.TrackEvent(AnalyticsEvent::PopupOpened, Describe()); }
    void OnPlayAdButtonClicked();
    Builder Describe() const;

    RechargeableAdPanelPresenter& _presenter;
    const AdPlacementRewardsConfigService& _rewards;
    PopupOpeningTrigger _trigger;
    // Both keys are kept as bare pointers, so their text has to outlive this object, as string
    // literals do.
    const char* _amountKey;
    const char* _defaultAmountKey;
};
}
