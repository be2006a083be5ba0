/*
 * Sends analytics for the out-of-moves window, with the coin price of its offer, and for the moves
 * once they are bought. Prices and rewards are read from the presenter's properties at the time of
 * each event, not stored here.
 */
#pragma once

#include "analytics/windows/window_analytics_tracker.h"
#include "economy/goods/goods_report.h"
#include "round/more_moves/out_of_moves_window_presenter.h"

namespace velmora
{
// Tells what the offered moves cost, and when they were bought.
class OutOfMovesWindowAnalyticsTracker : public WindowAnalyticsTracker<OutOfMovesWindowPresenter>
{
public:
    OutOfMovesWindowAnalyticsTracker(OutOfMovesWindowPresenter& presenter, OutOfMovesGoodsApplier& goods,
                                     ISendAnalyticsController& sendAnalyticsController, BiIdProvider& biIdProvider)
        : WindowAnalyticsTracker(presenter, sendAnalyticsController, biIdProvider)
        , _goods(goods)
    {
    }
    void Init() override
    {
        WindowAnalyticsTracker::Init();
        // Only purchases with coins are heard here. Moves from ads fire MovesFromAdsAdded and send
        // no GoodsEarned from this class.
        Listen(_goods.MovesAdded, &OutOfMovesWindowAnalyticsTracker::OnMovesAdded);
    }

protected:
    void FillOpenEventParameters(Builder& builder) override { builder.SetPriceCoins(Offer().CostAmount); }
    void FillSucceedEventParameters(Builder& builder) override { builder.SetPriceCoins(Offer().CostAmount); }

private:
    // Needs the presenter to hold its properties. During a purchase it does: BuyAsync adds the
    // moves, which leads to OnMovesAdded, before it hands the click on to the base presenter.
    const MoreMovesConfig& Offer() const { return Presenter().Properties()->MoreMovesConfig; }
    void OnMovesAdded()
    {
        SendAnalyticsController().TrackEvent(AnalyticsEvent::GoodsEarned,
                                             Builder()
                                                 .SetCurrency(CurrencyType::Soft)
                                                 .SetMoreMoves(Offer().MoreMoveReward)
                                                 .SetPriceCoins(Offer().CostAmount)
                                                 .SetReason(GoodsChangeReason::CurrencyConvert));
    }

    OutOfMovesGoodsApplier& _goods;
};
}
