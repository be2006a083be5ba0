/*
 * Keeps the payment page's offers and hands out what a bought one contains. SetItems picks the
 * rows to show and builds a wider list for lookups; the purchase processor finds the offer there
 * by package id, then adds its coins and bundle to the player's goods.
 */
#include "economy/shop/payment_page/payment_page_item.h"

namespace velmora
{
void PaymentPageItem::Describe(Columns<PaymentPageItem>& columns)
{
    columns.Required("store_name", &PaymentPageItem::StoreName)
        .Required("page_priority", &PaymentPageItem::PagePriority)
        .Required("folded_line_order", &PaymentPageItem::FoldedLineOrder)
        .Required("line_order", &PaymentPageItem::LineOrder)
        .Required("package_id", &PaymentPageItem::PackageId)
        .Required("coins", &PaymentPageItem::Coins)
        .Required("goods_bundle_id", &PaymentPageItem::GoodsBundleId)
        .Required("item_name", &PaymentPageItem::ItemName)
        .Required("item_label", &PaymentPageItem::ItemLabel)
        .Required("ui_skin", &PaymentPageItem::UiSkin)
        .Of<AConfigPayload>();
}

// Only rows of the highest priority are shown: of priorities 1, 3 and 3, the last two remain. The
// others stay findable, so a purchase can be matched to a row that isn't on the page.
void PaymentPageItemService::SetItems(std::vector<PaymentPageItem> rows, const std::vector<PaymentPageItem>& all)
{
    _items.clear();
    // std::ranges::max needs at least one element, hence the check; with no rows nothing is copied
    // and the 0 goes unused.
    int highest = rows.empty() ? 0 : std::ranges::max(rows, {}, &PaymentPageItem::PagePriority).PagePriority;
    std::ranges::copy_if(rows, std::back_inserter(_items), [&](auto& row) { return row.PagePriority == highest; });
    // Shown rows go in first because GetItem takes the first match. Rows appear twice in the list,
    // which does no harm to the search, and a shown offer wins over another with the same package
    // id.
    _all = _items;
    _all.insert(_all.end(), rows.begin(), rows.end());
    _all.insert(_all.end(), all.begin(), all.end());
}

// Null when the package is unknown. The pointer leads into _all, so it must not be kept past the
// next SetItems.
const PaymentPageItem* PaymentPageItemService::GetItem(std::string_view packageId) const
{
    auto found = std::ranges::find(_all, packageId, &PaymentPageItem::PackageId);
    return found == _all.end() ? nullptr : &*found;
}

PurchaseProcessingResult PaymentPagePurchaseProcessor::Process(const MobileProduct& product)
{
    auto* offer = _items.GetItem(product.PackageId);
    // Without its offer the content is unknown, so nothing is added and the purchase isn't
    // reported as complete.
    if (!offer)
        return PurchaseProcessingResult::Pending;
    // Coins and bundle go into one AddGoods call, so the whole purchase is booked under one reason
    // and one cost.
    GoodsPayloads goods{std::make_shared<BaseGoodsPayload>(GoodsType::Coins, offer->Coins)};
    auto bundle = PurchasedGoods(product);
    goods.insert(goods.end(), bundle.begin(), bundle.end());
    _goods.AddGoods(goods, GoodsChangeReason::Payment, GoodsChangeSubReason::PaymentPage, CurrencyType::Real, -1,
                    product.BaseCostIls.ToDouble());
    return PurchaseProcessingResult::Complete;
}

// The bundle only, without the offer's own coins, which PurchasedCoins tells. Empty for an unknown
// package or an offer without goods.
GoodsPayloads PaymentPagePurchaseProcessor::PurchasedGoods(const MobileProduct& product) const
{
    auto* offer = _items.GetItem(product.PackageId);
    return offer && offer->HasGoods() ? _bundles.GetGoods(offer->GoodsBundleId) : GoodsPayloads{};
}

// The flag for success is ignored: a failed purchase reports the coins it would have brought.
// Coins inside the bundle aren't counted.
int PaymentPagePurchaseProcessor::PurchasedCoins(const MobileProduct& product, bool) const
{
    auto* offer = _items.GetItem(product.PackageId);
    return offer ? offer->Coins : 0;
}
}
