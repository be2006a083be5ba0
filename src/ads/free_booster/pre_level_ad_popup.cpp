#include "ads/free_booster/pre_level_ad_popup.h"

#include "analytics/windows/popup_event_builder.h"

namespace velmora
{
namespace
{
const RegisterComponent<PreLevelAdPopup> PreLevelAdPopupRegistered;
}

void PreLevelAdPopup::Describe(Fields<PreLevelAdPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("watchButton", &PreLevelAdPopup::_watchButton)("noThanksButton", &PreLevelAdPopup::_noThanksButton);
}

Task<> PreLevelAdPopupPresenter::OfferFreeRewardsAsync(AdPlacement placement, PopupOpeningTrigger openingTrigger)
{
    if (!_levelStart.CanStart())
        co_return;
    auto ad = _ads.Find(placement, true);
    if (!ad)
        co_return;
    _placement = placement;
    auto properties = std::make_shared<PreLevelAdPopupProperties>();
    properties->Revenue = ad->Revenue;
    properties->AdFormat = ad->AdFormat;
    co_await ShowAsync(properties, std::string(EnumName(openingTrigger)), _lifetimeToken);
}

void PreLevelAdPopupPresenter::InitView()
{
    Listen(View()->WatchButton().Clicked, &PreLevelAdPopupPresenter::OnWatchButtonClicked);
    Listen(View()->NoThanksButton().Clicked, &PreLevelAdPopupPresenter::OnCloseButtonClicked);
}

void PreLevelAdPopupPresenter::OnWatchButtonClicked()
{
    Tell("A free booster is wanted", WatchButtonClicked);
    Forget(WatchAsync());
}

Task<> PreLevelAdPopupPresenter::WatchAsync()
{
    if (!co_await _watcher.WatchAsync(Properties()->AdFormat, _placement, &View()->WatchButton(), this))
        co_return;
    _freeBooster.ShouldGiveFreeBooster = true;
    if (IsWindowOpen())
        CloseWindow(true);
}

Task<> PreLevelAdPopupLobbyController::OfferAsync(Disposable hold)
{
    co_await _popup.OfferFreeRewardsAsync(SupportedPlacement, PopupOpeningTrigger::LevelIntroPopup);
    hold.Dispose();
}

void PreLevelAdPopupAnalyticsTracker::Init()
{
    WindowAnalyticsTracker::Init();
    Listen(Presenter().WatchButtonClicked, &PreLevelAdPopupAnalyticsTracker::OnWatchButtonClicked);
}

void PreLevelAdPopupAnalyticsTracker::OnWatchButtonClicked()
{
    auto builder = GetNewPopupBuilder();
    PopupEventBuilder::SetProceedButtonName(builder, "watch_button");
    AddAd(builder);
    SendAnalyticsController().TrackEvent(AnalyticsEvent::PopupClicked, std::move(builder));
}

void PreLevelAdPopupAnalyticsTracker::AddAd(Builder& builder) const
{
    auto ad = Presenter().Properties();
    builder.AddOrSetParameter(ServerLogFields::AdRevenue, ad->Revenue)
        .AddOrSetParameter(ServerLogFields::AdFormat, CamelCaseToUnderscore(EnumName(ad->AdFormat)));
}
}
