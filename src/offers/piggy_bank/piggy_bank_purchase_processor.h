#pragma once

#include "offers/piggy_bank/piggy_bank_break_controller.h"

namespace velmora
{
// The coins in a paid jar are the player's, and a new jar stands there.
class PiggyBankPurchaseProcessor : public IPurchaseProcessor
{
public:
    PiggyBankPurchaseProcessor(PiggyBankModel& model, const PiggyBankConfigService& config, PiggyBankReward& reward,
                               Lazy<PiggyBankBreakController> breaking)
        : _model(model)
        , _config(config)
        , _reward(reward)
        , _breaking(std::move(breaking))
    {
    }
    velmora::PaymentFeatureType SupportedPaymentFeatureType() const override { return PaymentFeatureType::PiggyBank; }
    PurchaseProcessingResult Process(const MobileProduct& product) override;
    int PurchasedCoins(const MobileProduct& product, bool isDelivered) const override;
    bool IsAwaited() const override { return _breaking->IsAwaited(); }

private:
    PiggyBankModel& _model;
    const PiggyBankConfigService& _config;
    PiggyBankReward& _reward;
    Lazy<PiggyBankBreakController> _breaking; // which sells through the store
};
}
