/*
 * Turns the JSON text of a level into a BubbleLevelVo. ParseLevel settles the width first, because
 * cells written as one text get their coordinates from it, and then fills the level member by
 * member, with the FromJson functions for the nested structs. A member that is missing or null
 * mostly leaves the default in place, while a wrong one throws a JsonError. On its way out the
 * error gathers the names and indexes that lead to the place, and ParseLevel turns it into a
 * runtime_error that begins with the file name.
 */
#include "level/file/bubble_level_vo_factory.h"

#include "engine/data/json.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
namespace
{
constexpr int MaxWidth = 50;
constexpr int MaxCoordinate = 1000;

// A member by its name, or by one that differs only in capitals. What isn't there leaves the field as it is.
template <class T>
void Read(const Json& json, std::string_view key, T& field)
{
    auto* value = json.FindIgnoringCase(key);
    // Null counts as missing. An optional field therefore stays empty, and a plain one keeps the
    // default of its struct.
    if (!value || value->IsNull())
        return;
    try
    {
        field = value->As<T>();
    }
    catch (const JsonError& error)
    {
        // Adds this member's name to the error, so that nested reads build up the whole path to
        // the wrong value.
        throw error.In(key);
    }
}

GridItemType CheckedType(GridItemType type)
{
    // A number can be cast to the enum without being one of its values. It is refused here, before
    // it reaches the grid.
    if (!IsNamed(type))
        throw JsonError("there is no grid item type " + std::to_string(static_cast<int>(type)));
    return type;
}

std::vector<GridItemType> ReadTypes(const Json& json, std::string_view key)
{
    // Stays empty when the member is missing, so a cell may come out without layers.
    std::vector<GridItemType> types;
    Read(json, key, types);
    try
    {
        for (GridItemType type : types)
            CheckedType(type);
    }
    catch (const JsonError& error)
    {
        throw error.In(key);
    }
    return types;
}

void CheckCell(Vec2Int cell)
{
    // The limit itself is allowed on both sides of zero: 1000 and -1000 pass, 1001 doesn't.
    if (std::abs(cell.x) > MaxCoordinate || std::abs(cell.y) > MaxCoordinate)
        throw JsonError("the cell lies far off the grid");
}

BubbleVo ReadCell(const Json& json)
{
    std::string id;
    Read(json, "id", id);
    auto cell = BubbleGridUtils::TryGridCoordinate(id);
    if (!cell)
        throw JsonError("\"" + id + "\" is no cell like \"3_2\"").In("id");
    CheckCell(*cell);
    // The id is kept as the file spells it; the parsed coordinate serves only for the checks.
    return {id, ReadTypes(json, "types")};
}

// "0,,3;64": the grid read row by row, cells between commas, their layers between semicolons.
std::vector<BubbleVo> ReadCompactCells(std::string_view text, int width)
{
    std::vector<BubbleVo> cells;
    // Starts before the first cell, because the loop counts up before it looks at a part.
    int index = -1;
    for (auto part : Split(text, ','))
    {
        // Empty parts are counted as well. Without that, every cell after a gap would move to the
        // left.
        index++;
        if (part.empty())
            continue;
        std::vector<GridItemType> types;
        for (auto item : Split(part, ';'))
        {
            auto code = ParseNumber<int>(item);
            // One layer that is no number refuses the whole text. The message counts cells from 0,
            // gaps included.
            if (!code)
                throw JsonError("cell number " + std::to_string(index) + ": \"" + std::string(item) +
                                "\" is no grid item type");
            types.push_back(CheckedType(static_cast<GridItemType>(*code)));
        }
        // With a width of 10, index 13 is column 3 of row 1. Odd rows also take a full width of
        // parts here, even where their last cell isn't used. The width must be at least 1, which
        // ParseLevel checks before.
        Vec2Int cell{index % width, index / width};
        CheckCell(cell);
        cells.emplace_back(BubbleGridUtils::IdFromGridCoordinates(cell), std::move(types));
    }
    return cells;
}

std::vector<BubbleVo> ReadCells(const Json& json, std::string_view key, int width)
{
    std::vector<BubbleVo> cells;
    auto* value = json.FindIgnoringCase(key);
    if (!value || value->IsNull())
        return cells;
    try
    {
        // The compact text needs the width; the list below carries its own coordinates and ignores
        // it.
        if (value->IsString())
            return ReadCompactCells(value->As<std::string>(), width);
        if (!value->IsArray())
            throw JsonError("expected a list of cells or a text");
        for (auto& item : value->Items())
            try
            {
                cells.push_back(ReadCell(item));
            }
            catch (const JsonError& error)
            {
                // Each item read so far has added exactly one cell, so the size is the index of
                // the item that failed.
                throw error.In(cells.size());
            }
    }
    catch (const JsonError& error)
    {
        throw error.In(key);
    }
    return cells;
}

// Goals and fail conditions are told apart by a name, exactly as it is spelled.
template <class E>
E ReadKind(const Json& json, std::string_view key, const char* unknown)
{
    auto* value = json.Find(key);
    // Unlike Read, this refuses a missing name: a goal or fail condition without a kind has no
    // sensible default.
    if (!value || !value->IsString())
        throw JsonError("expected a text").In(key);
    auto name = value->As<std::string>();
    auto kind = EnumValue<E>(name);
    if (!kind)
        throw JsonError(unknown + name);
    return *kind;
}
}

void FromJson(const Json& json, LevelGoalVO& goal)
{
    goal.LevelGoalType = ReadKind<LevelGoalType>(json, "LevelGoalType", "Level goal is not supported, type=");
    // For other kinds the list isn't looked at, so even wrong types in it go unnoticed and the
    // field stays empty.
    if (goal.LevelGoalType == LevelGoalType::CollectBubbles)
        goal.GridItemTypes = ReadTypes(json, "gridItemTypes");
}

