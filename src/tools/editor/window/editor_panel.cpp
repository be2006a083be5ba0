#include "tools/editor/window/editor_panel.h"

#include <imgui.h>
#include <imgui_stdlib.h>

namespace velmora::PanelWidgets
{
bool NumberField(const char* label, std::string& text, float width)
{
    ImGui::SetNextItemWidth(width * ImGui::GetFontSize());
    return ImGui::InputText(label, &text, ImGuiInputTextFlags_CharsDecimal | ImGuiInputTextFlags_AutoSelectAll);
}

bool TextField(const char* label, std::string& text, const char* hint)
{
    ImGui::SetNextItemWidth(-1);
    ImGui::InputTextWithHint(label, hint, &text);
    return ImGui::IsItemDeactivatedAfterEdit();
}

bool Choice(const char* label, int& chosen, const std::vector<std::string>& options, float width)
{
    bool isKnown = chosen >= 0 && chosen < std::ssize(options);
    ImGui::SetNextItemWidth(width * ImGui::GetFontSize());
    if (!ImGui::BeginCombo(label, isKnown ? options[static_cast<std::size_t>(chosen)].c_str() : "?"))
        return false;
    bool isChanged = false;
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
}
