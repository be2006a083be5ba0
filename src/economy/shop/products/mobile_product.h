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
    std::string PriceText() const { return NativeCost.ToText() + " " + NativeCurrency; }
};

class IMobileProductService
{
public:
    virtual ~IMobileProductService() = default;

    // There are other products or prices now.
    Event<> Changed;

    bool IsInitialized() const { return !Items().empty(); }
    virtual const std::vector<MobileProduct>& Items() const = 0;
    // Prices that the store has told already stay.
    virtual void SetMobileProducts(std::vector<MobileProduct> products) = 0;
    virtual void SetNativePrice(const std::string& sku, Decimal cost, const std::string& currency) = 0;

    const MobileProduct* GetItemBySku(std::string_view sku) const;
    const MobileProduct* GetItemByPackageId(std::string_view packageId) const;
    const MobileProduct* GetItemForFeature(std::string_view packageId, PaymentFeatureType featureType) const;
};

class MobileProductService : public IMobileProductService
{
public:
    const std::vector<MobileProduct>& Items() const override { return _products; }
    void SetMobileProducts(std::vector<MobileProduct> products) override;
    void SetNativePrice(const std::string& sku, Decimal cost, const std::string& currency) override;

private:
    std::vector<MobileProduct> _products;
};

class MobileProductConfigInitializer : public TableInitializer<MobileProduct>
{
public:
    MobileProductConfigInitializer(RemoteConfigFiles& files, IMobileProductService& service)
        : TableInitializer(UrlPaths::MobileProductConfiguration, files,
                           [&](auto rows) { service.SetMobileProducts(std::move(rows)); })
    {
    }
};
}
