#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// How wide the grid is. Cells that no longer fit are gone.
class GridSettingPanel : public EditorPanel
{
public:
    explicit GridSettingPanel(BubbleEditorModel& model)
        : EditorPanel("GridSettingPanel", "Grid")
        , _model(model)
    {
    }
    // Those that the game has sizes for.
    static constexpr int Narrowest = 7, Widest = 13;

    void ChangeWidth(int width);
    void ChangeAllRowsHasSameWidth(bool isOn);
    void Draw() override;

private:
    void DropCellsOutside();
    BubbleEditorModel& _model;
};
}
