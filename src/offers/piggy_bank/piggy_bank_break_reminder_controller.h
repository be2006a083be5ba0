#pragma once

#include "economy/shop/payment_page/payment_page_window.h"
#include "offers/personal/personal_offer_activity_controller.h"
#include "offers/piggy_bank/piggy_bank_break_controller.h"

namespace velmora
{
// Shows the jar without being asked: once, so that the player knows it, and when they leave the shop with a full one.
class PiggyBankBreakReminderController : public IInitializable
{
public:
    PiggyBankBreakReminderController(PiggyBankModel& model, const PiggyBankConfigService& config,
                                     PiggyBankMainWindowController& main, PiggyBankFlowEndNotifier& flow,
                                     PaymentPageWindowPresenter& shop, PopupTurns& turns,
                                     const PersonalOfferActivityController* offers)
        : _model(model)
        , _config(config)
        , _main(main)
        , _flow(flow)
        , _shop(shop)
        , _turns(turns)
        , _offers(offers)
    {
    }
    void Initialize() override;

private:
    void OnShopClosed();
    Task<> ShowIntroductoryReminderAsync(CancellationToken token);
    Task<> ShowPiggyBankMainPopupAsync(CancellationToken token);

    PiggyBankModel& _model;
    const PiggyBankConfigService& _config;
    PiggyBankMainWindowController& _main;
    PiggyBankFlowEndNotifier& _flow;
    PaymentPageWindowPresenter& _shop;
    PopupTurns& _turns;
    const PersonalOfferActivityController* _offers; // one may come at the same moment
};
}
