#pragma once

#include "foundation/features/feature_type.h"
#include "grid/bubble_vo.h"
#include "grid/i_bubble_level_vo.h"
#include "level/file/level_fail_condition_type.h"
#include "level/file/level_goal_type.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// A feature that this level switches on or off for itself.
struct FeaturePayload
{
    velmora::FeatureType FeatureType{};
    bool IsEnabled = false;
};

// For so many generated shots: how often each of the six colours comes, in the order of GridItemTypes::Colors.
struct BucketVo
{
    int ShotsCount = 1;
    std::vector<int> Weights;
};

// After so many matches in a row, Diz throws something helpful.
struct DizCharacterProgressionCheckpointConfig
{
    int ConsecutiveMatches = 0;
    velmora::GridItemType GridItemType{};
    int GridItemTypeAmount = 0;
};

enum class BagOfBlastsSpawnedBoosterType : std::int32_t
{
    None = 0,
    CircleBlast = 1,
    RowBlast = 2
};

// What the bag of blasts puts into this level.
struct BagOfBlastsPreLevelBoosterConfig
{
    BagOfBlastsSpawnedBoosterType SpawnedBoosterType = BagOfBlastsSpawnedBoosterType::None;
    std::optional<int> SpawnedBoosterCount;

    GridItemType GetSpawnedGridItemType() const;
};

// What the level explains at its start, and the cells it points at.
struct LevelTutorialVO
{
    std::vector<std::string> Items;
    std::string Message;
    bool HasItems = false; // an empty list is a list too

    bool IsEmpty() const { return Items.empty(); }
};

// How much neighbouring colours are joined for a player who keeps failing. In the file they have other names.
struct MergeClustersVo
{
    float Complexity = 0; // "minLevelFailedAmount": after so many tries it helps more
    float MinCluster = 0; // "hardChance": a percentage, at the first try
    float MaxCluster = 0; // "easyChance": the most it rises to
    void Clear() { *this = {}; }
};

struct GenerateRowsConfig
{
    int GenerateRowAfterMissedMatchesCount = 0;
};

// A level as its file describes it. Everything but the shots and the cells may be left out.
class BubbleLevelVo : public IBubbleLevelVo
{
public:
    static constexpr int DefaultWidth = 10;

    std::string Id;
    std::string Version;
    std::string Revision;
    int ShotsCount = 0;
    std::vector<FeaturePayload> Features;
    std::vector<BubbleVo> Bubbles;
    std::vector<BubbleVo> VirtualBubbles; // marks that are never placed on the grid
    std::vector<BucketVo> Buckets;
    // Nothing: the file says nothing of them, which isn't the same as an empty list.
    std::optional<std::vector<LevelGoalVO>> Goals;
    std::vector<std::string> CharacterIds;
    std::optional<std::vector<LevelFailConditionPayload>> FailConditions;
    std::optional<std::vector<DizCharacterProgressionCheckpointConfig>> DizCharacterProgressionConfig;
    velmora::BagOfBlastsPreLevelBoosterConfig BagOfBlastsPreLevelBoosterConfig{
        BagOfBlastsSpawnedBoosterType::CircleBlast, {}};
    std::optional<LevelTutorialVO> Tutorial;
    bool IsRecolorEnabled = true;
    MergeClustersVo MergeClusters;
    std::vector<int> ScoreStarCosts;
    std::optional<velmora::GenerateRowsConfig> GenerateRowsConfig;

    bool HasGoal(LevelGoalType type) const;

    int Width() const override { return _width; }
    void SetWidth(int width) { _width = width; }
    bool AllRowsHasSameWidth() const override { return _allRowsHasSameWidth; }
    void SetAllRowsHasSameWidth(bool same) { _allRowsHasSameWidth = same; }
    int GetRowWidth(int rowIndex) const override { return _allRowsHasSameWidth ? _width : _width - (rowIndex & 1); }

    // Sorts mixed cells into what is placed and what only marks; layers that leave a cell empty leave no cell.
    void SetBubblesAndVirtualBubbles(const std::vector<BubbleVo>& cells);

private:
    int _width = DefaultWidth;
    bool _allRowsHasSameWidth = false;
};
}
