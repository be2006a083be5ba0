/*
 * Works out from the achievements for starting a level which boosters there are and where each
 * unlocks. All three queries go through Unlocks, which builds its list anew on each call, so they
 * share one order and one set of levels.
 */
#include "round/inventory/inventory_panel_configuration.h"

#include <algorithm>

namespace velmora
{
std::vector<InventoryPanelConfiguration::Unlock> InventoryPanelConfiguration::Unlocks() const
{
    if (!_achievements)
        return {};
    std::vector<Unlock> all;
    // Only the first of an achievement's goods is looked at. One that has no goods, or whose first
    // isn't a booster, is passed over.
    for (auto& achievement : _achievements->GetConfigurations<StartLevelAchievementUnlockCondition>())
        if (auto* booster = achievement.Goods.empty()
                                ? nullptr
                                : dynamic_cast<const GridItemTypeGoodsPayload*>(achievement.Goods.front().get()))
            all.push_back({std::get<StartLevelAchievementUnlockCondition>(achievement.UnlockCondition).Level,
                           booster->GoodsSubType()});
    // By level first, so that the search below keeps the earliest of each type: 9 A, 4 B, 6 A
    // becomes 4 B, 6 A, 9 A, and 9 A is dropped. The stable sort leaves equal levels in the order
    // of the configuration.
    std::ranges::stable_sort(all, {}, &Unlock::level);
    std::vector<Unlock> firsts;
    for (auto& unlock : all)
        if (std::ranges::find(firsts, unlock.type, &Unlock::type) == firsts.end())
            firsts.push_back(unlock);
    return firsts;
}

std::vector<GridItemType> InventoryPanelConfiguration::GetGridItemTypes() const
{
    std::vector<GridItemType> types;
    for (auto& unlock : Unlocks())
        types.push_back(unlock.type);
    return types;
}

std::optional<int> InventoryPanelConfiguration::TryGetUnlockLevel(GridItemType type) const
{
    auto unlocks = Unlocks();
    auto found = std::ranges::find(unlocks, type, &Unlock::type);
    return found == unlocks.end() ? std::nullopt : std::optional(found->level);
}

std::optional<GridItemType> InventoryPanelConfiguration::TryGetUnlockGridItemType(int levelId) const
{
    auto unlocks = Unlocks();
    // Of two boosters that unlock at the same level, the first in the list is returned. A level
    // that only repeats an earlier booster gives nothing.
    auto found = std::ranges::find(unlocks, levelId, &Unlock::level);
    return found == unlocks.end() ? std::nullopt : std::optional(found->type);
}
}
