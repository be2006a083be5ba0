#pragma once

#include "config/common/common_remote_config.h"
#include "engine/drawing/sprite.h"
#include "engine/screens/window_controller.h"
#include "grid/grid_item_type.h"

#include <memory>

namespace velmora
{
// A pack of boosters, as players can buy it within a level.
struct BuyBoosterPopupProperties : WindowProperties
{
    velmora::GridItemType GridItemType{};
    Sprite Icon;
    int Price = 0; // in coins
    int Amount = 0;
    std::string Title;
    std::string Description;

    static void Describe(Fields<BuyBoosterPopupProperties>& fields);
};

// What is sold while nobody steers the game from outside: assets/settings/buy_boosters.json.
struct PersistantBuyBoosterConfig
{
    std::vector<BuyBoosterPopupProperties> BoosterItemEntries;

    static void Describe(Fields<PersistantBuyBoosterConfig>& fields);
};

class BuyBoosterConfig
{
public:
    BuyBoosterConfig(const PersistantBuyBoosterConfig& config, const ICommonRemoteConfig& remoteConfig)
        : _config(config)
        , _remoteConfig(remoteConfig)
    {
    }
    // At today's price. An error for a booster that isn't sold.
    std::shared_ptr<BuyBoosterPopupProperties> GetProperties(GridItemType gridItemType) const;

private:
    const PersistantBuyBoosterConfig& _config;
    const ICommonRemoteConfig& _remoteConfig;
};
}
