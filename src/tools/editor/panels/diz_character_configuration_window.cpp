/*
 * Edits a copy of the level's checkpoints in a modal window. Open fills the rows and sets _isOpen,
 * and the next Draw opens the popup because of that flag. OK and Cancel clear it, and the same
 * Draw then closes the popup. Only Confirm writes to the model, so Cancel has nothing to take
 * back.
 */
#include "tools/editor/panels/diz_character_configuration_window.h"

#include "tools/editor/window/editor_panel.h"

#include <imgui.h>

#include <algorithm>

namespace velmora
{
namespace
{
// What helps when it lands in the grid. Paint doesn't: it only works in levels that begin with some.
constexpr GridItemType Thrown[] = {GridItemType::CircleBlast, GridItemType::RowBlast, GridItemType::SuperCircleBlast,
                                   GridItemType::ThreeButterfly, GridItemType::AddThreeShots};
constexpr const char* DizWindowTitle = "What Diz throws##DizCharacterConfigurationWindow";

void DrawLimited(const char* label, int& value, int most)
{
    ImGui::SetNextItemWidth(ImGui::GetFontSize() * 5.5f);
    ImGui::InputInt(label, &value);
    // InputInt has no limits of its own, so a number is brought into range in each frame it is
    // drawn: 0 becomes 1.
    value = std::clamp(value, 1, most);
}
}

void DizCharacterConfigurationWindow::Open(const std::optional<Checkpoints>& checkpoints)
{
    _isOpen = true;
    _rows.clear();
    // A level without a configuration begins with one default row, CircleBlast after 3 matches;
    // one with an empty list begins with no rows.
    if (!checkpoints)
        _rows.emplace_back();
    else
        for (auto& one : *checkpoints)
        {
            // A type that isn't offered leaves its row without one, and Confirm drops that row
            // unless another type is chosen.
            bool isOffered = std::ranges::find(Thrown, one.GridItemType) != std::end(Thrown);
            _rows.push_back({one.ConsecutiveMatches, isOffered ? std::optional(one.GridItemType) : std::nullopt,
                             one.GridItemTypeAmount});
        }
}

void DizCharacterConfigurationWindow::Confirm()
{
    // The old list is replaced even if no row has a type; the level has an empty list then, not
    // none.
    auto& checkpoints = _model.DizCharacterProgressionConfig.emplace();
    // Rows can also come from a file or through Rows(), past the fields' limits, so they are
    // clamped here: 25 matches become 20.
    for (auto& row : _rows)
        if (row.GridItemType)
            checkpoints.push_back({std::clamp(row.ConsecutiveMatches, 1, MostMatches), *row.GridItemType,
                                   std::clamp(row.GridItemTypeAmount, 1, MostItems)});
    _isOpen = false;
}

void DizCharacterConfigurationWindow::Draw()
{
    // ImGui wants a popup opened at the same ID level as it is begun, so this happens here and not
    // in Open.
    if (_isOpen && !ImGui::IsPopupOpen(DizWindowTitle))
        ImGui::OpenPopup(DizWindowTitle);
    ImVec2 middle = ImGui::GetMainViewport()->GetCenter();
    ImGui::SetNextWindowPos(middle, ImGuiCond_Appearing, {0.5f, 0.5f});
    if (!ImGui::BeginPopupModal(DizWindowTitle, nullptr, ImGuiWindowFlags_AlwaysAutoResize))
        return;
    DrawRows();
    if (ImGui::Button("Add"))
        _rows.emplace_back();
    ImGui::Separator();
    if (ImGui::Button("OK"))
        Confirm();
    ImGui::SameLine();
    // While a text field has the keys, Escape belongs to it and doesn't close the window.
    if (ImGui::Button("Cancel") || (!ImGui::GetIO().WantTextInput && PanelWidgets::IsPressed(ImGuiKey_Escape)))
        Cancel();
    if (!_isOpen)
        ImGui::CloseCurrentPopup();
    ImGui::EndPopup();
}

void DizCharacterConfigurationWindow::DrawRows()
{
    // Erased after the loop, so that no row moves to another index while they are being drawn.
    std::optional<std::size_t> deleted;
    for (std::size_t i = 0; i < _rows.size(); i++)
    {
        // All rows use the same labels; the index keeps their IDs apart.
        ImGui::PushID(static_cast<int>(i));
        DrawRow(_rows[i]);
        ImGui::SameLine();
        if (ImGui::Button("x"))
            deleted = i;
        ImGui::PopID();
    }
    if (deleted)
        _rows.erase(_rows.begin() + static_cast<std::ptrdiff_t>(*deleted));
}

void DizCharacterConfigurationWindow::DrawRow(Row& row)
{
    ImGui::AlignTextToFramePadding();
    ImGui::TextUnformatted("After");
    ImGui::SameLine();
    DrawLimited("matches in a row:", row.ConsecutiveMatches, MostMatches);
    ImGui::SameLine();
    DrawLimited("##amount", row.GridItemTypeAmount, MostItems);
    ImGui::SameLine();
    DrawType(row);
}

void DizCharacterConfigurationWindow::DrawType(Row& row)
{
    // Entry 0 means no type, which shifts the others by one: CircleBlast, Thrown[0], is entry 1,
    // and the choice is turned back with chosen - 1.
    std::vector<std::string> names{"-----"};
    int chosen = 0;
    for (auto type : Thrown)
    {
        names.emplace_back(EnumName(type));
        if (type == row.GridItemType)
            chosen = static_cast<int>(names.size()) - 1;
    }
    float size = ImGui::GetFrameHeight();
    ImVec2 corner = ImGui::GetCursorScreenPos();
    // Takes up its room without a picture too, so the list beside it stays in place.
    ImGui::Dummy({size, size});
    if (row.GridItemType)
        _pictures.Draw(*ImGui::GetWindowDrawList(), *row.GridItemType, {corner.x + size / 2, corner.y + size / 2},
                       size);
    ImGui::SameLine();
    if (PanelWidgets::Choice("##type", chosen, names, 11))
        row.GridItemType = chosen ? std::optional(Thrown[chosen - 1]) : std::nullopt;
}
}
