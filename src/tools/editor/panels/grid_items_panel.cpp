/*
 * Draws the palette as an erase button and a grid of pictures, and tells by signal which one was
 * clicked. The selection lives in the model, which is only read here: no selected type means
 * erasing. The list of types is built anew from the game settings in each draw.
 */
#include "tools/editor/panels/grid_items_panel.h"

#include "grid/grid_item_types.h"
#include "tools/editor/model/editor_signals.h"
#include "tools/editor/window/editor_panel.h"

#include <imgui.h>

namespace velmora
{
namespace
{
// What only comes into a level while it is played.
constexpr auto NotInPalette = GridItemTypes::BagOfBlastSpawnedBoosters | GridItemTypes::PayableBoosters;
constexpr int ItemsPerRow = 6;
}

std::vector<GridItemType> GridItemsPanel::Items() const
{
    std::vector<GridItemType> items;
    for (auto& bubble : _settings.Bubbles())
        if (bubble.Sprite && !NotInPalette.Contains(bubble.Type))
            items.push_back(bubble.Type);
    return items;
}

void GridItemsPanel::ClickItem(std::optional<GridItemType> type)
{
    // Clicking the type that is already selected sends nullopt, which means erasing. The Erase
    // button passes nullopt itself, so it sends that whatever was selected.
    _signalBus.Fire(EditorPanelBubbleClickedSignal{type == _model.SelectedPanelGridItem ? std::nullopt : type});
}

void GridItemsPanel::Draw()
{
    bool isErasing = !_model.SelectedPanelGridItem;
    ImGui::PushStyleColor(ImGuiCol_Button, ImGui::GetColorU32(isErasing ? ImGuiCol_ButtonActive : ImGuiCol_Button));
    if (ImGui::Button("Erase", {-1, 0}))
        ClickItem({});
    ImGui::PopStyleColor();
    PanelWidgets::Hint("Left clicks take out the highest thing in a cell.\nRight clicks do so at any time.");

    ImGui::BeginChild("Items");
    float gap = ImGui::GetFontSize() / 5;
    ImGui::PushStyleVar(ImGuiStyleVar_ItemSpacing, {gap, gap});
    // Six items have five gaps between them: at a width of 320 and a gap of 4 each gets (320 - 20)
    // / 6 = 50.
    float size = (ImGui::GetContentRegionAvail().x - gap * (ItemsPerRow - 1)) / ItemsPerRow;
    int column = 0;
    for (auto type : Items())
    {
        // Items 0, 6 and 12 begin a new line.
        if (column++ % ItemsPerRow)
            ImGui::SameLine();
        DrawItem(type, size);
    }
    ImGui::PopStyleVar();
    ImGui::EndChild();
}

void GridItemsPanel::DrawItem(GridItemType type, float size)
{
    auto name = std::string(EnumName(type));
    // Taken before the button, which moves the cursor on: the picture is drawn over the button's
    // place.
    ImVec2 corner = ImGui::GetCursorScreenPos();
    if (ImGui::InvisibleButton(name.c_str(), {size, size}))
        ClickItem(type);
    bool isChosen = type == _model.SelectedPanelGridItem;
    auto& list = *ImGui::GetWindowDrawList();
    ImVec2 end{corner.x + size, corner.y + size};
    float round = size / 6;
    if (isChosen || ImGui::IsItemHovered())
        list.AddRectFilled(corner, end, ImGui::GetColorU32(isChosen ? ImGuiCol_ButtonActive : ImGuiCol_FrameBgHovered),
                           round);
    _pictures.Draw(list, type, {corner.x + size / 2, corner.y + size / 2}, size * 0.86f);
    PanelWidgets::Hint(name.c_str());
}
}
