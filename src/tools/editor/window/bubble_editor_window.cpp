/*
 * Draws the editor as one ImGui window that fills the screen, anew in every frame. Palette, middle
 * and panels are child windows side by side; the middle takes the width that the other two leave.
 * Windows that float come after the main one has ended. Which panels are open is kept in the
 * preferences, and how far the panels are scrolled in a static that outlives the window.
 */
#include "tools/editor/window/bubble_editor_window.h"

#include "tools/editor/window/editor_style.h"
#include "ui/windows/screen_ids.h"

#include <fmt/ranges.h>
#include <imgui.h>

namespace velmora
{
namespace
{
// In letters.
constexpr float PaletteWidth = 16.5f;
constexpr float PanelsWidth = 19.5f;
constexpr float FaultLines = 4; // always: no cell moves when something goes wrong
const ImVec4 FaultColor{0.76f, 0.07f, 0.13f, 1};
}

void BubbleEditorWindow::Draw()
{
    ApplyEditorStyle();
    auto& screen = *ImGui::GetMainViewport();
    ImGui::SetNextWindowPos(screen.Pos);
    ImGui::SetNextWindowSize(screen.Size);
    ImGui::PushStyleVar(ImGuiStyleVar_WindowRounding, 0);
    // It covers the screen, so a click that brought it to the front would hide the windows that
    // float over it.
    ImGui::Begin(ScreenIds::BubbleEditorWindow, nullptr,
                 ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoBringToFrontOnFocus |
                     ImGuiWindowFlags_NoSavedSettings);
    ImGui::PopStyleVar();
    _fileMenu.Draw();

    float letter = ImGui::GetFontSize();
    float gap = ImGui::GetStyle().ItemSpacing.x;
    // With 1200 to share, letters of 16 and gaps of 8, this is 1200 - 36 * 16 - 16 = 608. In a
    // narrow window it stays one letter wide, as ImGui reads 0 or less as a size of another kind.
    float middle = std::max(ImGui::GetContentRegionAvail().x - (PaletteWidth + PanelsWidth) * letter - 2 * gap, letter);
    ImGui::BeginChild("Palette", {PaletteWidth * letter, 0}, true);
    _items.Draw();
    ImGui::EndChild();

    ImGui::SameLine();
    ImGui::BeginChild("Middle", {middle, 0});
    float faultsHeight = ImGui::GetTextLineHeightWithSpacing() * FaultLines;
    ImGui::PushStyleColor(ImGuiCol_ChildBg, GridBackground);
    // A negative height leaves that much free at the bottom, here for the faults and the gap above
    // them.
    ImGui::BeginChild("Sheet", {0, -faultsHeight - ImGui::GetStyle().ItemSpacing.y}, true);
    _grid.Draw();
    ImGui::EndChild();
    ImGui::PopStyleColor();
    DrawFaults(fmt::format("{}", fmt::join(_validator.FindFaults(), "\n")), faultsHeight);
    ImGui::EndChild();

    ImGui::SameLine();
    ImGui::BeginChild("Panels", {0, 0}, true);
    // The first frame doesn't know yet how far down it goes.
    if (_wantedScroll && ImGui::GetScrollMaxY() > 0)
        ImGui::SetScrollY(*std::exchange(_wantedScroll, {}));
    else if (!_wantedScroll)
        PanelsScroll = ImGui::GetScrollY();
    for (auto* panel : _panels)
        DrawPanel(*panel);
    ImGui::EndChild();
    ImGui::End();

    for (auto* panel : _panels)
        panel->DrawWindows();
    _files.Draw();
    // After _grid.Draw, which works out LowerMiddle for this frame.
    _logger.Draw(_grid.LowerMiddle());
}

void BubbleEditorWindow::DrawFaults(const std::string& faults, float height)
{
    ImGui::BeginChild("Faults", {0, height}, true);
    ImGui::PushStyleColor(ImGuiCol_Text, faults.empty() ? ImGui::GetStyleColorVec4(ImGuiCol_TextDisabled) : FaultColor);
    ImGui::TextWrapped("%s", faults.empty() ? "Nothing is wrong with this level." : faults.c_str());
    ImGui::PopStyleColor();
    ImGui::EndChild();
}

void BubbleEditorWindow::DrawPanel(EditorPanel& panel)
{
    auto key = "PanelView:/BubbleEditorWindow/" + panel.Name;
    bool wasOpen = _preferences.GetInt(key, panel.StartsOpen) == 1;
    // The preference decides in each frame, and a click only shows in what CollapsingHeader
    // returns. It has to be stored below, or the panel would fall back in the next frame.
    ImGui::SetNextItemOpen(wasOpen);
    bool isOpen = ImGui::CollapsingHeader(panel.Title.c_str());
    if (isOpen != wasOpen)
        _preferences.SetInt(key, isOpen);
    if (!isOpen)
        return panel.StayFolded();
    // Panels may use the same labels: the name keeps their ImGui ids apart.
    ImGui::PushID(panel.Name.c_str());
    panel.Draw();
    ImGui::Spacing();
    ImGui::PopID();
}
}
