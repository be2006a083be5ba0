/*
 * The player's achievements live in two sets of ids, read from the preferences at construction and
 * written back after each change that took effect. Unlocking puts an id into both sets; collecting
 * takes it out of the ready one alone. Both work in the same order: change the sets, save, then
 * tell the listeners.
 */
#include "economy/achievements/user_achievements_model.h"

#include "engine/base/log.h"
#include "engine/events/tell.h"
#include "engine/text/text.h"

namespace velmora
{
namespace
{
// Saved ids are found under these exact keys. A changed spelling would leave what players already
// have unread.
constexpr auto UnlockedKey = "Achievements.UnclockedIds";
constexpr auto ReadyToCollectKey = "Achievements.ReadyToCollectIds";

// Empty pieces are dropped, so "a,,b" gives a and b, and an empty text gives no ids.
std::set<AchievementId> ReadIds(const std::string& text)
{
    std::set<AchievementId> ids;
    for (auto id : Split(text, ','))
        if (!id.empty())
            ids.emplace(id);
    return ids;
}

// The set {b, a} is written as "a,b". The comma is the separator, so an id must not contain one.
std::string WriteIds(const std::set<AchievementId>& ids)
{
    std::string text;
    for (auto& id : ids)
        text += (text.empty() ? "" : ",") + id;
    return text;
}
}

UserAchievementsModel::UserAchievementsModel(IPlayerPrefsRepository& preferences)
    : _preferences(preferences)
    , _unlockedAchievements(ReadIds(preferences.GetString(UnlockedKey, "")))
    , _readyToCollectAchievements(ReadIds(preferences.GetString(ReadyToCollectKey, "")))
{
}

void UserAchievementsModel::Save()
{
    _preferences.SetString(UnlockedKey, WriteIds(_unlockedAchievements));
    _preferences.SetString(ReadyToCollectKey, WriteIds(_readyToCollectAchievements));
}

void UserAchievementsModel::UnlockAchievements(const std::vector<AchievementId>& ids)
{
    // Keeps only ids that are new. An id given twice in one call is logged the second time and
    // announced once.
    std::vector<AchievementId> unlocked;
    for (auto& id : ids)
        if (!_unlockedAchievements.insert(id).second)
            LogError("Achievement already unlocked, {}=\"{}\"", "achievementId", id);
        else
        {
            if (!_readyToCollectAchievements.insert(id).second)
                LogError("Achievement already ready to collect, {}=\"{}\"", "achievementId", id);
            unlocked.push_back(id);
        }
    if (unlocked.empty())
        return;
    // Saved first: whatever a listener does, nobody gets a reward twice.
    Save();
    // The loop runs over a local list, since a listener may collect the achievement at once and
    // change the ready set.
    for (auto& id : unlocked)
        Tell("An achievement is unlocked", AchievementUnlocked, id);
}

void UserAchievementsModel::CollectAchievements(const std::vector<AchievementId>& ids)
{
    // An id that is not ready is logged and skipped; the others in the call still go through.
    std::vector<AchievementId> collected;
    for (auto& id : ids)
        if (_readyToCollectAchievements.erase(id))
            collected.push_back(id);
        else
            LogError("Achievement is not available to collect, {}=\"{}\"", "achievementId", id);
    if (collected.empty())
        return;
    Save();
    for (auto& id : collected)
        Tell("An achievement is collected", AchievementCollected, id);
}
}
