/*
 * Hands over what a broken jar still owes: its coins plus what can be given of the bundle sold
 * with it, in one payment.
 */
#include "offers/piggy_bank/piggy_bank_reward.h"

#include "engine/base/log.h"

namespace velmora
{
GoodsPayloads PiggyBankReward::Goods() const
{
    auto bundleId = _model.LastBreakGoodsBundleId();
    if (bundleId.empty())
        return {};
    auto* bundle = _bundles.FindGoods(bundleId);
    if (!bundle)
    {
        LogError("Nobody knows what \"{}\" holds, which was sold with the piggy bank", bundleId);
        return {};
    }
    return _service.OnlyGivable(*bundle, "What was sold with the piggy bank");
}

void PiggyBankReward::Give()
{
    if (!IsWaiting())
        return;
    GoodsPayloads goods{std::make_shared<BaseGoodsPayload>(GoodsType::Coins, Coins())};
    auto bundle = Goods();
    goods.insert(goods.end(), bundle.begin(), bundle.end());
    _service.AddGoods(goods, GoodsChangeReason::Payment, GoodsChangeSubReason::PiggyBank, CurrencyType::Real, -1,
                      _model.LastBreakPrice());
    // Done last, because the coins, the bundle and the price above are all read from this record.
    _model.ForgetLastBreak();
}
}
