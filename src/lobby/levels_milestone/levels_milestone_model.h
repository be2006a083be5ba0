#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <vector>

namespace velmora
{
// The milestones that the player has stood at, and those whose reward was collected.
class LevelsMilestoneModel
{
public:
    explicit LevelsMilestoneModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }
    void UnlockMilestone(int level);
    void CollectMilestone(int level);
    bool IsMilestoneUnlocked(int level) const;
    bool IsMilestoneCollected(int level) const;
    bool IsMilestoneReadyToCollect(int level) const
    {
        return IsMilestoneUnlocked(level) && !IsMilestoneCollected(level);
    }

private:
    void Add(const char* key, int level);

    IPlayerPrefsRepository& _preferences;
};
}
