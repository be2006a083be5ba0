#include "ads/hourly_bonus/hourly_bonus_main_popup_analytics_tracker.h"

#include "economy/goods/goods_report.h"

namespace velmora
{
void HourlyBonusMainPopupAnalyticsTracker::Init()
{
    WindowAnalyticsTracker::Init();
    Listen(Presenter().MainButtonClicked, &HourlyBonusMainPopupAnalyticsTracker::OnMainButtonClicked);
}

void HourlyBonusMainPopupAnalyticsTracker::OnMainButtonClicked()
{
    auto builder = GetNewPopupBuilder();
    builder.AddOrSetParameter(ServerLogFields::HourlyBonusType, CamelCaseToUnderscore(EnumName(_model.ActiveType())))
        .AddOrSetParameter(ServerLogFields::CurrentAttempt, _model.CurrentAttemptNumber())
        .AddOrSetParameter(ServerLogFields::TotalAttempts, _model.ActiveConfiguration.AttemptsAmount);
    SendAnalyticsController().TrackEvent(AnalyticsEvent::PopupClicked,
                                         SetGoods(builder, _model.CurrentAttemptRewards()));
}
}
