#include "tools/editor/panels/grid_setting_panel.h"

#include <imgui.h>

namespace velmora
{
void GridSettingPanel::ChangeWidth(int width)
{
    _model.SetWidth(width);
    DropCellsOutside();
}

void GridSettingPanel::ChangeAllRowsHasSameWidth(bool isOn)
{
    _model.SetAllRowsHasSameWidth(isOn);
    DropCellsOutside();
}

void GridSettingPanel::DropCellsOutside()
{
    std::erase_if(_model.EditorBubbles, [&](auto& cell)
                  { return !_model.IsGridCoordinate(BubbleGridUtils::GridCoordinate(cell.Coordinate)); });
}

void GridSettingPanel::Draw()
{
    std::vector<std::string> widths;
    for (int width = Narrowest; width <= Widest; width++)
        widths.push_back(std::to_string(width));
    int chosen = _model.Width() - Narrowest;
    if (PanelWidgets::Choice("wide", chosen, widths, 4))
        ChangeWidth(chosen + Narrowest);
    bool isSame = _model.AllRowsHasSameWidth();
    if (ImGui::Checkbox("All rows are as wide", &isSame))
        ChangeAllRowsHasSameWidth(isSame);
}
}
