#pragma once

#include "economy/goods/goods_bundle_configuration.h"
#include "economy/goods/goods_service.h"
#include "offers/piggy_bank/piggy_bank_model.h"

namespace velmora
{
// What a broken jar owes the player: its coins, and the goods that were sold with them. It waits, also over a restart,
// until they take it.
class PiggyBankReward
{
public:
    PiggyBankReward(PiggyBankModel& model, IGoodsBundleConfigurationService& bundles, GoodsService& service)
        : _model(model)
        , _bundles(bundles)
        , _service(service)
    {
    }
    bool IsWaiting() const { return _model.LastBreakRewardedCoins().has_value(); }
    int Coins() const { return _model.LastBreakRewardedCoins().value_or(0); }
    // What comes with them. Goods that can't be given keep no coins back.
    GoodsPayloads Goods() const;
    // Once: then nothing waits any more.
    void Give();

private:
    PiggyBankModel& _model;
    IGoodsBundleConfigurationService& _bundles;
    GoodsService& _service;
};
}
