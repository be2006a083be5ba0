#include "offers/piggy_bank/piggy_bank_purchase_processor.h"

namespace velmora
{
PurchaseProcessingResult PiggyBankPurchaseProcessor::Process(const MobileProduct& product)
{
    // Coins of an earlier jar may still wait for the player.
    _reward.Give();
    auto* sold = _config.FindByPackage(product.PackageId);
    auto* next = _config.Config() ? _config.Config() : sold;
    _model.SetLastBreak(_model.Coins(), sold ? sold->GoodsBundleId : "", product.BaseCostIls.ToDouble());
    _model.SetCoins(next ? next->RefillCoins : 0);
    // From here on it is delivered, whatever the player gets to see of it.
    Tell("A piggy bank is broken", [this] { _breaking->ShowBreak(); });
    return PurchaseProcessingResult::Complete;
}

int PiggyBankPurchaseProcessor::PurchasedCoins(const MobileProduct&, bool isDelivered) const
{
    return isDelivered ? _reward.Coins() : _model.Coins();
}
}
