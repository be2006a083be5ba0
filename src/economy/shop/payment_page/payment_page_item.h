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
    // Of all pages that are for this player, the dearest to us.
    virtual void SetItems(std::vector<PaymentPageItem> rows) = 0;
    virtual const std::vector<PaymentPageItem>& Items() const = 0;
    const PaymentPageItem* GetItem(std::string_view packageId) const;
};

class PaymentPageItemService : public IPaymentPageItemService
{
public:
    void SetItems(std::vector<PaymentPageItem> rows) override;
    const std::vector<PaymentPageItem>& Items() const override { return _items; }

private:
    std::vector<PaymentPageItem> _items;
};

class PaymentPageConfigInitializer : public TableInitializer<PaymentPageItem>
{
public:
    PaymentPageConfigInitializer(RemoteConfigFiles& files, IPaymentPageItemService& service)
        : TableInitializer(UrlPaths::PaymentPageConfig, files, [&](auto rows) { service.SetItems(std::move(rows)); })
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

private:
    IPaymentPageItemService& _items;
    IGoodsBundleConfigurationService& _bundles;
    GoodsService& _goods;
};
}
