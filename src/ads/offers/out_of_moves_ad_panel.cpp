/*
 * Offers moves for an ad when the out-of-moves window opens, and adds them once the reward is
 * earned. The ad's revenue decides the size of the reward. The offer is put into the panel's
 * properties, and the text, the watching and the analytics all read it from there.
 */
#include "ads/offers/out_of_moves_ad_panel.h"

namespace velmora
{
void OutOfMovesAdPanelPresenter::InitView()
{
    // The base hooks the click up, so it has to run as well.
    AdOfferPanelPresenter::InitView();
    View()->SetText(fmt::format("Watch \n for +{} moves", Properties()->MoreMovesConfig.MoreMoveReward));
}

void OutOfMovesAdPanelController::Initialize()
{
    _window.WindowOpening.Add(this, &OutOfMovesAdPanelController::OnOutOfMovesWindowOpening);
    _panel.PlayAdButtonClicked.Add(this, &OutOfMovesAdPanelController::OnPlayAdButtonClicked);
}

void OutOfMovesAdPanelController::OnOutOfMovesWindowOpening()
{
    auto ad = _ads.Find(AdPlacement::OutOfMoves);
    // The better-paying ad may bring another reward. Without an ad, without a matching row or with
    // a reward of zero or less, no panel opens.
    auto offer = ad ? _moreMoves.FirstOrDefault(CostType::Ads, ad->Revenue) : std::nullopt;
    if (!offer || offer->MoreMoveReward <= 0)
        return;
    // The row for a revenue of 0 serves only as a comparison in analytics: the ad may give 5 moves
    // where 3 are usual. 0 also stands for no such row.
    auto usual = _moreMoves.FirstOrDefault(CostType::Ads, 0);
    auto properties = std::make_shared<OutOfMovesAdPanelProperties>();
    properties->MoreMovesConfig = *offer;
    properties->OriginalMoreMovesReward = usual ? usual->MoreMoveReward : 0;
    properties->Revenue = ad->Revenue;
    properties->AdFormat = ad->AdFormat;
    Forget(_panel.ShowInAsync(std::move(properties), &_window, _lifetimeToken));
}

// With the window the hold on the lost level goes, and it goes on.
Task<> OutOfMovesAdPanelController::WatchAsync()
{
    // Taken before the wait, so the moves given are those offered at the click, even if the window
    // closes meanwhile.
    auto offer = _panel.Properties();
    if (!co_await _watcher.WatchAsync(offer->AdFormat, AdPlacement::OutOfMoves, &_panel.View()->PlayAdButton(),
                                      &_window))
        co_return;
    // The moves are added before the window closes, because closing lets the level go on and it
    // has to find them.
    _goods.AddMovesFromAds(offer->MoreMovesConfig.MoreMoveReward);
    if (_window.IsWindowOpen())
        _window.CloseWindow(true);
}

void OutOfMovesAdPanelAnalytics::Initialize()
{
    _panel.PanelOpened.Add(this, &OutOfMovesAdPanelAnalytics::OnPanelOpened);
    _panel.PlayAdButtonClicked.Add(this, &OutOfMovesAdPanelAnalytics::OnPlayAdButtonClicked);
    _goods.MovesFromAdsAdded.Add(this, &OutOfMovesAdPanelAnalytics::OnMovesAdded);
}

AnalyticsEventParametersBuilder OutOfMovesAdPanelAnalytics::Describe() const
{
    // Needs a panel that has its properties; the two events that lead here both come from that
    // panel.
    auto offer = _panel.Properties();
    return PopupEventBuilder::GetNew(_panel.PanelId(), _panel.PanelId(), PopupOpeningTrigger::OutOfMovesPopup)
        .SetMoreMoves(offer->MoreMovesConfig.MoreMoveReward)
        .AddOrSetParameter(ServerLogFields::OriginalMoreMoves, offer->OriginalMoreMovesReward)
        .AddOrSetParameter(ServerLogFields::AdRevenue, offer->Revenue)
        .AddOrSetParameter(ServerLogFields::AdFormat, CamelCaseToUnderscore(EnumName(offer->AdFormat)));
}

void OutOfMovesAdPanelAnalytics::OnPlayAdButtonClicked()
{
    _moves = _panel.Properties()->MoreMovesConfig.MoreMoveReward;
    auto builder = Describe();
    PopupEventBuilder::SetProceedButtonName(builder, "watch_ad_button");
    _analytics.TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
}

void OutOfMovesAdPanelAnalytics::OnMovesAdded()
{
    // Relies on an earlier click, which sets _moves; until then it is 0.
    _analytics.TrackEvent(AnalyticsEvent::GoodsEarned, Builder()
                                                           .SetCurrency(CurrencyType::Soft)
                                                           .SetMoreMoves(_moves)
                                                           .SetReason(GoodsChangeReason::Bonus)
                                                           .SetSubReason(GoodsChangeSubReason::RewardedAdWatched));
}
}
