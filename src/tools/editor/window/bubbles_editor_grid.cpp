/*
 * Draws the level's cells as rows of circles and turns the mouse into edits of single cells. Draw
 * fits the size of a cell to the room, settles the scroll position, and puts both into a Place,
 * which converts between cells and points on the screen for all the other steps. The mouse is
 * heard before anything is drawn. A press starts a stroke, and _held and _visited last as long as
 * it does, so that ItemSelected comes once for each cell on the way.
 */
#include "tools/editor/window/bubbles_editor_grid.h"

#include "engine/events/tell.h"

#include <imgui.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace velmora
{
namespace
{
constexpr float RowsInSight = 11; // at least
constexpr int RowsBelow = 3;      // room to go on
constexpr float SemiTransparent = 126 / 255.f;
constexpr float SmallestLetter = 6;
constexpr ImU32 EmptyCell = IM_COL32(255, 255, 255, 58);
constexpr ImU32 PointedCell = IM_COL32(255, 255, 255, 130);
constexpr ImU32 MarkedCell = IM_COL32(255, 235, 4, 150);
constexpr ImU32 LessonCell = IM_COL32(255, 255, 255, 255);
constexpr ImU32 CellName = IM_COL32(255, 255, 255, 165);

ImVec2 ToImGui(Vec2 point)
{
    return {point.x, point.y};
}
}

Vec2 BubblesEditorGrid::Place::MiddleOf(Vec2Int at) const
{
    // Odd rows sit half a cell further right. With cells of 40 and the corner at 0, cell {2, 0}
    // has its middle at x = 100 and cell {2, 1} at x = 120.
    float shift = at.y % 2 ? 1.f : 0.5f;
    return corner + Vec2{static_cast<float>(at.x) + shift, static_cast<float>(at.y) + 0.5f} * cell;
}

Vec2Int BubblesEditorGrid::Place::CellAt(Vec2 point) const
{
    // The way back from MiddleOf, with cells taken as squares. At cells of 40, the point {125, 60}
    // is 3.125 across and 1.5 down: row 1, and 3.125 - 0.5 gives column 2. It rounds down, not
    // towards 0, so a point just left of the sheet is in column -1 and not in column 0.
    Vec2 cells = (point - corner) / cell;
    int row = static_cast<int>(std::floor(cells.y));
    return {static_cast<int>(std::floor(cells.x - (row % 2 ? 0.5f : 0.f))), row};
}

int BubblesEditorGrid::RowsCount() const
{
    return std::max(_setting.DefaultRowsCount(), _model.DeepestRow() + RowsBelow);
}

void BubblesEditorGrid::Press(Vec2Int cell, PointerButton button)
{
    _held = button;
    // A new stroke forgets the cells of the last one, and its first cell counts as visited, so
    // MoveTo doesn't tell of it again.
    _visited = {BubbleGridUtils::IdFromGridCoordinates(cell)};
    Tell("Editing a cell", ItemSelected, *_visited.begin(), button, true);
}

void BubblesEditorGrid::MoveTo(Vec2Int cell)
{
    if (!_held)
        return;
    auto [id, isNew] = _visited.insert(BubbleGridUtils::IdFromGridCoordinates(cell));
    if (isNew)
        Tell("Editing a cell", ItemSelected, *id, *_held, false);
}

void BubblesEditorGrid::Draw()
{
    ImGui::BeginChild("Grid", {0, 0}, false, ImGuiWindowFlags_NoMove);
    ImVec2 room = ImGui::GetContentRegionAvail();
    // If all rows are equally wide, the odd ones stick out by half a cell, which needs room too.
    float columns = static_cast<float>(_model.Width()) + (_model.AllRowsHasSameWidth() ? 0.5f : 0);
    // The smaller one wins, so that the full width and 11 rows fit. A room of 600 by 660 with 11.5
    // columns gives min(52.2, 60) = 52.2.
    float cell = std::min(room.x / columns, room.y / RowsInSight);
    Scroll(cell);
    // This moves up as the grid is scrolled, so places of cells are on the screen and need no
    // scroll taken off.
    ImVec2 start = ImGui::GetCursorScreenPos();
    ImVec2 window = ImGui::GetWindowPos(), size = ImGui::GetWindowSize();
    _lowerMiddle = {window.x + size.x / 2, window.y + size.y};
    Place place{{start.x + (room.x - columns * cell) / 2, start.y}, cell};

    int firstRow = static_cast<int>(_scroll);
    // One row more, for the one cut off at the bottom: scrolled to 2.6 with 11 rows in sight, rows
    // 2 to 14 are drawn, if there are that many.
    int lastRow = std::min(RowsCount() - 1, static_cast<int>(_scroll + size.y / cell) + 1);
    // Before the drawing, so that what a listener changes at once is seen in this frame.
    HearMouse(place);
    auto pointed = FindPointed(place);
    DrawSheet(place, firstRow, lastRow, pointed);
    DrawItems(place, firstRow, lastRow);
    if (pointed && _input.CurrentMode != GridInputHandleMode::Normal)
        DrawMarked(place, firstRow, lastRow, *pointed);
    // Circles in the draw list take up no room. This item gives the child its height, and with it
    // something to scroll.
    ImGui::Dummy({1, cell * static_cast<float>(RowsCount())});
    ImGui::EndChild();
}

void BubblesEditorGrid::Scroll(float cell)
{
    // The first frame doesn't know yet how far down it goes.
    if (_wantedScroll && ImGui::GetScrollMaxY() > 0)
        ImGui::SetScrollY(*std::exchange(_wantedScroll, std::nullopt) * cell);
    // Counted in rows, so it still fits when cells change their size: 120 pixels at cells of 40
    // are row 3. A position that waits to be applied already counts.
    _scroll = _wantedScroll.value_or(ImGui::GetScrollY() / cell);
}

std::optional<Vec2Int> BubblesEditorGrid::FindPointed(const Place& place) const
{
    ImVec2 mouse = ImGui::GetIO().MousePos;
    // Without a mouse, ImGui gives a position too far off to be turned into an int.
    if (!ImGui::IsMousePosValid(&mouse))
        return {};
    Vec2Int cell = place.CellAt({mouse.x, mouse.y});
    // IsWindowHovered is also false while a popup blocks the grid or another window lies over it.
    bool isThere = ImGui::IsWindowHovered() && _model.IsGridCoordinate(cell) && cell.y < RowsCount();
    return isThere ? std::optional(cell) : std::nullopt;
}

void BubblesEditorGrid::HearMouse(const Place& place)
{
    ImVec2 mouse = ImGui::GetIO().MousePos;
    Vec2 point{mouse.x, mouse.y};
    constexpr std::array Buttons{PointerButton::Left, PointerButton::Right, PointerButton::Middle};
    // Comes before new presses are looked for, and ends a stroke wherever the button was let go.
    // While one button is held, others start nothing.
    if (_held && !ImGui::IsMouseDown(static_cast<int>(*_held)))
        _held.reset();
    for (auto button : Buttons)
        if (auto cell = FindPointed(place); cell && !_held && ImGui::IsMouseClicked(static_cast<int>(button)))
        {
            Press(*cell, button);
            _lastPoint = point; // wherever the mouse came from, which may be nowhere yet
        }
    // However fast the mouse is, a stroke has no gaps, and goes up to the edge where it leaves the sheet.
    ImVec2 corner = ImGui::GetWindowPos(), size = ImGui::GetWindowSize();
    Rect sheet{corner.x, corner.y, size.x, size.y};
    // Goes back from the new point to the last one in quarters of a cell: 100 pixels at cells of
    // 40 are looked at in 11 places, 10 apart. The points must differ, as the way between them is
    // divided by.
    if (_held && point != _lastPoint && !ImGui::IsPopupOpen(nullptr, ImGuiPopupFlags_AnyPopup))
        for (float way = (point - _lastPoint).Length(), at = 0; at <= way; at += place.cell / 4)
        {
            Vec2 passed = point - (point - _lastPoint) * (at / way);
            Vec2Int cell = place.CellAt(passed);
            // Each place is tested by itself, so a mouse that is already outside still edits the
            // cells it crossed before.
            if (sheet.Contains(passed) && _model.IsGridCoordinate(cell) && cell.y < RowsCount())
                MoveTo(cell);
        }
    // Kept up without a button too.
    _lastPoint = point;
}

void BubblesEditorGrid::DrawSheet(const Place& place, int firstRow, int lastRow, std::optional<Vec2Int> pointed) const
{
    auto& list = *ImGui::GetWindowDrawList();
    float letter = place.cell * 0.26f;
    for (int y = firstRow; y <= lastRow; y++)
        for (int x = 0; x < _model.GetRowWidth(y); x++)
        {
            Vec2Int cell{x, y};
            Vec2 middle = place.MiddleOf(cell);
            list.AddCircleFilled(ToImGui(middle), place.cell * 0.47f, pointed == cell ? PointedCell : EmptyCell, 24);
            // Names are left out once cells are narrower than about 23 pixels, where 0.26 of a
            // cell is less than 6.
            if (letter < SmallestLetter)
                continue;
            auto id = BubbleGridUtils::IdFromGridCoordinates(cell);
            ImVec2 size = ImGui::GetFont()->CalcTextSizeA(letter, FLT_MAX, 0, id.c_str());
            list.AddText(ImGui::GetFont(), letter, {middle.x - size.x / 2, middle.y - size.y / 2}, CellName,
                         id.c_str());
        }
}

// What a click would move lies under a yellow veil.
void BubblesEditorGrid::DrawMarked(const Place& place, int firstRow, int lastRow, Vec2Int pointed) const
{
    for (int y = firstRow; y <= lastRow; y++)
        for (int x = 0; x < _model.GetRowWidth(y); x++)
            if (_rows.IsMarked(pointed, {x, y}))
                ImGui::GetWindowDrawList()->AddCircleFilled(ToImGui(place.MiddleOf({x, y})), place.cell * 0.5f,
                                                            MarkedCell, 24);
}

void BubblesEditorGrid::DrawItems(const Place& place, int firstRow, int lastRow) const
{
    auto& list = *ImGui::GetWindowDrawList();
    for (auto& cell : _model.EditorBubbles)
    {
        Vec2Int at = BubbleGridUtils::GridCoordinate(cell.Coordinate);
        if (at.y < firstRow || at.y > lastRow)
            continue;
        // A copy is sorted, as the model keeps its own order. Items that tie stay in that order.
        auto items = cell.TypesIndices;
        std::ranges::stable_sort(items, BubbleEditorLayerModel::ComesBefore, &EditorTypes::Index);
        for (auto& item : items)
            if (_layers.IsShown(item.Index))
                _pictures.Draw(list, item.Type, ToImGui(place.MiddleOf(at)), place.cell,
                               _layers.IsSemiTransparent && item.Index != 0 ? SemiTransparent : 1);
    }
    // Last, so that the rings lie over the items.
    if (_model.Tutorial)
        for (auto& id : _model.Tutorial->Items)
            list.AddCircle(ToImGui(place.MiddleOf(BubbleGridUtils::GridCoordinate(id))), place.cell * 0.5f, LessonCell,
                           24, place.cell * 0.07f);
}
}
