#include "tools/editor/trial/trial_conditions.h"

#include "engine/base/log.h"

namespace velmora
{
namespace
{
constexpr const char* AttemptsPrefsKey = "BubbleEditor.LevelStartCount";
}

void TrialConditions::Begin(std::optional<int> levelInCatalogue, bool withBagOfBlasts)
{
    End();
    _before = {_boosters, _session.TotalSucceededLevelsCount, _session.ConsecutiveLevelSuccessCount,
               _session.TotalFailedLevelsCount};
    using enum FeatureType;
    for (auto type : {WinStreak, CollectionEvent, DailyBonus, Inventory})
        _borrowed.Switch(type, false);
    _borrowed.Switch(ChargeableBooster,
                     !levelInCatalogue ||
                         *levelInCatalogue >= _features.TryGetUnlockLevel(ChargeableBooster).value_or(0));
    if (withBagOfBlasts && !_features.IsFeatureEnabled(PreLevelBoosters))
        LogInfo("Enabled PreLevelBoosters feature because bag of blasts was enabled in Level Editor");
    _borrowed.Switch(PreLevelBoosters, withBagOfBlasts);

    _boosters.SelectedPreLevelBoosters.clear();
    if (withBagOfBlasts)
        _boosters.SelectedPreLevelBoosters.Add(PreLevelBooster::BagOfBlasts);
    _boosters.SpendAndDisableBoostersOnUse = false;

    _preferences.SetInt(AttemptsPrefsKey, _record.LevelIterationsCount());
    _record.SetLevelIterationsCount(0);
}

void TrialConditions::End()
{
    if (!_before)
        return;
    auto before = *std::exchange(_before, {});
    _borrowed.GiveBack();
    _boosters = before.boosters;
    _session.TotalSucceededLevelsCount = before.succeededLevels;
    _session.ConsecutiveLevelSuccessCount = before.succeededInARow;
    _session.TotalFailedLevelsCount = before.failedLevels;
    RestoreAttempts();
}

void TrialConditions::RestoreAttempts()
{
    if (!_preferences.HasKey(AttemptsPrefsKey))
        return;
    _record.SetLevelIterationsCount(_preferences.GetInt(AttemptsPrefsKey));
    _preferences.DeleteKey(AttemptsPrefsKey);
}
}
