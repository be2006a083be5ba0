/*
 * Changes the width and the row shape of the grid, and erases the cells that fall outside it. A
 * choice from the controls goes through Choose, which applies it at once if the cells fit, or else
 * keeps it until the question is answered. The model stays as it was meanwhile.
 */
#include "tools/editor/panels/grid_setting_panel.h"

#include <imgui.h>

#include <algorithm>

namespace velmora
{
void GridSettingPanel::Choose(Size size)
{
    // A scratch level of the new size tells how wide each row would be, so the model needn't
    // change to find out.
    BubbleLevelVo grid;
    grid.SetWidth(size.Width);
    grid.SetAllRowsHasSameWidth(size.AllRowsHasSameWidth);
    auto fits = [&](auto& cell)
    {
        auto [x, y] = BubbleGridUtils::GridCoordinate(cell.Coordinate);
        return x < grid.GetRowWidth(y);
    };
    if (std::ranges::all_of(_model.EditorBubbles, fits))
        Change(size);
    else
        _asked = size;
}

void GridSettingPanel::Answer(bool dropsCells)
{
    // Emptied whatever the answer is, so that the question isn't put again.
    auto size = std::exchange(_asked, {});
    if (dropsCells && size)
        Change(*size);
}

void GridSettingPanel::Change(Size size)
{
    ChangeWidth(size.Width);
    ChangeAllRowsHasSameWidth(size.AllRowsHasSameWidth);
}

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
    // The list begins at 7, so a width of 11 is entry 4.
    int chosen = _model.Width() - Narrowest;
    if (PanelWidgets::Choice("wide", chosen, widths, 4))
        Choose({chosen + Narrowest, _model.AllRowsHasSameWidth()});
    bool isSame = _model.AllRowsHasSameWidth();
    if (ImGui::Checkbox("All rows are as wide", &isSame))
        Choose({_model.Width(), isSame});
}

void GridSettingPanel::DrawWindows()
{
    if (!_asked)
        return;
    if (auto drops =
            PanelWidgets::Question("Some bubbles have no place in that grid", "", "Drop them", "Keep the grid"))
        Answer(*drops);
}
}
