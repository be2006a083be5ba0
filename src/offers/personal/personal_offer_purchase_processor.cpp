/*
 * Turns a paid product into coins and goods. The offer is found by the product's PackageId, its
 * coins and bundle are added in one call, and after that the model and the activity are told.
 */
#include "offers/personal/personal_offer_purchase_processor.h"

namespace velmora
{
PurchaseProcessingResult PersonalOfferPurchaseProcessor::Process(const MobileProduct& product)
{
    auto* offer = _offers.GetPersonalOfferConfigVo(product.PackageId);
    // An unknown package gives the player nothing and leaves the purchase pending.
    if (!offer)
        return PurchaseProcessingResult::Pending;
    auto bundle = PurchasedGoods(product);
    // Coins go first, then the bundle: 500 coins and a bundle of two goods make a list of three.
    GoodsPayloads goods{std::make_shared<BaseGoodsPayload>(GoodsType::Coins, offer->Coins)};
    goods.insert(goods.end(), bundle.begin(), bundle.end());
    _goods.AddGoods(goods, GoodsChangeReason::Payment, GoodsChangeSubReason::PersonalOffer, CurrencyType::Real, -1,
                    product.BaseCostIls.ToDouble());
    // From here on it is delivered, whatever the player gets to see of it.
    Tell("An offer is bought", [&] { _model.SetOfferAsBought(*offer); });
    Tell("An offer is bought", [&] { _activity->ShowSuccess(offer->Coins, bundle); });
    return PurchaseProcessingResult::Complete;
}

// The second argument changes nothing: the answer is the configured amount, or 0 for an unknown
// package.
int PersonalOfferPurchaseProcessor::PurchasedCoins(const MobileProduct& product, bool) const
{
    auto* offer = _offers.GetPersonalOfferConfigVo(product.PackageId);
    return offer ? offer->Coins : 0;
}

GoodsPayloads PersonalOfferPurchaseProcessor::PurchasedGoods(const MobileProduct& product) const
{
    auto* offer = _offers.GetPersonalOfferConfigVo(product.PackageId);
    return offer && offer->HasGoods() ? _bundles.GetGoods(offer->BundleId) : GoodsPayloads{};
}
}
