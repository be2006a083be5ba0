/*
 * Fits the life refill into the shared rechargeable ad panel. The presenter supplies the label and
 * hands the reward to the lives model, the controller alias pairs the panel with the refill
 * window's presenter, and the analytics class passes its trigger and log fields to the base.
 */
#pragma once

#include "ads/offers/rechargeable_ad_panel.h"
#include "economy/lives/lives_model.h"
#include "economy/lives/refill_lives_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// A life for an ad, in the window that sells them.
class RefillLivesAdPanelPresenter : public RechargeableAdPanelPresenter
{
public:
    RefillLivesAdPanelPresenter(UIFrame& frame, RechargeableAds& ads, ILivesModel& lives)
        : RechargeableAdPanelPresenter(frame, ScreenIds::RefillLivesAdPanel, AdPlacement::RefillLives, ads)
        , _lives(lives)
    {
    }

protected:
    // The line break puts the amount on the second row: 3 gives "to get 3 lives" there.
    std::string GetText(int amount) const override { return fmt::format("Watch \n to get {} lives", amount); }
    // No cap is applied here; the amount reaches the model as it comes.
    void Give(int amount) override { _lives.RestoreLivesFromAds(amount); }

private:
    // Held by reference, so the model must outlive the presenter.
    ILivesModel& _lives;
};

using RefillLivesAdPanelController = AdOfferPanelController<RefillLivesAdPanelPresenter, RefillLivesWindowPresenter>;

class RefillLivesAdPanelAnalytics : public RechargeableAdPanelAnalytics
{
public:
    RefillLivesAdPanelAnalytics(RefillLivesAdPanelPresenter& presenter, const AdPlacementRewardsConfigService& rewards,
                                ISendAnalyticsController& analytics)
        : RechargeableAdPanelAnalytics(presenter, rewards, analytics, PopupOpeningTrigger::RefillLivesPopup,
                                       ServerLogFields::RewardedLives, ServerLogFields::DefaultRewardedLives)
    {
    }
};
}
