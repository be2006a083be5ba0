/*
 * Fills ImGui's one global style with sizes and colours for the editor. Each size but the border's
 * is a share of the letters' size at the time of the call, so it needs a current context with a
 * font, and other letters need another call.
 */
#include "tools/editor/window/editor_style.h"

namespace velmora
{
namespace
{
const ImVec4 Cream{1, 0.97f, 0.9f, 1}, CreamLight{1, 0.992f, 0.96f, 1}, CreamDark{0.95f, 0.87f, 0.73f, 1};
const ImVec4 Ink{0.3f, 0.18f, 0.1f, 1}, InkLight{0.6f, 0.46f, 0.34f, 1};
const ImVec4 Blue{0.45f, 0.75f, 0.98f, 1}, BlueLight{0.62f, 0.84f, 1, 1}, BlueDark{0.17f, 0.6f, 0.95f, 1};
}

void ApplyEditorStyle()
{
    auto& style = ImGui::GetStyle();
    // With letters of 16, windows get corners of 8, frames corners of 5.6 and a padding of 7.2 by
    // 3.52.
    float letter = ImGui::GetFontSize();
    style.WindowRounding = style.ChildRounding = style.PopupRounding = letter * 0.5f;
    style.FrameRounding = style.GrabRounding = letter * 0.35f;
    style.ScrollbarRounding = letter;
    style.WindowPadding = {letter * 0.5f, letter * 0.5f};
    style.FramePadding = {letter * 0.45f, letter * 0.22f};
    style.ItemSpacing = {letter * 0.5f, letter * 0.32f};
    style.ScrollbarSize = letter * 0.8f;
    style.WindowBorderSize = 0;

    auto& colors = style.Colors;
    colors[ImGuiCol_Text] = Ink;
    colors[ImGuiCol_TextDisabled] = InkLight;
    colors[ImGuiCol_WindowBg] = CreamDark;
    colors[ImGuiCol_ChildBg] = colors[ImGuiCol_PopupBg] = Cream;
    colors[ImGuiCol_Border] = {0.77f, 0.54f, 0.29f, 0.5f};
    colors[ImGuiCol_FrameBg] = {0.98f, 0.9f, 0.76f, 1};
    colors[ImGuiCol_FrameBgHovered] = colors[ImGuiCol_FrameBgActive] = CreamDark;
    colors[ImGuiCol_TitleBg] = colors[ImGuiCol_TitleBgActive] = Blue;
    // ImGui paints the rows of a list that are marked in the Header colours, so they look like the
    // buttons.
    colors[ImGuiCol_Button] = colors[ImGuiCol_Header] = Blue;
    colors[ImGuiCol_ButtonHovered] = colors[ImGuiCol_HeaderHovered] = BlueLight;
    colors[ImGuiCol_ButtonActive] = colors[ImGuiCol_HeaderActive] = BlueDark;
    colors[ImGuiCol_CheckMark] = {0.15f, 0.57f, 0.11f, 1};
    colors[ImGuiCol_ScrollbarBg] = {0, 0, 0, 0.05f};
    colors[ImGuiCol_ScrollbarGrab] = {0.77f, 0.54f, 0.29f, 0.6f};
    colors[ImGuiCol_ScrollbarGrabHovered] = colors[ImGuiCol_ScrollbarGrabActive] = {0.77f, 0.54f, 0.29f, 0.9f};
    colors[ImGuiCol_Separator] = {0.77f, 0.54f, 0.29f, 0.4f};
    colors[ImGuiCol_TextSelectedBg] = BlueLight;
    // Lies over everything behind a modal popup; an opacity of 0.4 leaves the editor visible
    // beneath it.
    colors[ImGuiCol_ModalWindowDimBg] = {0.2f, 0.15f, 0.1f, 0.4f};
}
}
