#pragma once

#include "engine/events/signal_bus.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "grid/bubble_editor_vo.h"
#include "level/file/bubble_level_vo.h"

namespace velmora
{
// The level being edited: all that its file says, and its cells as the editor works with them. Goals and fail
// conditions are always there.
class BubbleEditorModel : public BubbleLevelVo
{
public:
    BubbleEditorModel(IPlayerPrefsRepository& preferences, SignalBus& signalBus)
        : _preferences(preferences)
        , _signalBus(signalBus)
    {
    }

    Event<const std::string&> LevelConfigFilePathChanged;

    std::vector<BubbleEditorVo> EditorBubbles; // the occupied cells
    std::string LastSelectedCoordinate;
    std::optional<GridItemType> SelectedPanelGridItem; // none erases
    // Whoever comes back to the editor goes on with it.
    void ChooseItem(std::optional<GridItemType> type);
    void ChooseLastItem();

    // The level's file; empty for one that has none yet. The next start opens it again.
    std::string LevelConfigFilePath() const;
    void SetLevelConfigFilePath(const std::string& path);

    // The helper that the editor shows. A level with several keeps them until another one is chosen.
    std::string CharacterId() const { return CharacterIds.empty() ? "" : CharacterIds.front(); }
    void SetCharacterId(const std::string& id);

    BubbleEditorVo* FindCell(const std::string& coordinate);
    bool IsGridCoordinate(Vec2Int cell) const;
    int DeepestRow() const; // -1 when the grid is empty

    // For a new level. The width and the queue stay.
    void Clear();
    void ClearBubbles();

private:
    IPlayerPrefsRepository& _preferences;
    SignalBus& _signalBus;
};
}
