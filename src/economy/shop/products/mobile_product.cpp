/*
 * Looks up products in two lists: a short one of what the player can buy now, and a longer one
 * that begins with the same rows. The SKU is searched for in the longer list, the package in the
 * short one. New tables take over prices that are known by SKU, and any new table or price ends in
 * Changed, when both lists are already up to date.
 */
#include "economy/shop/products/mobile_product.h"

namespace velmora
{
namespace
{
// Null if nothing matches. The pointer leads into the list itself, so it must not be kept across
// SetMobileProducts, which replaces the lists.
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
    return FindProduct(AllItems(), [&](auto& product) { return product.Sku == sku; });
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

void MobileProductService::SetMobileProducts(std::vector<MobileProduct> products, const std::vector<MobileProduct>& all)
{
    // Looks into the old list through GetItemBySku, so it has to run before _all is replaced. A
    // SKU known at 9.90 costs 9.90 in its new row too.
    auto keepPrices = [this](std::vector<MobileProduct>& rows)
    {
        for (auto& row : rows)
            if (auto* known = GetItemBySku(row.Sku))
            {
                row.NativeCost = known->NativeCost;
                row.NativeCurrency = known->NativeCurrency;
            }
    };
    keepPrices(products);
    // The player's own rows go first, so a SKU that is in both parts is found there.
    auto both = products;
    both.insert(both.end(), all.begin(), all.end());
    keepPrices(both);
    _products = std::move(products);
    _all = std::move(both);
    Changed();
}

void MobileProductService::SetNativePrice(const std::string& sku, Decimal cost, const std::string& currency)
{
    // The two lists hold separate copies of a product, so each needs the price.
    for (auto* products : {&_products, &_all})
        for (auto& product : *products)
            if (product.Sku == sku)
            {
                product.NativeCost = cost;
                product.NativeCurrency = currency;
            }
    Changed();
}
}
