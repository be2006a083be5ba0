/*
 * Deletes outdated saved keys at initialization.
 */
#include "level/records/finished_levels_model_patcher.h"

#include "level/records/succeeded_levels_model.h"

namespace velmora
{
using Keys = SucceededLevelsModelPrefsKeys;

void FinishedLevelsModelPatcher::Initialize()
{
    DeleteIfPresent("User.RetryCount");
    DeleteIfPresent("User.ShotsUsed");
    // The moves key of level 1 stands for the whole set: without it the loop is spared. The loop
    // deletes that key too, once it reaches level 1, so later starts stop here.
    if (!_preferences.HasKey(Keys::GetMovesUsedLevelKey(1)))
        return;
    for (int level = 0; level <= _user.UserLevel(); level++)
    {
        DeleteIfPresent(Keys::GetPreLevelBoostersUsedLevelKey(level));
        DeleteIfPresent(Keys::GetBoostersUsedLevelKey(level));
        DeleteIfPresent(Keys::GetMovesUsedLevelKey(level));
    }
}

void FinishedLevelsModelPatcher::DeleteIfPresent(const std::string& key)
{
    if (_preferences.HasKey(key))
        _preferences.DeleteKey(key);
}
}
