/*
 * Draws the file menu and carries out its buttons. While the level has unsaved changes, Click
 * holds back New, Open and Clear and keeps the name, until Answer runs it or drops it. The
 * controller runs these three as commands; Play, Save and Save as go through the validator and are
 * then fired as signals.
 */
#include "tools/editor/panels/file_menu_panel.h"

#include "engine/events/tell.h"
#include "engine/tasks/time.h"
#include "tools/editor/model/editor_signals.h"

#include <imgui.h>

namespace velmora
{
namespace
{
constexpr double SecondsBetweenLooks = 0.3;
constexpr const char* QuestionTitle = "The level has changes that aren't saved##DropChanges";
const ImVec4 PlayColor{0.31f, 0.75f, 0.15f, 1}, PlayHoveredColor{0.4f, 0.82f, 0.25f, 1};
}

void FileMenuController::ButtonClickHandler(std::string_view name)
{
    if (name == New)
        Forget(_new.ExecuteAsync());
    else if (name == Open)
        Forget(_open.ExecuteAsync());
    else if (name == Clear)
        _clear.Execute();
    else if (name == Play)
        _validator.CheckAndRunIfSuccess(
            [&] { _signalBus.Fire(PlayEditorLevelSignal{_grid.ScrollPosition(), _bag.IsEnabledInEditor()}); });
    else if (name == Save)
        _validator.CheckAndRunIfSuccess([&] { _signalBus.Fire(SaveEditorLevelSignal{}); });
    else if (name == SaveAs)
        _validator.CheckAndRunIfSuccess([&] { _signalBus.Fire(SaveAsLevelEditorSignal{}); });
}

void FileMenuController::OnValidationFailed(const std::string& message)
{
    _signalBus.Fire(ModelValidationFailedSignal{message});
}

void FileMenuPanel::Click(std::string_view name)
{
    using Menu = FileMenuController;
    bool dropsLevel = name == Menu::New || name == Menu::Open || name == Menu::Clear;
    // Compared anew, since _hasChanges is only as recent as the last look, 0.3 seconds ago or
    // longer while a mouse button is held.
    if (dropsLevel && _hand.HasChanges())
        _asked = name;
    else
        Tell("The editor's file menu", [&] { _controller.ButtonClickHandler(name); });
    // Makes the next look due at once, so that the mark beside the name soon shows what the click
    // did.
    _nextLook = 0;
}

void FileMenuPanel::Answer(bool dropsChanges)
{
    // Emptied before anything runs, so the question is gone with either answer and the name can't
    // be run twice.
    auto name = std::exchange(_asked, {});
    if (dropsChanges)
        Tell("The editor's file menu", [&] { _controller.ButtonClickHandler(name); });
}

void FileMenuPanel::Draw()
{
    using Menu = FileMenuController;
    for (auto name : {Menu::New, Menu::Open, Menu::Save, Menu::SaveAs, Menu::Clear})
    {
        // The name is passed on as a C string, so it has to end with a null character.
        if (ImGui::Button(name.data()))
            Click(name);
        ImGui::SameLine();
    }
    ImGui::PushStyleColor(ImGuiCol_Button, PlayColor);
    ImGui::PushStyleColor(ImGuiCol_ButtonHovered, PlayHoveredColor);
    if (ImGui::Button(Menu::Play.data(), {ImGui::GetFontSize() * 6, 0}))
        Click(Menu::Play);
    ImGui::PopStyleColor(2);
    ImGui::SameLine();
    DrawLevelName();
    DrawQuestion();
}

void FileMenuPanel::DrawLevelName()
{
    // It takes a moment with the largest levels: not while something is being painted.
    if (Time::RealNow >= _nextLook && !ImGui::IsAnyMouseDown())
    {
        _nextLook = Time::RealNow + SecondsBetweenLooks;
        // More than a look: KeepChanges also writes the unsaved text to the preferences, so these
        // regular calls keep it up to date during editing.
        _hasChanges = _hand.KeepChanges();
    }
    auto path = _model.LevelConfigFilePath();
    auto name = path.empty() ? "New level" : std::filesystem::path(path).filename().string();
    std::string end = _hasChanges ? "  (not saved)" : "";
    // The room for the mark is set aside first, so a long name is shortened and the mark still
    // shows.
    float room = ImGui::GetContentRegionAvail().x - ImGui::CalcTextSize(end.c_str()).x;
    ImGui::TextUnformatted((PanelWidgets::Shorten(name, room) + end).c_str());
    if (!path.empty() && ImGui::IsItemHovered())
        ImGui::SetTooltip("%s", path.c_str());
}

void FileMenuPanel::DrawQuestion()
{
    if (_asked.empty())
        return;
    // Drawn in each frame while a name is waiting; there is no value until the maker has answered.
    if (auto drops = PanelWidgets::Question(QuestionTitle, "", "Drop them", "Keep editing"))
        Answer(*drops);
}
}
