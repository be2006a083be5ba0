#include "economy/inventory/buy_booster/buy_booster_config.h"

#include "engine/base/enum_names.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace velmora
{
void BuyBoosterPopupProperties::Describe(Fields<BuyBoosterPopupProperties>& fields)
{
    fields("gridItemType", &BuyBoosterPopupProperties::GridItemType)("icon", &BuyBoosterPopupProperties::Icon);
    fields("price", &BuyBoosterPopupProperties::Price)("amount", &BuyBoosterPopupProperties::Amount);
    fields("title", &BuyBoosterPopupProperties::Title)("description", &BuyBoosterPopupProperties::Description);
}

void PersistantBuyBoosterConfig::Describe(Fields<PersistantBuyBoosterConfig>& fields)
{
    fields("boosterItemEntries", &PersistantBuyBoosterConfig::BoosterItemEntries);
}

std::shared_ptr<BuyBoosterPopupProperties> BuyBoosterConfig::GetProperties(GridItemType gridItemType) const
{
    auto& entries = _config.BoosterItemEntries;
    auto entry = std::ranges::find(entries, gridItemType, &BuyBoosterPopupProperties::GridItemType);
    if (entry == entries.end())
        throw std::invalid_argument(fmt::format("{} isn't sold", EnumName(gridItemType)));
    auto properties = std::make_shared<BuyBoosterPopupProperties>(*entry);
    for (auto [key, value] : {std::pair("CoinsPrice", &properties->Price), {"Amount", &properties->Amount}})
        if (int remote = _remoteConfig.GetValue(std::string(EnumName(gridItemType)) + key, 0, true); remote >= 1)
            *value = remote;
    return properties;
}
}
