/*
 * Tracks the player's progress as two sets of ids and raises an event for each change. No state is
 * kept for "collected": it follows from the two sets. The interface answers such questions itself
 * from the two getters, so an implementation supplies just the sets and the two changes.
 */
#pragma once

#include "economy/achievements/achievement_configuration.h"
#include "foundation/preferences/player_prefs_repository.h"

#include <set>

namespace velmora
{
// What the player has reached, and what of it still waits to be collected.
class IUserAchievementsModel
{
public:
    virtual ~IUserAchievementsModel() = default;

    Event<const AchievementId&> AchievementUnlocked;
    Event<const AchievementId&> AchievementCollected;

    virtual const std::set<AchievementId>& UnlockedAchievements() const = 0;
    // Refers to the living set, which collecting shrinks; copy it before collecting inside a loop.
    virtual const std::set<AchievementId>& ReadyToCollectAchievements() const = 0;
    bool IsUnlocked(const AchievementId& id) const { return UnlockedAchievements().contains(id); }
    // With a and b unlocked and b still ready, a is collected and b is not. An id never unlocked
    // gives false.
    bool IsCollected(const AchievementId& id) const
    {
        return IsUnlocked(id) && !ReadyToCollectAchievements().contains(id);
    }
    virtual void UnlockAchievements(const std::vector<AchievementId>& ids) = 0;
    virtual void CollectAchievements(const std::vector<AchievementId>& ids) = 0;
};

class UserAchievementsModel : public IUserAchievementsModel
{
public:
    explicit UserAchievementsModel(IPlayerPrefsRepository& preferences);

    const std::set<AchievementId>& UnlockedAchievements() const override { return _unlockedAchievements; }
    const std::set<AchievementId>& ReadyToCollectAchievements() const override { return _readyToCollectAchievements; }
    void UnlockAchievements(const std::vector<AchievementId>& ids) override;
    void CollectAchievements(const std::vector<AchievementId>& ids) override;

private:
    void Save();

    // Must stay the first member: the constructor's list follows this order, and the sets after it
    // come from the same preferences.
    IPlayerPrefsRepository& _preferences;
    std::set<AchievementId> _unlockedAchievements;
    std::set<AchievementId> _readyToCollectAchievements;
};
}
