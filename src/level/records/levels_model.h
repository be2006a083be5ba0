#pragma once

#include "foundation/preferences/player_prefs_repository.h"
#include "level/file/bubble_level_vo.h"
#include "level/file/level_fail_condition_type.h"
#include "level/file/level_goal_type.h"
#include "level/records/level_vo.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
enum class LevelType : std::int32_t
{
    Tournaments = -1,
    Regular = 0
};

// A level's tutorial, its cells as the grid counts them.
struct LevelTutorialVo
{
    LevelTutorialVo() = default;
    explicit LevelTutorialVo(const LevelTutorialVO& tutorial);

    std::string Message;
    std::optional<std::vector<Vec2Int>> TutorialItems;
};

// The level being played, for whoever wants to know: filled before its scene loads, kept up to date while it is
// played, and read afterwards. Only the number of attempts is saved.
class LevelsModel
{
public:
    static constexpr const char* LevelIterationsCountPrefsKey = "User.LevelStartCount";

    explicit LevelsModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    float EditorScrollPosition = 0;
    std::string LevelJsonData;
    velmora::LevelGoalType LevelGoalType = velmora::LevelGoalType::CleaAllBubbles;
    std::vector<LevelFailConditionPayload> LevelFailConditionPayloads;
    std::string LevelName;
    std::string LevelFileId;
    std::string LevelFileVersion;
    std::string LevelFileRevision;
    std::string LevelConfigFilePath;
    std::vector<TutorialStep> TutorialSteps;
    std::optional<velmora::LevelTutorialVo> LevelTutorialVo;
    float Complexity = 0;
    float ClusterProbability = 0;
    int LevelId = 0;
    int BubblesToClearLeft = 0;
    int ShotsLeft = 0;
    int GoalsInitialCount = 0;
    int GoalItemsLeft = 0;
    int LevelCoinsReward = 0;
    int RewardPerShot = 0;
    int ChargeableBoosterMaxCharge = 0;
    velmora::LevelDifficulty LevelDifficulty = velmora::LevelDifficulty::Regular;
    velmora::LevelType LevelType = velmora::LevelType::Regular;
    int RoomIndex = 0;

    // For a level that its maker tries, whatever the catalogue teaches in that place.
    void TeachOnlyWhatIsInTheFile()
    {
        TutorialSteps.clear();
        if (LevelTutorialVo)
            TutorialSteps = {TutorialStep::Highlight};
    }

    // How often the player has fired at least one shot at the current level.
    int LevelIterationsCount() const { return _preferences.GetInt(LevelIterationsCountPrefsKey); }
    void SetLevelIterationsCount(int count) { _preferences.SetInt(LevelIterationsCountPrefsKey, count); }

    // Infinite, or no number at all, for a level without goal items.
    float GoalLeftPercentage() const
    {
        return static_cast<float>(GoalItemsLeft) * 100 / static_cast<float>(GoalsInitialCount);
    }

private:
    IPlayerPrefsRepository& _preferences;
};
}
