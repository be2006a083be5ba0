/*
 * Converts levels between the form their file has and the form the editor works on. ToEditorModel
 * merges the two lists of cells into EditorBubbles and fills in missing goals and fail conditions.
 * ToBubbleLevelVo goes back through Write, which sorts the cells, orders the goals and drops
 * unused buckets and empty parts. AsWritten sends a level through the same steps, so that the two
 * results can be compared.
 */
#include "tools/editor/file/bubble_editor_model_mapper.h"

#include "level/characters/level_character_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "tools/editor/model/bubble_editor_setting.h"
#include "tools/editor/model/collectibles.h"

#include <algorithm>
#include <iterator>
#include <unordered_map>

namespace velmora
{
namespace
{
// A cell's mark and what is placed there are two entries of the file, and one cell of the editor.
std::vector<BubbleEditorVo> ToEditorCells(const BubbleLevelVo& level)
{
    std::vector<BubbleEditorVo> cells;
    std::unordered_map<std::string, std::size_t> known;
    for (auto* list : {&level.VirtualBubbles, &level.Bubbles})
        for (auto& cell : *list)
        {
            BubbleEditorVo read(cell);
            // The map keeps positions, not pointers, because the vector may move its elements as
            // it grows. A coordinate seen again adds its types to the first entry.
            auto [at, isNew] = known.emplace(cell.Coordinate, cells.size());
            if (isNew)
                cells.push_back(std::move(read));
            else
                std::ranges::copy(read.TypesIndices, std::back_inserter(cells[at->second].TypesIndices));
        }
    return cells;
}

// Below zero it is for the rest of the level.
bool IsBucketUsed(const BucketVo& bucket)
{
    // A count of -1 is kept whatever the weights are; 5 shots with no weight above 0, or a count
    // of 0, are dropped.
    return bucket.ShotsCount < 0 ||
           (bucket.ShotsCount > 0 && std::ranges::any_of(bucket.Weights, [](int weight) { return weight > 0; }));
}

// The grid may have changed since they became a goal.
void RenewCollectibles(std::vector<LevelGoalVO>& goals, const std::vector<BubbleEditorVo>& cells)
{
    auto kinds = FindCollectibles(cells);
    // With no kind or several in the grid, the goal keeps the types it had.
    for (auto& goal : goals)
        if (goal.LevelGoalType == LevelGoalType::CollectBubbles && kinds.size() == 1)
            goal.GridItemTypes = {kinds[0].begin(), kinds[0].end()};
}

BubbleLevelVo Write(BubbleLevelVo level, std::vector<BubbleEditorVo> cells)
{
    // The order is that of text, so "10_0" comes before "2_0". It keeps the order in which cells
    // were placed from showing in the file.
    std::ranges::stable_sort(cells, {}, &BubbleEditorVo::Coordinate);
    std::vector<BubbleVo> written;
    for (auto& cell : cells)
        written.push_back(cell.ToBubbleVo());
    level.SetBubblesAndVirtualBubbles(written);

    std::erase_if(level.Buckets, [](auto& bucket) { return !IsBucketUsed(bucket); });
    if (!level.Goals || level.Goals->empty())
        level.Goals = {{LevelGoalType::CleaAllBubbles}};
    // The first one says what kind of level it is.
    std::ranges::stable_partition(*level.Goals, [](auto& goal) { return goal.LevelGoalType == LevelGoalType::LeadUp; });
    RenewCollectibles(*level.Goals, cells);
    if (std::ranges::count(level.CharacterIds, EnumName(CharacterId::Diz)) == 0)
        level.DizCharacterProgressionConfig.reset();
    if (level.Tutorial && level.Tutorial->IsEmpty())
        level.Tutorial.reset();
    // A single cost of 0 drops the whole list.
    if (std::ranges::count(level.ScoreStarCosts, 0) > 0)
        level.ScoreStarCosts.clear();
    return level;
}

// Without them the game ends a level when the shots are used up.
void CompleteFailConditions(BubbleLevelVo& level)
{
    if (!level.FailConditions)
        level.FailConditions = {{LevelFailConditionType::OutOfShots}};
}
}

BubbleLevelVo BubbleEditorModelMapper::ToBubbleLevelVo(const BubbleEditorModel& model)
{
    // Write gets a copy of the model's BubbleLevelVo part, so the model itself isn't changed.
    return Write(model, model.EditorBubbles);
}

void BubbleEditorModelMapper::ToEditorModel(const BubbleLevelVo& level, BubbleEditorModel& model)
{
    static_cast<BubbleLevelVo&>(model) = level;
    model.EditorBubbles = ToEditorCells(level);
    // From here on the editor's cells live in EditorBubbles only.
    model.Bubbles.clear();
    model.VirtualBubbles.clear();
    CompleteFailConditions(model);
    if (!model.Goals)
        model.Goals.emplace();
}

BubbleLevelVo BubbleEditorModelMapper::AsWritten(const BubbleLevelVo& level)
{
    auto written = Write(level, ToEditorCells(level));
    // ToEditorModel adds this default as well; without it here, an unedited level lacking fail
    // conditions would look changed.
    CompleteFailConditions(written);
    return written;
}

BubbleLevelVo BubbleEditorModelMapper::DefaultLevel(std::string id)
{
    BubbleLevelVo level;
    level.Id = std::move(id);
    level.Version = "v1";
    level.Revision = "1";
    level.ShotsCount = BubbleEditorConst::DefaultLevelShotsCount;
    level.Goals = {{LevelGoalType::CleaAllBubbles}};
    level.FailConditions = {{LevelFailConditionType::OutOfShots}};
    return level;
}

BubbleLevelVo BubbleEditorModelMapper::ReadLevel(std::string_view text, std::string_view fileName)
{
    InMemoryPlayerPrefsRepository noWishes;
    return BubbleLevelVoFactory(noWishes).ParseLevel(text, fileName);
}
}
