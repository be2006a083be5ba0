#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
// Which part of the game sells a product.
enum class PaymentFeatureType : std::int32_t
{
    Unknown = 0,
    PaymentPage = 1,
    PiggyBank = 2,
    PersonalOffer = 3,
    RemoveAds = 4
};

// Something that costs money. The store knows it by its SKU, the feature that sells it by its package.
struct MobileProduct : AConfigPayload
{
    std::string Sku;
    std::string PackageId;
    Decimal BaseCostIls;
    velmora::PaymentFeatureType PaymentFeatureType{};
    // In the player's own currency, once the store has told it.
    Decimal NativeCost;
    std::string NativeCurrency;

    static void Describe(Columns<MobileProduct>& columns);
    // What stands on its button: "Buy" until the store has told the price.
    std::string PriceText() const { return HasPrice() ? NativeCost.ToText() + " " + NativeCurrency : "Buy"; }
    bool HasPrice() const { return NativeCost != 0; }
};

class IMobileProductService
{
public:
    virtual ~IMobileProductService() = default;

    // There are other products or prices now.
    Event<> Changed;

    bool IsInitialized() const { return !AllItems().empty(); }
    // What this player can buy now.
    virtual const std::vector<MobileProduct>& Items() const = 0;
    // After those, what others can buy, or this player could once: it may be paid and on its way.
    virtual const std::vector<MobileProduct>& AllItems() const = 0;
    // Prices that the store has told already stay.
    virtual void SetMobileProducts(std::vector<MobileProduct> products, const std::vector<MobileProduct>& all = {}) = 0;
    virtual void SetNativePrice(const std::string& sku, Decimal cost, const std::string& currency) = 0;

    // Of all.
    const MobileProduct* GetItemBySku(std::string_view sku) const;
    const MobileProduct* GetItemByPackageId(std::string_view packageId) const;
    const MobileProduct* GetItemForFeature(std::string_view packageId, PaymentFeatureType featureType) const;
};

class MobileProductService : public IMobileProductService
{
public:
    const std::vector<MobileProduct>& Items() const override { return _products; }
    const std::vector<MobileProduct>& AllItems() const override { return _all; }
    void SetMobileProducts(std::vector<MobileProduct> products, const std::vector<MobileProduct>& all = {}) override;
    void SetNativePrice(const std::string& sku, Decimal cost, const std::string& currency) override;

private:
    std::vector<MobileProduct> _products;
    std::vector<MobileProduct> _all;
};

class MobileProductConfigInitializer : public WholeTableInitializer<MobileProduct>
{
public:
    MobileProductConfigInitializer(RemoteConfigFiles& files, IMobileProductService& service)
        : WholeTableInitializer(UrlPaths::MobileProductConfiguration, files,
                                [this, &service](auto rows) { service.SetMobileProducts(Available(rows), rows); })
    {
    }
};
}
