#include "economy/shop/products/mobile_product.h"

namespace velmora
{
namespace
{
const MobileProduct* FindProduct(const std::vector<MobileProduct>& products, auto isMeant)
{
    auto found = std::ranges::find_if(products, isMeant);
    return found == products.end() ? nullptr : &*found;
}
}

void MobileProduct::Describe(Columns<MobileProduct>& columns)
{
    columns.Required("sku", &MobileProduct::Sku)
        .Required("package_id", &MobileProduct::PackageId)
        .Required("base_cost_ils", &MobileProduct::BaseCostIls)
        .Required("feature_type", &MobileProduct::PaymentFeatureType)
        .Of<AConfigPayload>();
}

const MobileProduct* IMobileProductService::GetItemBySku(std::string_view sku) const
{
    return FindProduct(Items(), [&](auto& product) { return product.Sku == sku; });
}

const MobileProduct* IMobileProductService::GetItemByPackageId(std::string_view packageId) const
{
    return FindProduct(Items(), [&](auto& product) { return product.PackageId == packageId; });
}

const MobileProduct* IMobileProductService::GetItemForFeature(std::string_view packageId,
                                                              PaymentFeatureType featureType) const
{
    return FindProduct(Items(), [&](auto& product)
                       { return product.PackageId == packageId && product.PaymentFeatureType == featureType; });
}

void MobileProductService::SetMobileProducts(std::vector<MobileProduct> products)
{
    for (auto& product : products)
        if (auto* known = GetItemBySku(product.Sku))
        {
            product.NativeCost = known->NativeCost;
            product.NativeCurrency = known->NativeCurrency;
        }
    _products = std::move(products);
    Changed();
}

void MobileProductService::SetNativePrice(const std::string& sku, Decimal cost, const std::string& currency)
{
    for (auto& product : _products)
        if (product.Sku == sku)
        {
            product.NativeCost = cost;
            product.NativeCurrency = currency;
        }
    Changed();
}
}
