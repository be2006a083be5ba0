/*
 * Lists folders and level files in a modal popup and hands the chosen paths to a coroutine that
 * waits for them. AskAsync keeps the question, enters a folder and waits on _answer; Draw keeps
 * the popup open as long as _answer is set. Clicks, typing and keys end up in Mark, Write and
 * Confirm, and Confirm may go on to Choose, which enters a folder, states a problem, asks about
 * replacing or closes. Close alone sets the result, and an empty list means that nothing was
 * chosen.
 */
#include "tools/editor/window/file_window.h"

#include "engine/base/math.h"
#include "engine/text/text.h"
#include "tools/editor/window/editor_panel.h"

#include <fmt/format.h>
#include <imgui.h>
#include <imgui_stdlib.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <unistd.h>

namespace velmora
{
namespace
{
constexpr const char* LevelEnding = ".json";
constexpr Vec2 Letters{38, 30}; // how large it is

// Folders first, and level_2 before level_10.
bool ComesBefore(const FileWindow::Entry& one, const FileWindow::Entry& other)
{
    return one.IsFolder != other.IsFolder ? one.IsFolder : strverscmp(one.Name.c_str(), other.Name.c_str()) < 0;
}

std::vector<FileWindow::Entry> ReadFolder(const std::filesystem::path& folder)
{
    std::vector<FileWindow::Entry> entries;
    for (auto& file : std::filesystem::directory_iterator(folder))
    {
        // A file that vanishes while the folder is read counts as no folder here, instead of
        // throwing and ending the whole listing.
        std::error_code isGone;
        bool isFolder = file.is_directory(isGone);
        auto name = file.path().filename().string();
        if (!name.starts_with('.') && (isFolder || name.ends_with(LevelEnding)))
            entries.push_back({name, isFolder});
    }
    std::ranges::sort(entries, ComesBefore);
    return entries;
}
}

Task<std::vector<std::string>> FileWindow::WaitForSaveDialogAsync(bool allowMultiSelection, std::string initialPath,
                                                                  std::string initialFilename, std::string title)
{
    return AskAsync({title, "Save", true, allowMultiSelection}, initialPath, initialFilename);
}

Task<std::vector<std::string>> FileWindow::WaitForLoadDialogAsync(std::string initialPath)
{
    return AskAsync({"Load", "Select"}, initialPath, "");
}

Task<std::vector<std::string>> FileWindow::AskAsync(Question question, std::filesystem::path folder, std::string name)
{
    // The second asker gets the same empty list as after a cancel, and the first question stays
    // untouched.
    if (_answer)
        co_return {};
    _question = std::move(question);
    _folder = folder;
    // A GoTo that fails leaves the entries alone, so those of an earlier question have to go here.
    _entries.clear();
    _name = std::move(name);
    // A file that has a name has its folder, too.
    if (!_name.empty() || _memory.Folder.empty() || !GoTo(_memory.Folder))
        GoTo(folder);
    _memory.Opened = true;
    // This copy lives on in the coroutine, since Close empties _answer before it sets the result.
    auto answer = _answer.emplace();
    co_return co_await answer.Task();
}

void FileWindow::Close(std::vector<std::string> paths)
{
    if (!_answer)
        return;
    _replaced.clear();
    // The next question starts in the folder of the first path, or after a cancel in the one last
    // shown. This has to come before the paths are moved away.
    _memory = {false, paths.empty() ? _folder : std::filesystem::path(paths.front()).parent_path()};
    // _answer is emptied first, so whoever goes on with the result, even at once, finds the window
    // free for another question.
    std::exchange(_answer, {})->SetResult(std::move(paths));
}

bool FileWindow::GoTo(const std::filesystem::path& folder)
{
    _field++;
    try
    {
        // When reading throws, neither the entries nor the folder have changed yet, so the list
        // still fits the path above it.
        _entries = ReadFolder(folder);
        _folder = folder;
        // Marks the kept name in the new list and clears an older problem.
        Write(_name);
        return true;
    }
    catch (const std::filesystem::filesystem_error& error)
    {
        _problem = fmt::format("{} can't be read: {}", folder.filename().string(), error.code().message());
        return false;
    }
}

void FileWindow::LookAt(int entry)
{
    _nearby = entry;
    _showsNearby = true;
}

void FileWindow::Write(std::string name)
{
    _name = std::move(name);
    _problem.clear();
    // Only the whole name marks an entry. With "level_1" typed, level_1.json is scrolled to but
    // not marked, and Confirm goes by the typed name.
    for (auto& entry : _entries)
        entry.IsMarked = entry.Name == _name;
    auto beginsSo = [&](auto& entry) { return StartsWithIgnoringCase(entry.Name, _name); };
    if (auto entry = std::ranges::find_if(_entries, beginsSo); entry != _entries.end())
        LookAt(static_cast<int>(entry - _entries.begin()));
}

void FileWindow::Mark(int entry, bool withOthers)
{
    auto& marked = _entries.at(static_cast<std::size_t>(entry));
    bool joins = withOthers && _question.TakesSeveral;
    // Read before the marks are cleared: with others the entry flips, alone it ends up marked in
    // any case.
    bool wasMarked = marked.IsMarked;
    if (!joins)
        for (auto& other : _entries)
            other.IsMarked = false;
    marked.IsMarked = !joins || !wasMarked;
    // Who looks for a folder keeps the name that is to be saved there.
    if (!marked.IsFolder)
        _name = marked.Name;
    _problem.clear();
    _field++;
    LookAt(entry);
}

void FileWindow::Confirm()
{
    std::vector<std::string> marked;
    // Counts only when a single entry is marked, as each further one overwrites it.
    bool isFolder = false;
    for (auto& entry : _entries)
        if (entry.IsMarked)
        {
            marked.push_back((_folder / entry.Name).string());
            isFolder = entry.IsFolder;
        }
    if (marked.size() > 1)
        Close(std::move(marked));
    else if (isFolder)
        GoTo(marked.front());
    else
        Choose(_folder / _name);
}

// An absolute name typed by the maker arrives here without _folder, because joining paths lets it
// replace what stands before it.
void FileWindow::Choose(std::filesystem::path path)
{
    std::error_code isNot;
    if (std::filesystem::is_directory(path, isNot))
    {
        _name.clear();
        path = path.lexically_normal();
        // An empty name arrives as "levels/", which has no file name; its parent is "levels", so
        // the same folder is read again.
        GoTo(path.has_filename() ? path : path.parent_path());
        return;
    }
    // Saving "level_7" writes level_7.json. Loading adds the ending only if there is no file with
    // the bare name.
    if (!path.has_extension() && (_question.IsSaving || !std::filesystem::exists(path, isNot)))
        path += LevelEnding;
    // Asked after the ending is added, since that may have made it another file.
    bool isThere = std::filesystem::exists(path, isNot);
    // When saving, the folder must be writable, but one that doesn't exist yet (ENOENT) is let
    // through.
    if (!_question.IsSaving && !isThere)
        _problem = fmt::format("There is no {}", path.filename().string());
    else if (_question.IsSaving && access(path.parent_path().c_str(), W_OK) != 0 && errno != ENOENT)
        _problem = fmt::format("Nothing can be saved here: {}", std::strerror(errno));
    else if (_question.IsSaving && isThere)
        _replaced = path.string();
    else
        Close({path.string()});
}

void FileWindow::AnswerReplace(bool replaces)
{
    // Empties the question whatever the answer is. Keeping the file leaves the window open, with a
    // fresh name field that takes the focus.
    auto path = std::exchange(_replaced, {});
    if (replaces)
        Close({path});
    else
        _field++;
}

void FileWindow::Draw()
{
    // ImGui makes the id from what follows the ###, so it stays the same popup whatever title the
    // question has.
    auto title = _question.Title + "###FileWindow";
    if (_answer && !ImGui::IsPopupOpen(title.c_str()))
        ImGui::OpenPopup(title.c_str());
    auto& screen = *ImGui::GetMainViewport();
    float letter = ImGui::GetFontSize();
    ImGui::SetNextWindowPos(screen.GetCenter(), ImGuiCond_Always, {0.5f, 0.5f});
    // With letters of 16 this is 608 by 480, unless the screen is smaller.
    ImGui::SetNextWindowSize(
        {std::min(Letters.x * letter, screen.Size.x), std::min(Letters.y * letter, screen.Size.y)});
    if (!ImGui::BeginPopupModal(title.c_str(), nullptr, ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoMove))
        return;
    DrawFolder();
    DrawEntries();
    DrawName();
    // While this question is open the keys below are not heard, or Escape would close the whole
    // window with it.
    if (AsksToReplace())
    {
        auto name = std::filesystem::path(_replaced).filename().string();
        if (auto answer = PanelWidgets::Question("Replace this level?", name, "Replace it", "Keep it"))
            AnswerReplace(*answer);
    }
    else
        HearKeys();
    // Any step above may have closed the question, and ImGui closes a popup only from between its
    // begin and end.
    if (!_answer)
        ImGui::CloseCurrentPopup();
    ImGui::EndPopup();
}

void FileWindow::DrawFolder()
{
    bool isTop = !_folder.has_relative_path();
    ImGui::BeginDisabled(isTop);
    if (ImGui::Button("Folder above"))
        GoTo(_folder.parent_path());
    ImGui::EndDisabled();
    ImGui::SameLine();
    ImGui::AlignTextToFramePadding();
    ImGui::TextWrapped("%s", _folder.c_str());
}

void FileWindow::DrawEntries()
{
    float below = 2 * ImGui::GetFrameHeightWithSpacing() + ImGui::GetStyle().ItemSpacing.y;
    ImGui::BeginChild("Entries", {0, -below}, true, ImGuiWindowFlags_HorizontalScrollbar);
    // Confirming waits until the loop is over, since it may go to another folder and replace the
    // entries that are being drawn.
    bool isConfirmed = false;
    for (int i = 0; i < std::ssize(_entries); i++)
    {
        auto& entry = _entries[static_cast<std::size_t>(i)];
        ImGui::PushID(i);
        if (ImGui::Selectable("##entry", entry.IsMarked, ImGuiSelectableFlags_AllowDoubleClick))
        {
            Mark(i, ImGui::GetIO().KeyCtrl);
            isConfirmed = ImGui::IsMouseDoubleClicked(ImGuiMouseButton_Left);
        }
        // The wish to scroll lasts until the entry itself is drawn, and is used up even if that is
        // visible already.
        if (i == _nearby && std::exchange(_showsNearby, false) && !ImGui::IsItemVisible())
            ImGui::SetScrollHereY();
        ImGui::SameLine(ImGui::GetFontSize() / 2);
        ImGui::Text("%s%s", entry.Name.c_str(), entry.IsFolder ? "/" : "");
        ImGui::PopID();
    }
    if (_entries.empty())
        ImGui::TextDisabled("No levels here");
    ImGui::EndChild();
    if (isConfirmed)
        Confirm();
}

void FileWindow::DrawName()
{
    auto& style = ImGui::GetStyle();
    // Two buttons have four paddings and two gaps; the negative width below lets the field end
    // that far from the right edge.
    float buttons = ImGui::CalcTextSize((_question.Button + "Cancel").c_str()).x + 4 * style.FramePadding.x +
                    2 * style.ItemSpacing.x;
    ImGui::SetNextItemWidth(-buttons);
    ImGui::PushID(_field);
    // Each new number is a new field for ImGui, which shows _name afresh and gets the focus once.
    if (std::exchange(_shownField, _field) != _field)
        ImGui::SetKeyboardFocusHere();
    // Edited as a copy, so that Write, which clears the problem, runs only after a real change.
    auto name = _name;
    bool isEntered = !ImGui::IsAnyItemActive() && PanelWidgets::IsPressed(ImGuiKey_Enter);
    isEntered |= ImGui::InputTextWithHint("##name", "Name", &name,
                                          ImGuiInputTextFlags_EnterReturnsTrue | ImGuiInputTextFlags_AutoSelectAll);
    ImGui::PopID();
    if (name != _name)
        Write(name);
    ImGui::SameLine();
    isEntered |= ImGui::Button(_question.Button.c_str());
    ImGui::SameLine();
    if (ImGui::Button("Cancel"))
        Close({});
    else if (isEntered)
        Confirm();
    ImGui::TextWrapped("%s", _problem.c_str());
}

void FileWindow::HearKeys()
{
    if (PanelWidgets::IsPressed(ImGuiKey_Escape))
        Close({});
    int step = PanelWidgets::IsPressed(ImGuiKey_DownArrow, true) - PanelWidgets::IsPressed(ImGuiKey_UpArrow, true);
    if (step == 0 || _entries.empty())
        return;
    bool isMarked = std::ranges::count(_entries, true, &Entry::IsMarked) > 0;
    // Without a mark the first press marks the nearby entry itself. The clamp stops at both ends
    // and also catches a _nearby left from a longer list.
    Mark(std::clamp(_nearby + (isMarked ? step : 0), 0, static_cast<int>(_entries.size()) - 1));
}
}
