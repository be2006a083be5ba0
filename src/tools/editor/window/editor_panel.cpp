/*
 * Widgets for the panels, built on ImGui's immediate mode: each is called in every frame, changes
 * the caller's value in place, and some return what happened in that frame. Question keeps no
 * state of its own either; whether it is open is known to ImGui.
 */
#include "tools/editor/window/editor_panel.h"

#include <imgui.h>
#include <imgui_stdlib.h>

namespace velmora::PanelWidgets
{
bool NumberField(const char* label, std::string& text, float width)
{
    ImGui::SetNextItemWidth(width * ImGui::GetFontSize());
    // The filter works on single characters and lets signs and points through, so the text may be
    // empty or no number, and the caller has to expect that.
    return ImGui::InputText(label, &text, ImGuiInputTextFlags_CharsDecimal | ImGuiInputTextFlags_AutoSelectAll);
}

void TextField(const char* label, std::string& text, int lines)
{
    ImGui::SetNextItemWidth(-1);
    float height = static_cast<float>(lines) * ImGui::GetTextLineHeight() + 2 * ImGui::GetStyle().FramePadding.y;
    ImGui::InputTextMultiline(label, &text, {0, height}, ImGuiInputTextFlags_CtrlEnterForNewLine);
}

bool Choice(const char* label, int& chosen, const std::vector<std::string>& options, float width)
{
    // An index outside the options shows as "?" and stays as it is until something is picked.
    bool isKnown = chosen >= 0 && chosen < std::ssize(options);
    ImGui::SetNextItemWidth(width * ImGui::GetFontSize());
    if (!ImGui::BeginCombo(label, isKnown ? options[static_cast<std::size_t>(chosen)].c_str() : "?"))
        return false;
    bool isChanged = false;
    // Picking what is already chosen is no change.
    for (int i = 0; i < std::ssize(options); i++)
        if (ImGui::Selectable(options[static_cast<std::size_t>(i)].c_str(), i == chosen) && i != chosen)
            chosen = i, isChanged = true;
    ImGui::EndCombo();
    return isChanged;
}

void Hint(const char* text)
{
    if (ImGui::IsItemHovered())
        ImGui::SetTooltip("%s", text);
}

std::string Shorten(std::string text, float width)
{
    constexpr std::string_view Left = "…";
    auto isWithinLetter = [](char byte) { return (byte & 0xC0) == 0x80; };
    // The first round swaps the first letter for "…", the later ones take the letter after it:
    // "Level", "…evel", "…vel". It ends when the text fits or only the "…" is left. A text of
    // three bytes or fewer stays whole, however narrow the room.
    for (std::size_t cut = 0; ImGui::CalcTextSize(text.c_str()).x > width && text.size() > Left.size();)
    {
        // Takes all bytes of a UTF-8 letter together, as half a letter can't be drawn.
        do
            text.erase(cut, 1);
        while (cut < text.size() && isWithinLetter(text[cut]));
        if (cut == 0)
            text.insert(0, Left), cut = Left.size();
    }
    return text;
}

std::optional<bool> Question(const char* title, const std::string& text, const char* yes, const char* no)
{
    // Opens by itself at the first call. The caller goes on calling until the result holds a
    // value.
    if (!ImGui::IsPopupOpen(title))
        ImGui::OpenPopup(title);
    ImGui::SetNextWindowPos(ImGui::GetMainViewport()->GetCenter(), ImGuiCond_Always, {0.5f, 0.5f});
    // The automatic size follows the contents and not the title, which a short text would cut off.
    float titleWidth = ImGui::CalcTextSize(title, nullptr, true).x + 2 * ImGui::GetStyle().WindowPadding.x;
    ImGui::SetNextWindowSizeConstraints({titleWidth, 0}, {FLT_MAX, FLT_MAX});
    if (!ImGui::BeginPopupModal(title, nullptr, ImGuiWindowFlags_AlwaysAutoResize | ImGuiWindowFlags_NoScrollbar))
        return {};
    std::optional<bool> answer;
    if (!text.empty())
        ImGui::TextUnformatted(text.c_str());
    if (ImGui::Button(yes))
        answer = true;
    ImGui::SameLine();
    if (ImGui::Button(no) || IsPressed(ImGuiKey_Escape))
        answer = false;
    if (answer)
        ImGui::CloseCurrentPopup();
    ImGui::EndPopup();
    return answer;
}

bool IsPressed(int key, bool isHeldEnough)
{
    // Looks for a popup above the window being drawn, so a popup can still hear its own keys. The
    // check for appearing drops the key press that has just opened it.
    bool isBehindPopup = ImGui::IsPopupOpen(nullptr, ImGuiPopupFlags_AnyPopupId);
    return !isBehindPopup && !ImGui::IsWindowAppearing() && ImGui::IsKeyPressed(ImGui::GetKeyIndex(key), isHeldEnough);
}
}
