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

const PaymentPageItem* IPaymentPageItemService::GetItem(std::string_view packageId) const
{
    auto found = std::ranges::find(Items(), packageId, &PaymentPageItem::PackageId);
    return found == Items().end() ? nullptr : &*found;
}

void PaymentPageItemService::SetItems(std::vector<PaymentPageItem> rows)
{
    int highest = rows.empty() ? 0 : std::ranges::max(rows, {}, &PaymentPageItem::PagePriority).PagePriority;
    std::erase_if(rows, [&](auto& row) { return row.PagePriority != highest; });
    _items = std::move(rows);
}

PurchaseProcessingResult PaymentPagePurchaseProcessor::Process(const MobileProduct& product)
{
    auto* offer = _items.GetItem(product.PackageId);
    if (!offer)
        return PurchaseProcessingResult::Pending;
    GoodsPayloads goods{std::make_shared<BaseGoodsPayload>(GoodsType::Coins, offer->Coins)};
    if (offer->HasGoods())
    {
        auto& bundle = _bundles.GetGoods(offer->GoodsBundleId);
        goods.insert(goods.end(), bundle.begin(), bundle.end());
    }
    _goods.AddGoods(goods, GoodsChangeReason::Payment, GoodsChangeSubReason::PaymentPage, CurrencyType::Real, -1,
                    product.BaseCostIls.ToDouble());
    return PurchaseProcessingResult::Complete;
}
}
