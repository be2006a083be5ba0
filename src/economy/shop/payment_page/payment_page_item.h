#pragma once

#include "economy/goods/goods_bundle_configuration.h"
#include "economy/goods/goods_service.h"
#include "economy/shop/store/game_store.h"

#include <optional>

namespace velmora
{
// One offer of the coin shop.
struct PaymentPageItem : AConfigPayload
{
    std::string StoreName;
    int PagePriority = 0;               // the page with the highest one is shown
    std::optional<int> FoldedLineOrder; // without it the offer waits behind "More offers"
    int LineOrder = 0;
    std::string PackageId;
    int Coins = 0;
    std::string GoodsBundleId;
    std::string ItemName;
    std::string ItemLabel;
    std::string UiSkin;

    static void Describe(Columns<PaymentPageItem>& columns);
    bool HasGoods() const { return !GoodsBundleId.empty(); }
    bool IsBundle() const { return HasGoods() || !ItemName.empty(); }
};

class IPaymentPageItemService
{
public:
    virtual ~IPaymentPageItemService() = default;
    // Shown is, of all pages that are for this player, the dearest to us.
    virtual void SetItems(std::vector<PaymentPageItem> rows, const std::vector<PaymentPageItem>& all = {}) = 0;
    virtual const std::vector<PaymentPageItem>& Items() const = 0;
    // Also one that isn't shown any more: somebody may have paid for it.
    virtual const PaymentPageItem* GetItem(std::string_view packageId) const = 0;
};

class PaymentPageItemService : public IPaymentPageItemService
{
public:
    void SetItems(std::vector<PaymentPageItem> rows, const std::vector<PaymentPageItem>& all = {}) override;
    const std::vector<PaymentPageItem>& Items() const override { return _items; }
    const PaymentPageItem* GetItem(std::string_view packageId) const override;

private:
    std::vector<PaymentPageItem> _items;
    std::vector<PaymentPageItem> _all; // the more likely they were sold to this player, the sooner
};

class PaymentPageConfigInitializer : public WholeTableInitializer<PaymentPageItem>
{
public:
    PaymentPageConfigInitializer(RemoteConfigFiles& files, IPaymentPageItemService& service)
        : WholeTableInitializer(UrlPaths::PaymentPageConfig, files,
                                [this, &service](auto rows) { service.SetItems(Available(rows), rows); })
    {
    }
};

// Gives the player the coins of an offer, and what comes with them.
class PaymentPagePurchaseProcessor : public IPurchaseProcessor
{
public:
    PaymentPagePurchaseProcessor(IPaymentPageItemService& items, IGoodsBundleConfigurationService& bundles,
                                 GoodsService& goods)
        : _items(items)
        , _bundles(bundles)
        , _goods(goods)
    {
    }
    velmora::PaymentFeatureType SupportedPaymentFeatureType() const override { return PaymentFeatureType::PaymentPage; }
    PurchaseProcessingResult Process(const MobileProduct& product) override;
    int PurchasedCoins(const MobileProduct& product, bool isDelivered) const override;
    GoodsPayloads PurchasedGoods(const MobileProduct& product) const override;

private:
    IPaymentPageItemService& _items;
    IGoodsBundleConfigurationService& _bundles;
    GoodsService& _goods;
};
}
