/*
 * Changes the level being edited and finds its cells. The file's path and the chosen item have
 * their home in the preferences, so they outlast this object; the rest lives in the fields. Clear
 * resets the level field by field, so a new field of the level needs a line there.
 */
#include "tools/editor/model/bubble_editor_model.h"

#include "tools/editor/model/bubble_editor_setting.h"
#include "tools/editor/model/editor_signals.h"

#include <algorithm>

namespace velmora
{
std::string BubbleEditorModel::LevelConfigFilePath() const
{
    return _preferences.GetString(BubbleEditorConst::LastOpenedFilePathPlayerPrefsKey, "");
}

void BubbleEditorModel::SetLevelConfigFilePath(const std::string& path)
{
    _preferences.SetString(BubbleEditorConst::LastOpenedFilePathPlayerPrefsKey, path);
    LevelConfigFilePathChanged(path);
}

void BubbleEditorModel::ChooseItem(std::optional<GridItemType> type)
{
    SelectedPanelGridItem = type;
    // Stored by name, so the choice doesn't depend on how the types are numbered.
    _preferences.SetString(BubbleEditorConst::ChosenItemPlayerPrefsKey, type ? std::string(EnumName(*type)) : "");
}

void BubbleEditorModel::ChooseLastItem()
{
    SelectedPanelGridItem =
        EnumValue<GridItemType>(_preferences.GetString(BubbleEditorConst::ChosenItemPlayerPrefsKey, ""));
}

void BubbleEditorModel::SetCharacterId(const std::string& id)
{
    CharacterIds.clear();
    if (!id.empty())
        CharacterIds.push_back(id);
}

BubbleEditorVo* BubbleEditorModel::FindCell(const std::string& coordinate)
{
    // The pointer leads into EditorBubbles, so it must not be kept while cells are added or
    // erased.
    auto at = std::ranges::find(EditorBubbles, coordinate, &BubbleEditorVo::Coordinate);
    return at == EditorBubbles.end() ? nullptr : &*at;
}

bool BubbleEditorModel::IsGridCoordinate(Vec2Int cell) const
{
    // The width is asked for only once the row is known not to be negative. Downwards there is no
    // limit.
    return cell.x >= 0 && cell.y >= 0 && cell.x < GetRowWidth(cell.y);
}

int BubbleEditorModel::DeepestRow() const
{
    int deepest = -1;
    for (auto& cell : EditorBubbles)
        deepest = std::max(deepest, BubbleGridUtils::GridCoordinate(cell.Coordinate).y);
    return deepest;
}

void BubbleEditorModel::Clear()
{
    Id = Version = Revision = "";
    ShotsCount = 0;
    EditorBubbles.clear();
    // Emplaced, not reset: the old goals go, but there are goals to edit at once.
    Goals.emplace();
    FailConditions.emplace();
    SetLevelConfigFilePath("");
    CharacterIds.clear();
    DizCharacterProgressionConfig.reset();
    BagOfBlastsPreLevelBoosterConfig = BubbleLevelVo().BagOfBlastsPreLevelBoosterConfig;
    GenerateRowsConfig.reset();
    Tutorial.reset();
    IsRecolorEnabled = true;
    MergeClusters.Clear();
    ScoreStarCosts.clear();
    Features.clear();
}

void BubbleEditorModel::ClearBubbles()
{
    EditorBubbles.clear();
    _signalBus.Fire(ClearedEditorLevelSignal{});
}
}
