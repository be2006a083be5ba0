/*
 * Offers a reward for an ad, counts the attempts and gives the reward. ShowPanelAsync copies the
 * analyzer's offer into the properties, which then serve the text, the ad request, the gift and
 * the analytics. Only an ad that earned its reward uses up an attempt.
 */
#include "ads/offers/rechargeable_ad_panel.h"

namespace velmora
{
Task<> RechargeableAdPanelPresenter::ShowPanelAsync(IUIFrameWindowPresenter* parentWindow)
{
    auto offer = _ads.Analyzer.FindOffer(_placement);
    if (!offer)
        co_return;
    auto properties = std::make_shared<RechargeableAdPanelProperties>();
    properties->Amount = offer->Rewards.RewardAmount;
    properties->AttemptsPerDay = offer->Rewards.AttemptsPerDay;
    // The attempt on offer, counted from 1: after 2 used ones it is the third.
    properties->CurrentAttempt = _ads.Attempts.GetUsedAttemptsCount(_placement) + 1;
    properties->Revenue = offer->Ad.Revenue;
    properties->AdFormat = offer->Ad.AdFormat;
    // Kept for WatchAsync, and set before the panel opens, so that it is there for the first
    // click.
    _parentWindow = parentWindow;
    co_await ShowInAsync(std::move(properties), parentWindow, _ads.LifetimeToken);
}

void RechargeableAdPanelPresenter::InitView()
{
    AdOfferPanelPresenter::InitView();
    View()->SetText(GetText(Properties()->Amount));
}

void RechargeableAdPanelPresenter::OnClicked()
{
    // The base isn't called, since the event is raised here. It goes out before the ad is asked
    // for, so the click is reported ahead of any result.
    Tell("An ad's reward is wanted", PlayAdButtonClicked);
    Forget(WatchAsync());
}

// The panel may be gone when the reward is earned.
Task<> RechargeableAdPanelPresenter::WatchAsync()
{
    auto offer = Properties();
    if (!co_await _ads.Watcher.WatchAsync(offer->AdFormat, _placement, &View()->PlayAdButton(), _parentWindow))
        co_return;
    // Counted before the gift is handed over. From here on the view isn't used.
    _ads.Attempts.IncreaseAttemptCount(_placement);
    Give(offer->Amount);
}

void RechargeableAdPanelAnalytics::Initialize()
{
    _presenter.PanelOpened.Add(this, &RechargeableAdPanelAnalytics::OnPanelOpened);
    _presenter.PlayAdButtonClicked.Add(this, &RechargeableAdPanelAnalytics::OnPlayAdButtonClicked);
}

void RechargeableAdPanelAnalytics::OnPlayAdButtonClicked()
{
    auto builder = Describe();
    PopupEventBuilder::SetProceedButtonName(builder, "watch_ad_button");
    _analytics.TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
}

AnalyticsEventParametersBuilder RechargeableAdPanelAnalytics::Describe() const
{
    auto offer = _presenter.Properties();
    // The row for a revenue of 0 gives the usual amount to compare with; 0 is sent when there is
    // none.
    auto usual = _rewards.FirstOrDefault(_presenter.Placement(), 0);
    auto builder = PopupEventBuilder::GetNew(_presenter.PanelId(), _presenter.PanelId(), _trigger);
    builder.AddOrSetParameter(_amountKey, offer->Amount)
        .AddOrSetParameter(_defaultAmountKey, usual ? usual->RewardAmount : 0)
        .AddOrSetParameter(ServerLogFields::CurrentAttempt, offer->CurrentAttempt)
        .AddOrSetParameter(ServerLogFields::AdRevenue, offer->Revenue)
        .AddOrSetParameter(ServerLogFields::AdFormat, CamelCaseToUnderscore(EnumName(offer->AdFormat)));
    // Without a daily limit the parameter is left out, not sent as 0.
    if (offer->AttemptsPerDay)
        builder.AddOrSetParameter(ServerLogFields::AttemptsPerDay, *offer->AttemptsPerDay);
    return builder;
}
}
