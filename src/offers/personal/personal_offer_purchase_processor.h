/*
 * Stands between a payment for a personal offer and what the player owns. Process delivers, while
 * PurchasedCoins and PurchasedGoods tell what a product holds without giving it. Each of them
 * looks the offer up anew by PackageId, so nothing is remembered from one call to the next.
 */
#pragma once

#include "economy/shop/payment_page/payment_page_item.h"
#include "offers/personal/personal_offer_activity_controller.h"

namespace velmora
{
// Gives the player an offer's coins and goods. It rests from then on.
class PersonalOfferPurchaseProcessor : public IPurchaseProcessor
{
public:
    PersonalOfferPurchaseProcessor(const PersonalOfferConfigurationService& offers,
                                   IGoodsBundleConfigurationService& bundles, GoodsService& goods,
                                   PersonalOfferModel& model, Lazy<PersonalOfferActivityController> activity)
        : _offers(offers)
        , _bundles(bundles)
        , _goods(goods)
        , _model(model)
        , _activity(std::move(activity))
    {
    }
    velmora::PaymentFeatureType SupportedPaymentFeatureType() const override
    {
        return PaymentFeatureType::PersonalOffer;
    }
    PurchaseProcessingResult Process(const MobileProduct& product) override;
    int PurchasedCoins(const MobileProduct& product, bool isDelivered) const override;
    GoodsPayloads PurchasedGoods(const MobileProduct& product) const override;

private:
    // This and the references below are not owned, so what they refer to must outlive the
    // processor.
    const PersonalOfferConfigurationService& _offers;
    IGoodsBundleConfigurationService& _bundles;
    GoodsService& _goods;
    PersonalOfferModel& _model;
    Lazy<PersonalOfferActivityController> _activity; // which sells through the store
};
}
