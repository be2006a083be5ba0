#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// How wide the grid is. Cells that no longer fit are gone, and their maker is asked first.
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

    struct Size
    {
        int Width = 0;
        bool AllRowsHasSameWidth = false;
    };
    // At once, unless something would be lost.
    void Choose(Size size);
    bool IsAsking() const { return _asked.has_value(); }
    void Answer(bool dropsCells);

    void ChangeWidth(int width);
    void ChangeAllRowsHasSameWidth(bool isOn);
    void Draw() override;
    void DrawWindows() override;

private:
    void Change(Size size);
    void DropCellsOutside();
    BubbleEditorModel& _model;
    std::optional<Size> _asked;
};
}
