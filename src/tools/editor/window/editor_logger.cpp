/*
 * Shows two kinds of messages over the editor. Show sets a word that rises, stays and fades by the
 * clock. Errors arrive through the log listener, gather in _error and wait in a modal popup until
 * they are dismissed. Draw has to run in each frame for both.
 */
#include "tools/editor/window/editor_logger.h"

#include "engine/tasks/time.h"
#include "tools/editor/window/editor_panel.h"

#include <imgui.h>

#include <algorithm>

namespace velmora
{
namespace
{
constexpr float RiseSeconds = 0.1f, ShownSeconds = 1, FadeSeconds = 0.1f;
constexpr const char* ErrorTitle = "That didn't work##EditorError";
}

EditorLogger::EditorLogger()
    : _listener(
          [this](const LogLine& line)
          {
              // An error that repeats in every frame is kept once. The test looks for the text
              // anywhere in _error, so "file" isn't added after "no such file".
              if (line.severity >= Severity::Error && !_error.contains(line.text))
                  _error += (_error.empty() ? "" : "\n\n") + line.text;
          })
{
}

void EditorLogger::Show(std::string text)
{
    _text = std::move(text);
    _shownAt = Time::RealNow;
}

void EditorLogger::Draw(Vec2 place)
{
    if (!_text.empty())
        DrawWord(place);
    DrawError();
}

void EditorLogger::DrawWord(Vec2 place)
{
    auto age = static_cast<float>(Time::RealNow - _shownAt);
    // The word lives for 1.2 seconds. At 0.05 it has risen halfway, and at 1.15 its opacity is
    // down to a half.
    if (age > RiseSeconds + ShownSeconds + FadeSeconds)
        return Reset();
    float risen = std::min(age / RiseSeconds, 1.f);
    float opacity = std::min((RiseSeconds + ShownSeconds + FadeSeconds - age) / FadeSeconds, 1.f);
    // The pivot puts the middle of its lower edge there, so longer texts grow upwards and to both
    // sides.
    ImGui::SetNextWindowPos({place.x, place.y - risen * ImGui::GetFontSize() * 2}, ImGuiCond_Always, {0.5f, 1});
    ImGui::PushStyleVar(ImGuiStyleVar_Alpha, opacity);
    ImGui::Begin("EditorLogger", nullptr,
                 ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_AlwaysAutoResize | ImGuiWindowFlags_NoInputs |
                     ImGuiWindowFlags_NoFocusOnAppearing);
    ImGui::TextUnformatted(_text.c_str());
    ImGui::End();
    ImGui::PopStyleVar();
}

void EditorLogger::DrawError()
{
    // An error waits while another popup is open, its own included.
    if (!_error.empty() && !ImGui::IsPopupOpen(nullptr, ImGuiPopupFlags_AnyPopup))
        ImGui::OpenPopup(ErrorTitle);
    ImGui::SetNextWindowPos(ImGui::GetMainViewport()->GetCenter(), ImGuiCond_Always, {0.5f, 0.5f});
    ImGui::SetNextWindowSize({ImGui::GetFontSize() * 36, 0});
    if (!ImGui::BeginPopupModal(ErrorTitle, nullptr, ImGuiWindowFlags_AlwaysAutoResize))
        return;
    ImGui::TextWrapped("%s", _error.c_str());
    if (ImGui::Button("OK") || PanelWidgets::IsPressed(ImGuiKey_Enter) || PanelWidgets::IsPressed(ImGuiKey_Escape))
    {
        // Cleared as it closes, or the next frame would open it again.
        _error.clear();
        ImGui::CloseCurrentPopup();
    }
    ImGui::EndPopup();
}
}
