#pragma once

#include "tools/editor/panels/file_menu_panel.h"
#include "tools/editor/panels/grid_items_panel.h"
#include "tools/editor/window/editor_logger.h"
#include "tools/editor/window/editor_panel.h"
#include "tools/editor/window/file_window.h"

namespace velmora
{
// The whole level editor: the file menu above, the palette on the left, the grid in the middle with what is wrong with
// the level below it, and the panels for everything else on the right.
class BubbleEditorWindow
{
public:
    BubbleEditorWindow(FileMenuPanel& fileMenu, GridItemsPanel& items, BubblesEditorGrid& grid,
                       const ModelValidator& validator, EditorLogger& logger, FileWindow& files,
                       All<EditorPanel> panels, IPlayerPrefsRepository& preferences)
        : _fileMenu(fileMenu)
        , _items(items)
        , _grid(grid)
        , _validator(validator)
        , _logger(logger)
        , _files(files)
        , _panels(std::move(panels))
        , _preferences(preferences)
    {
    }
    void Draw();

private:
    static void DrawFaults(const std::string& faults, float height);
    void DrawPanel(EditorPanel& panel);

    // Who comes back from a trial sees what they saw before.
    static inline float PanelsScroll = 0;
    std::optional<float> _wantedScroll = PanelsScroll;

    FileMenuPanel& _fileMenu;
    GridItemsPanel& _items;
    BubblesEditorGrid& _grid;
    const ModelValidator& _validator;
    EditorLogger& _logger;
    FileWindow& _files;
    All<EditorPanel> _panels;
    IPlayerPrefsRepository& _preferences;
};
}
