/*
 * Sets the game up for a trial and puts it back afterwards. Begin keeps the real boosters and
 * session counts in _before, switches features and parks the count of attempts in the preferences;
 * End undoes all of it. A filled _before is also what IsTrial asks for, so both hang on one value.
 * Each scene that is installed goes through OnSceneInstalling, which decides whether the trial
 * goes on.
 */
#include "tools/editor/trial/trial_conditions.h"

#include "engine/base/log.h"
#include "engine/scene/scene_manager.h"
#include "foundation/scenes/scene_loader.h"

namespace velmora
{
namespace
{
constexpr const char* AttemptsPrefsKey = "BubbleEditor.LevelStartCount";
}

void TrialConditions::Initialize()
{
    // A count still parked here is from a program that ended during a trial.
    RestoreAttempts();
    SceneManager::Installing.Add(this, [this](const std::string& scene, Container&) { OnSceneInstalling(scene); });
}

void TrialConditions::Dispose()
{
    SceneManager::Installing.Remove(this);
    End();
}

// A level that is begun anew is still a trial. Every other scene or level ends it.
void TrialConditions::OnSceneInstalling(const std::string& scene)
{
    if (!IsTrial())
        return;
    // The first scene after Begin fixes which level is tried; later ones are compared with it.
    if (!_tried)
        _tried = _record.LevelJsonData;
    if (scene != SceneNames::Level || *_tried != _record.LevelJsonData)
        End();
}

void TrialConditions::Begin(std::optional<int> levelInCatalogue, bool withBagOfBlasts)
{
    // Without this, a second Begin would keep the borrowed values as the real ones.
    End();
    _before = {_boosters, _session.TotalSucceededLevelsCount, _session.ConsecutiveLevelSuccessCount,
               _session.TotalFailedLevelsCount};
    using enum FeatureType;
    for (auto type : {WinStreak, CollectionEvent, DailyBonus, Inventory, PiggyBank, Tournaments})
        _borrowed.Switch(type, false);
    // If it unlocks at level 12, level 11 of the catalogue goes without and level 12 has it. With
    // no unlock level, 0 counts.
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

    // Parked before it is set to 0, and not in _before, which is lost with the program.
    _preferences.SetInt(AttemptsPrefsKey, _record.LevelIterationsCount());
    _record.SetLevelIterationsCount(0);
}

void TrialConditions::End()
{
    if (!_before)
        return;
    // Emptied first: from here on IsTrial is false, and another End does nothing.
    auto before = *std::exchange(_before, {});
    _tried.reset();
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
    // A key left behind would put an old count over a newer one at the next start.
    _preferences.DeleteKey(AttemptsPrefsKey);
}
}
