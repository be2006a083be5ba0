/*
 * Edits the level's lesson, an optional part of the model, and collects the cells that it points
 * at. While there is a lesson and picking is on, TryAddCell takes the cell and returns true;
 * otherwise it changes nothing and returns false, which leaves the click to the caller.
 */
#include "tools/editor/panels/tutorial_panel.h"

#include <imgui.h>

#include <algorithm>

namespace velmora
{
void TutorialPanel::SetEnabled(bool isEnabled)
{
    _isPickingCells = isEnabled;
    // Dropped either way, so enabling begins a fresh lesson even if there was one before.
    _model.Tutorial.reset();
    if (isEnabled)
        _model.Tutorial.emplace().HasItems = true;
}

bool TutorialPanel::TryAddCell(const std::string& cellId)
{
    if (!_model.Tutorial || !_isPickingCells)
        return false;
    // A cell that is already in the list isn't added twice, but the click still counts as taken.
    if (!PointsAt(cellId))
        _model.Tutorial->Items.push_back(cellId);
    _model.Tutorial->HasItems = true;
    return true;
}

void TutorialPanel::RemoveCell(const std::string& cellId)
{
    if (_model.Tutorial)
        std::erase(_model.Tutorial->Items, cellId);
}

bool TutorialPanel::PointsAt(const std::string& cellId) const
{
    return _model.Tutorial && std::ranges::count(_model.Tutorial->Items, cellId) > 0;
}

void TutorialPanel::Draw()
{
    bool isEnabled = _model.Tutorial.has_value();
    if (ImGui::Checkbox("The level explains something", &isEnabled))
        SetEnabled(isEnabled);
    if (!_model.Tutorial)
        return;
    auto& message = _model.Tutorial->Message;
    PanelWidgets::TextField("##message", message, 2);
    if (!ImGui::IsItemActive()) // the field may be too short for it
        PanelWidgets::Hint(message.empty() ? "What the player reads.\nCtrl+Enter begins a new line." : message.c_str());
    ImGui::Checkbox("Clicks on the grid choose cells", &_isPickingCells);
    DrawCells();
}

void TutorialPanel::DrawCells()
{
    if (_model.Tutorial->IsEmpty())
        return ImGui::TextDisabled("It is saved once it points at a cell.");
    // Only noted inside the loop and removed after it, since erasing from the list would
    // invalidate the iteration.
    std::string removed;
    for (auto& cell : _model.Tutorial->Items)
    {
        float end = ImGui::GetWindowPos().x + ImGui::GetWindowContentRegionMax().x;
        if (&cell != &_model.Tutorial->Items.front() && ImGui::GetItemRectMax().x + ImGui::GetFontSize() * 4 < end)
            ImGui::SameLine();
        if (ImGui::Button((cell + "  x").c_str()))
            removed = cell;
        PanelWidgets::Hint("Take it off the lesson");
    }
    RemoveCell(removed);
}
}
