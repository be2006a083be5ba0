#include "lobby/levels_milestone/levels_milestone_model.h"

#include "engine/text/text.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr auto UnlockedMilestonesKey = "LevelsMilestone.UnlockedMilestones";
constexpr auto CollectedMilestoneKey = "LevelsMilestone.CollectedMilestones";

bool Contains(const std::string& levels, int level)
{
    auto all = Split(levels, ',');
    return std::ranges::find(all, std::to_string(level)) != all.end();
}
}

void LevelsMilestoneModel::Add(const char* key, int level)
{
    auto levels = _preferences.GetString(key, "");
    if (!Contains(levels, level))
        _preferences.SetString(key, levels + (levels.empty() ? "" : ",") + std::to_string(level));
}

void LevelsMilestoneModel::UnlockMilestone(int level)
{
    Add(UnlockedMilestonesKey, level);
}

void LevelsMilestoneModel::CollectMilestone(int level)
{
    Add(CollectedMilestoneKey, level);
}

bool LevelsMilestoneModel::IsMilestoneUnlocked(int level) const
{
    return Contains(_preferences.GetString(UnlockedMilestonesKey, ""), level);
}

bool LevelsMilestoneModel::IsMilestoneCollected(int level) const
{
    return Contains(_preferences.GetString(CollectedMilestoneKey, ""), level);
}
}
