#pragma once

#include "analytics/windows/popup_event_builder.h"
#include "analytics/windows/window_analytics_tracker.h"
#include "economy/shop/payment_page/payment_page_window.h"

namespace velmora
{
// Tells which offer the player wanted. The click is reported when the purchase has ended, well or not.
class PaymentPageWindowAnalyticsTracker : public WindowAnalyticsTracker<PaymentPageWindowPresenter>
{
public:
    static constexpr const char* ProceedButtonName = "buy_button";

    using WindowAnalyticsTracker::WindowAnalyticsTracker;

protected:
    void FillSucceedEventParameters(Builder& builder) override
    {
        PopupEventBuilder::SetProceedButtonName(builder, ProceedButtonName);
        if (auto& offer = Presenter().CurrentItemToPurchase())
            builder.AddOrSetParameter(ServerLogFields::PackageId, offer->PackageId)
                .AddOrSetParameter(ServerLogFields::SegmentIds, offer->Segments);
    }
};
}
