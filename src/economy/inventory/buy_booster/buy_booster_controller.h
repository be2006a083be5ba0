#pragma once

#include "economy/coins/coins_provider.h"
#include "economy/inventory/buy_booster/buy_booster_config.h"
#include "economy/inventory/user_inventory_model.h"

namespace velmora
{
// Sells packs of boosters for coins.
class BuyBoosterController
{
public:
    BuyBoosterController(CoinsProvider& coins, const BuyBoosterConfig& config, IUserInventoryModel& inventory,
                         ISendAnalyticsController& sendAnalyticsController)
        : _coins(coins)
        , _config(config)
        , _inventory(inventory)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    // Who is short of coins is offered some. False when there is no deal.
    Task<bool> TryBuyBooster(GridItemType boosterType);

private:
    CoinsProvider& _coins;
    const BuyBoosterConfig& _config;
    IUserInventoryModel& _inventory;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
