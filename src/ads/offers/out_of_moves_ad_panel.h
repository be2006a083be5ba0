/*
 * Splits the offer for a player without moves into three parts around one panel. The presenter
 * shows it, the controller chooses the reward and pays it, and the analytics reports the opening,
 * the click and the gain. They are linked by the properties, which the controller fills and the
 * others read back from the presenter. Controller and analytics hear nothing until Initialize has
 * run.
 */
#pragma once

#include "ads/offers/ad_offer_panel.h"
#include "ads/offers/ad_watcher.h"
#include "ads/placements/placement_ads.h"
#include "analytics/windows/popup_event_builder.h"
#include "round/more_moves/more_moves_config_service.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Made anew for each offer. Revenue and format are those of the ad found when the window opened,
// and stay so if another ad is loaded later.
struct OutOfMovesAdPanelProperties : PanelProperties
{
    velmora::MoreMovesConfig MoreMovesConfig; // what the ad gives
    int OriginalMoreMovesReward = 0;          // what it would give if it paid nothing
    double Revenue = 0;
    velmora::AdFormat AdFormat{};
};

// More moves for an ad, in the window that sells them.
class OutOfMovesAdPanelPresenter : public AdOfferPanelPresenter<AdOfferPanel, OutOfMovesAdPanelProperties>
{
public:
    explicit OutOfMovesAdPanelPresenter(UIFrame& frame)
        : AdOfferPanelPresenter(frame, ScreenIds::OutOfMovesAdPanel)
    {
    }
    using AdOfferPanelPresenter::ShowInAsync;

protected:
    void InitView() override;
};

// Decides what an ad gives to somebody who is out of moves, and gives it.
class OutOfMovesAdPanelController : public IInitializable
{
public:
    // All but the token is held by reference and has to outlive the controller.
    OutOfMovesAdPanelController(OutOfMovesWindowPresenter& window, OutOfMovesAdPanelPresenter& panel,
                                const PlacementAds& ads, const MoreMovesConfigService& moreMoves,
                                OutOfMovesGoodsApplier& goods, const AdWatcher& watcher,
                                CancellationToken lifetimeToken)
        : _window(window)
        , _panel(panel)
        , _ads(ads)
        , _moreMoves(moreMoves)
        , _goods(goods)
        , _watcher(watcher)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;

private:
    void OnOutOfMovesWindowOpening();
    // The click doesn't wait for the ad. The task uses members of the controller after the ad, so
    // the controller must still be there by then.
    void OnPlayAdButtonClicked() { Forget(WatchAsync()); }
    Task<> WatchAsync();

    OutOfMovesWindowPresenter& _window;
    OutOfMovesAdPanelPresenter& _panel;
    const PlacementAds& _ads;
    const MoreMovesConfigService& _moreMoves;
    OutOfMovesGoodsApplier& _goods;
    const AdWatcher& _watcher;
    CancellationToken _lifetimeToken;
};

class OutOfMovesAdPanelAnalytics : public IInitializable
{
public:
    OutOfMovesAdPanelAnalytics(OutOfMovesAdPanelPresenter& panel, OutOfMovesGoodsApplier& goods,
                               ISendAnalyticsController& analytics)
        : _panel(panel)
        , _goods(goods)
        , _analytics(analytics)
    {
    }
    void Initialize() override;

private:
    using Builder = AnalyticsEventParametersBuilder;
    Builder Describe() const;
    void OnPanelOpened() { _analytics.TrackEvent(AnalyticsEvent::PopupOpened, Describe()); }
    void OnPlayAdButtonClicked();
    // Answers an event of the goods applier, not of the panel, so the gain is reported even when
    // the panel has gone.
    void OnMovesAdded();

    OutOfMovesAdPanelPresenter& _panel;
    OutOfMovesGoodsApplier& _goods;
    ISendAnalyticsController& _analytics;
    int _moves = 0; // offered last: the window may be gone when they are earned
};
}
