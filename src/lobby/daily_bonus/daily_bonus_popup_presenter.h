/*
 * Declares the presenter that joins the gift window's flow to the daily bonus's model and table.
 */
#pragma once

#include "economy/rewards/gift_presenter.h"
#include "lobby/daily_bonus/daily_bonus_configuration.h"
#include "lobby/daily_bonus/daily_bonus_model.h"
#include "lobby/daily_bonus/daily_bonus_popup.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Adds the week's row and two events to the gift presenter, which the tutorial uses to time its
// hints.
class DailyBonusPopupPresenter : public GiftPresenter
{
public:
    DailyBonusPopupPresenter(const GiftParts& parts, DailyBonusModel& model,
                             DailyBonusConfigurationService& configurations)
        : GiftPresenter(parts, ScreenIds::DailyBonusPopup)
        , _model(model)
        , _configurations(configurations)
    {
    }

    // Raised at the tap on the gift; OpenEffectFinished follows when the view reports it opened.
    Event<> OpenClicked;
    Event<> OpenEffectFinished;

    // Ends when the popup has gone. An error when there is nothing for today.
    Task<> OfferTodaysAsync(std::function<void()> give, CancellationToken token);
    // The cast isn't checked at run time: the view behind ScreenIds::DailyBonusPopup must be a
    // DailyBonusPopup.
    Ref<DailyBonusPopup> DailyView() const { return static_cast<DailyBonusPopup*>(View().Get()); }

protected:
    void InitView() override;

private:
    // Takes a streak, not a day of the table, so it may lie past the last day.
    void ShowPrize(DailyBonusDayWidgetView& day, int streak) const;
    void OnGiftTapped();
    void OnGiftOpened() { OpenEffectFinished(); }
    void OnCollecting();

    DailyBonusModel& _model;
    DailyBonusConfigurationService& _configurations;
};
}
