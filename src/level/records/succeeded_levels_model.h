#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "level/results/level_result.h"

#include <map>
#include <string>
#include <vector>

namespace velmora
{
// Where each won level is kept.
struct SucceededLevelsModelPrefsKeys
{
    static std::string GetLevelKey(int level) { return "FinishedLevelData." + std::to_string(level); }
    static std::string GetRetryCountLevelKey(int level) { return GetLevelKey(level) + ".RetryCount"; }
    static std::string GetComplexityKey(int level) { return GetLevelKey(level) + ".Complexity"; }
    static std::string GetCompletionDate(int level) { return GetLevelKey(level) + ".CompletionDate"; }
    static std::string GetCompletionGrades(int level) { return GetLevelKey(level) + ".CompletionGrades"; }
    // Kept by older versions of the game, and removed since.
    static std::string GetMovesUsedLevelKey(int level) { return GetLevelKey(level) + ".MovesUsed"; }
    static std::string GetPreLevelBoostersUsedLevelKey(int level)
    {
        return GetLevelKey(level) + ".PreLevelBoostersUsed";
    }
    static std::string GetBoostersUsedLevelKey(int level) { return GetLevelKey(level) + ".BoostersUsed"; }
};

// Every level the player has won: how hard it was, when, and how it went.
class SucceededLevelsModel : public IInitializable
{
public:
    explicit SucceededLevelsModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    void Initialize() override
    {
        _preferences.PreferencesDeleted.Add(this, [this] { _loadedCompletionDate.clear(); });
    }

    void AddLevelData(int level, int retryCount, float complexity,
                      const std::vector<CompletionGrade>& completionGrades);
    int GetRetryCount(int level) const;
    float GetComplexity(int level) const;
    std::vector<CompletionGrade> GetCompletionGrades(int level) const;

    // Levels won on a day of play, over the last `daysCount` days before `to`, counted down from `level`. The first
    // levels are too quick to tell anything and don't count.
    float GetAverageLevelsPerDay(DateTime to, float daysCount, int level);

private:
    static constexpr int FirstCountedLevel = 20;

    IPlayerPrefsRepository& _preferences;
    std::map<int, DateTime> _loadedCompletionDate;
};
}