void FromJson(const Json& json, LevelFailConditionPayload& condition)
{
    condition.LevelFailConditionType = ReadKind<LevelFailConditionType>(json, "LevelFailConditionType",
                                                                        "Level fail condition is not supported, type=");
    // Both numbers are read whatever the kind is, and stay 0 when they are missing.
    Read(json, "rows_count", condition.RowsCount);
    Read(json, "seconds", condition.Seconds);
}

void FromJson(const Json& json, FeaturePayload& feature)
{
    Read(json, "type", feature.FeatureType);
    Read(json, "enabled", feature.IsEnabled);
}

void FromJson(const Json& json, BucketVo& bucket)
{
    Read(json, "shotsCount", bucket.ShotsCount);
    Read(json, "weights", bucket.Weights);
}

void FromJson(const Json& json, DizCharacterProgressionCheckpointConfig& checkpoint)
{
    Read(json, "consecutiveMatches", checkpoint.ConsecutiveMatches);
    Read(json, "gridItemType", checkpoint.GridItemType);
    // Runs even if the member is missing, and then checks the value that the field began with.
    CheckedType(checkpoint.GridItemType);
    Read(json, "gridItemTypeAmount", checkpoint.GridItemTypeAmount);
}

void FromJson(const Json& json, BagOfBlastsPreLevelBoosterConfig& config)
{
    Read(json, "spawnedBoosterType", config.SpawnedBoosterType);
    Read(json, "spawnedBoosterCount", config.SpawnedBoosterCount);
}

void FromJson(const Json& json, LevelTutorialVO& tutorial)
{
    auto* items = json.FindIgnoringCase("items");
    // Read leaves Items empty both for a missing list and for an empty one. This flag keeps them
    // apart, and WriteLevel needs it to write the same thing back.
    tutorial.HasItems = items && !items->IsNull();
    Read(json, "items", tutorial.Items);
    // Items stay texts; they are parsed only to refuse one that names no cell.
    for (auto& item : tutorial.Items)
        if (!BubbleGridUtils::TryGridCoordinate(item))
            throw JsonError("\"" + item + "\" is no cell like \"3_2\"").In("items");
    Read(json, "message", tutorial.Message);
}

void FromJson(const Json& json, MergeClustersVo& merge)
{
    Read(json, "minLevelFailedAmount", merge.Complexity);
    Read(json, "hardChance", merge.MinCluster);
    Read(json, "easyChance", merge.MaxCluster);
}

void FromJson(const Json& json, GenerateRowsConfig& config)
{
    Read(json, "generate_row_after_missed_matches_count", config.GenerateRowAfterMissedMatchesCount);
}

BubbleLevelVo BubbleLevelVoFactory::ParseLevel(std::string_view levelJson, std::string_view fileName) const
{
    auto json = Json::Parse(levelJson, fileName);
    BubbleLevelVo level;
    try
    {
        if (!json.IsObject())
            throw JsonError("expected named members");
        int width = BubbleLevelVo::DefaultWidth;
        Read(json, "width", width);
        // A stored 0 means that nothing is forced. Any other number replaces the file's width and
        // moves compact cells: index 10 is the first cell of row 1 at width 10, but the eleventh
        // of row 0 at width 12. Cells with ids stay where they are.
        if (int forced = _preferences.GetInt(WidthPrefsKey))
            width = forced;
        // Checked after the preference, so a forced width must be in range too. It also keeps the
        // division in ReadCompactCells from a width of 0.
        if (width < 1 || width > MaxWidth)
            throw JsonError("expected a width from 1 to " + std::to_string(MaxWidth)).In("width");
        level.SetWidth(width);
        bool sameWidth = false;
        Read(json, "all_rows_has_same_width", sameWidth);
        level.SetAllRowsHasSameWidth(sameWidth);

        Read(json, "id", level.Id);
        Read(json, "version", level.Version);
        Read(json, "revision", level.Revision);
        Read(json, "shotsCount", level.ShotsCount);
        Read(json, "features", level.Features);
        Read(json, "buckets", level.Buckets);
        Read(json, "goals", level.Goals);
        Read(json, "characterIds", level.CharacterIds);
        Read(json, "failConditions", level.FailConditions);
        if (auto* diz = json.FindIgnoringCase("dizCharacterProgressionConfig"); diz && !diz->IsNull())
        {
            // The list is made before it is read. An object without "checkpoints" thus gives an
            // empty list, while a missing object leaves the optional empty.
            auto& checkpoints = level.DizCharacterProgressionConfig.emplace();
            Read(*diz, "checkpoints", checkpoints);
        }
        // Without this member the level keeps its default, which is CircleBlast and no count.
        Read(json, "bagOfBlastsPreLevelBoosterConfig", level.BagOfBlastsPreLevelBoosterConfig);
        Read(json, "tutorial", level.Tutorial);
        Read(json, "IsRecolorEnabled", level.IsRecolorEnabled);
        Read(json, "mergeClusters", level.MergeClusters);
        Read(json, "scoreStarCosts", level.ScoreStarCosts);
        Read(json, "generate_rows_config", level.GenerateRowsConfig);
        // Both lists come from the file already apart, so nothing here sorts marks from placed
        // bubbles.
        level.Bubbles = ReadCells(json, "bubbles", width);
        level.VirtualBubbles = ReadCells(json, "virtual_bubbles", width);
    }
    catch (const JsonError& error)
    {
        // Callers get one type of error for any wrong member. Json::Parse stands outside the try
        // and is given the file name itself.
        throw std::runtime_error(std::string(fileName) + ": " + error.what());
    }
    return level;
}
}
