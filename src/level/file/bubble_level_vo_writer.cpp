/*
 * Writes a level back as JSON text that ParseLevel can read. WriteLevel builds one object with the
 * member names that the factory looks for, and the helpers above it turn lists and optional parts
 * into Json values. An empty Json stands for something the level doesn't have, and the reader then
 * keeps its default. Where an empty list differs from none, as with goals and fail conditions, the
 * two are written differently.
 */
#include "level/file/bubble_level_vo_writer.h"

#include "engine/data/json.h"

namespace velmora
{
namespace
{
// Cells are written as a list with ids, not as the compact text. Gaps need no entry, and the
// coordinates don't depend on the width when they are read back.
Json CellsToJson(const std::vector<BubbleVo>& cells)
{
    auto json = Json::Array();
    for (auto& cell : cells)
        json.Add(Json::Object({{"id", cell.Coordinate}, {"types", cell.Types}}));
    return json;
}

Json FeaturesToJson(const std::vector<FeaturePayload>& features)
{
    // Features are a plain vector, so no value and an empty list read back the same.
    if (features.empty())
        return {};
    auto json = Json::Array();
    for (auto& feature : features)
        json.Add(Json::Object({{"type", feature.FeatureType}, {"enabled", feature.IsEnabled}}));
    return json;
}

Json BucketsToJson(const std::vector<BucketVo>& buckets)
{
    auto json = Json::Array();
    for (auto& bucket : buckets)
        json.Add(Json::Object({{"shotsCount", bucket.ShotsCount}, {"weights", bucket.Weights}}));
    return json;
}

// Goals and fail conditions have names; only what belongs to their kind is written.
Json GoalsToJson(const std::optional<std::vector<LevelGoalVO>>& goals)
{
    // No goals and an empty list must stay different: the first gives no value, the second an
    // empty array.
    if (!goals)
        return {};
    auto json = Json::Array();
    for (auto& goal : *goals)
    {
        // The name goes out as EnumName spells it, since ReadKind looks it up by its exact
        // spelling.
        auto written = Json::Object({{"LevelGoalType", EnumName(goal.LevelGoalType)}});
        // The reader takes these types for CollectBubbles alone, so for another kind they would be
        // lost anyway.
        if (goal.LevelGoalType == LevelGoalType::CollectBubbles)
            written.Set("gridItemTypes", goal.GridItemTypes);
        json.Add(std::move(written));
    }
    return json;
}

Json FailConditionsToJson(const std::optional<std::vector<LevelFailConditionPayload>>& conditions)
{
    if (!conditions)
        return {};
    auto json = Json::Array();
    for (auto& condition : *conditions)
    {
        auto written = Json::Object({{"LevelFailConditionType", EnumName(condition.LevelFailConditionType)}});
        // A condition keeps only the number of its own kind. For example, TimeSpan with RowsCount
        // 5 and Seconds 60 writes 60 and drops the 5; SinkLevel and OutOfShots write just their
        // name.
        if (condition.LevelFailConditionType == LevelFailConditionType::RowsCountExceeded)
            written.Set("rows_count", condition.RowsCount);
        if (condition.LevelFailConditionType == LevelFailConditionType::TimeSpan)
            written.Set("seconds", condition.Seconds);
        json.Add(std::move(written));
    }
    return json;
}

Json DizToJson(const std::optional<std::vector<DizCharacterProgressionCheckpointConfig>>& checkpoints)
{
    if (!checkpoints)
        return {};
    auto json = Json::Array();
    for (auto& checkpoint : *checkpoints)
        json.Add(Json::Object({{"consecutiveMatches", checkpoint.ConsecutiveMatches},
                               {"gridItemType", checkpoint.GridItemType},
                               {"gridItemTypeAmount", checkpoint.GridItemTypeAmount}}));
    // The list sits inside an object, because ParseLevel looks for "checkpoints" within this
    // member. An empty list still gives the object.
    return Json::Object({{"checkpoints", std::move(json)}});
}

Json TutorialToJson(const std::optional<LevelTutorialVO>& tutorial)
{
    if (!tutorial)
        return {};
    // HasItems decides, not the list: while it is false, Items aren't written even if there are
    // some. Code that fills Items by hand must set it too.
    return Json::Object(
        {{"items", tutorial->HasItems ? Json(tutorial->Items) : Json()}, {"message", tutorial->Message}});
}
}

std::string WriteLevel(const BubbleLevelVo& level)
{
    auto& bag = level.BagOfBlastsPreLevelBoosterConfig;
    auto& merge = level.MergeClusters;
    // Stays empty unless the level has the config. The optional is tested and not its number, so a
    // count of 0 is written as well.
    Json rows;
    if (auto& config = level.GenerateRowsConfig)
        rows.Set("generate_row_after_missed_matches_count", config->GenerateRowAfterMissedMatchesCount);
    // These names must match the ones in the factory. If one is changed only here, the reader
    // takes the member for missing and uses its default without an error.
    return Json::Object(
               {{"id", level.Id},
                {"version", level.Version},
                {"revision", level.Revision},
                {"shotsCount", level.ShotsCount},
                {"width", level.Width()},
                {"all_rows_has_same_width", level.AllRowsHasSameWidth()},
                {"features", FeaturesToJson(level.Features)},
                {"bubbles", CellsToJson(level.Bubbles)},
                {"virtual_bubbles", CellsToJson(level.VirtualBubbles)},
                {"buckets", BucketsToJson(level.Buckets)},
                {"goals", GoalsToJson(level.Goals)},
                {"characterIds", level.CharacterIds.empty() ? Json() : Json(level.CharacterIds)},
                {"failConditions", FailConditionsToJson(level.FailConditions)},
                {"dizCharacterProgressionConfig", DizToJson(level.DizCharacterProgressionConfig)},
                {"bagOfBlastsPreLevelBoosterConfig", Json::Object({{"spawnedBoosterType", bag.SpawnedBoosterType},
                                                                   {"spawnedBoosterCount", bag.SpawnedBoosterCount}})},
                {"tutorial", TutorialToJson(level.Tutorial)},
                {"IsRecolorEnabled", level.IsRecolorEnabled},
                {"mergeClusters", Json::Object({{"minLevelFailedAmount", merge.Complexity},
                                                {"hardChance", merge.MinCluster},
                                                {"easyChance", merge.MaxCluster}})},
                {"scoreStarCosts", level.ScoreStarCosts.empty() ? Json() : Json(level.ScoreStarCosts)},
                {"generate_rows_config", std::move(rows)}})
        .Write();
}
}
