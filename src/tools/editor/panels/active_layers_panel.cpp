/*
 * Draws a checkbox for each layer that holds something, and the switches for moving rows and
 * columns. Ticking a layer only fires a signal and leaves the layer model alone, while
 * transparency and the edit mode are written straight into their models.
 */
#include "tools/editor/panels/active_layers_panel.h"

#include "engine/input/key.h"
#include "tools/editor/model/editor_signals.h"

#include <fmt/format.h>
#include <imgui.h>

#include <algorithm>

namespace velmora
{
void ActiveLayersPanel::Draw()
{
    DrawLayers();
    ImGui::Separator();
    DrawEditMode();
}

void ActiveLayersPanel::DrawLayers()
{
    constexpr int UsualLayers = 4; // always room for them: no panel below moves while somebody paints
    int column = 0;
    float top = ImGui::GetCursorPosY();
    for (int layer : _layers.Layers())
    {
        // Two to a line: the layers at 0 and 2 begin one, those at 1 and 3 join it halfway across.
        if (column++ % 2)
            ImGui::SameLine(ImGui::GetContentRegionAvail().x / 2);
        bool isShown = _layers.IsShown(layer);
        if (ImGui::Checkbox(fmt::format("Layer {}", layer).c_str(), &isShown))
            _signalBus.Fire(ChangeLayerStateSignal{layer, isShown});
    }
    // Up to four layers take the room of two lines. With five the list itself ends lower, after
    // three, and that counts.
    ImGui::SetCursorPosY(std::max(ImGui::GetCursorPosY(), top + UsualLayers / 2 * ImGui::GetFrameHeightWithSpacing()));
    if (ImGui::Button("Show all"))
        for (int layer : _layers.Layers())
            _signalBus.Fire(ChangeLayerStateSignal{layer, true});
    ImGui::SameLine();
    ImGui::Checkbox("See through", &_layers.IsSemiTransparent);
    PanelWidgets::Hint("What lies above the bubbles is half transparent.");
}

void ActiveLayersPanel::DrawEditMode()
{
    bool isEditing = _input.CurrentMode != GridInputHandleMode::Normal;
    if (ImGui::Checkbox("Move", &isEditing))
        _input.CurrentMode = isEditing ? GridInputHandleMode::RowEdit : GridInputHandleMode::Normal;
    // Leaving here also keeps SwitchColumnsRows from being called in Normal mode, where it throws.
    if (!isEditing)
        return PanelWidgets::Hint("Insert and delete whole rows or columns.");
    ImGui::SameLine();
    // K counts only while no text field takes the keys, and once for each press, however long it
    // is held.
    if (ImGui::Button(_input.CurrentMode == GridInputHandleMode::RowEdit ? "Rows" : "Columns") ||
        (!ImGui::GetIO().WantTextInput && ImGui::IsKeyPressed(static_cast<int>(Key::K), false)))
        _input.SwitchColumnsRows();
    PanelWidgets::Hint("K switches, too.");
    ImGui::TextDisabled("Left inserts, right deletes");
}
}
