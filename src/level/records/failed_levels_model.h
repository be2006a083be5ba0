#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "level/file/bubble_level_vo.h"
#include "level/results/level_result.h"

#include <optional>
#include <vector>

namespace velmora
{
// How the player has failed the current level so far, and how much easier that makes the next attempt.
class FailedLevelsModel : public IInitializable
{
public:
    explicit FailedLevelsModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    void Initialize() override
    {
        _preferences.PreferencesDeleted.Add(this, [this] { _completionGrades.reset(); });
    }

    const std::vector<CompletionGrade>& CompletionGrades() const;
    int FailsCount() const { return static_cast<int>(CompletionGrades().size()); }
    int HardFailsCount() const;
    void AddLevelGrade(CompletionGrade grade);
    void ResetFails();

    // The chance, in percent, that neighbouring colours are joined at the start of the attempt after `iteration`
    // others. Hard failures count more, and after `Complexity` attempts every failure does.
    float CalculateProbabilityForIteration(const MergeClustersVo& merge, int iteration) const;

private:
    static constexpr const char* PrefsKey = "FailedLevelsModelKey";
    void SaveGrades();

    DravoLoggerOf<FailedLevelsModel> _logger;
    IPlayerPrefsRepository& _preferences;
    mutable std::optional<std::vector<CompletionGrade>> _completionGrades;
};
}
