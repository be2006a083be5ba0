#pragma once

#include "ads/hourly_bonus/hourly_bonus_popups.h"
#include "analytics/windows/window_analytics_tracker.h"

namespace velmora
{
class HourlyBonusMainPopupAnalyticsTracker : public WindowAnalyticsTracker<HourlyBonusMainPopupPresenter>
{
public:
    HourlyBonusMainPopupAnalyticsTracker(HourlyBonusMainPopupPresenter& presenter,
                                         ISendAnalyticsController& sendAnalyticsController, BiIdProvider& biIdProvider,
                                         const HourlyBonusModel& model)
        : WindowAnalyticsTracker(presenter, sendAnalyticsController, biIdProvider)
        , _model(model)
    {
    }
    void Init() override;

private:
    void OnMainButtonClicked();

    const HourlyBonusModel& _model;
};
}
