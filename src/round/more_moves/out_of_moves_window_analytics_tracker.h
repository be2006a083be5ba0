#pragma once

#include "analytics/windows/window_analytics_tracker.h"
#include "economy/goods/goods_payload.h"
#include "round/more_moves/out_of_moves_window_presenter.h"

namespace velmora
{
// Reports what moves are offered for, and that they were bought.
class OutOfMovesWindowAnalyticsTracker : public WindowAnalyticsTracker<OutOfMovesWindowPresenter>
{
public:
    OutOfMovesWindowAnalyticsTracker(OutOfMovesWindowPresenter& presenter,
                                     ISendAnalyticsController& sendAnalyticsController, BiIdProvider& biIdProvider,
                                     OutOfMovesGoodsApplier& goods)
        : WindowAnalyticsTracker(presenter, sendAnalyticsController, biIdProvider)
        , _goods(goods)
    {
    }

    void Init() override
    {
        WindowAnalyticsTracker::Init();
        _goods.MovesAdded.Add(this, &OutOfMovesWindowAnalyticsTracker::OnMovesAdded);
    }
    void Dispose() override
    {
        _goods.MovesAdded.Remove(this, &OutOfMovesWindowAnalyticsTracker::OnMovesAdded);
        WindowAnalyticsTracker::Dispose();
    }

protected:
    void FillOpenEventParameters(Builder& builder) override { builder.SetPriceCoins(Offer().CostAmount); }
    void FillSucceedEventParameters(Builder& builder) override { builder.SetPriceCoins(Offer().CostAmount); }

private:
    const MoreMovesConfig& Offer() const { return Presenter().Properties()->MoreMovesConfig; }
    void OnMovesAdded()
    {
        Builder report;
        report.SetCurrency(CurrencyType::Soft)
            .SetMoreMoves(Offer().MoreMoveReward)
            .SetPriceCoins(Offer().CostAmount)
            .SetReason(GoodsChangeReason::CurrencyConvert);
        SendAnalyticsController().TrackEvent(AnalyticsEvent::GoodsEarned, std::move(report));
    }

    OutOfMovesGoodsApplier& _goods;
};
}
