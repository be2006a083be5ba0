#pragma once

#include "economy/achievements/achievement_configuration.h"

#include <optional>
#include <vector>

namespace velmora
{
// Which boosters a level's panel offers, and from which level on each can be used: the level whose beginning is
// rewarded with it for the first time.
class InventoryPanelConfiguration
{
public:
    // Without achievements there are none.
    explicit InventoryPanelConfiguration(const IAchievementsConfigurationService* achievements)
        : _achievements(achievements)
    {
    }
    // In the order in which they unlock, which is that of the panel's buttons.
    std::vector<GridItemType> GetGridItemTypes() const;
    std::optional<int> TryGetUnlockLevel(GridItemType type) const;
    // The one that is new in this level.
    std::optional<GridItemType> TryGetUnlockGridItemType(int levelId) const;

private:
    struct Unlock
    {
        int level = 0;
        GridItemType type{};
    };
    std::vector<Unlock> Unlocks() const;

    const IAchievementsConfigurationService* _achievements;
};
}
