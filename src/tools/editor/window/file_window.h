#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/platform/file_browser.h"

#include <optional>

namespace velmora
{
// Asks makers for a level's file: the levels of a folder, the way to other folders, and a name to type. Nobody works on
// behind it.
class FileWindow : public IFileBrowser, public IDisposable
{
public:
    struct Entry
    {
        std::string Name;
        bool IsFolder = false;
        bool IsMarked = false;
    };

    explicit FileWindow(FileBrowserModel& memory)
        : _memory(memory)
    {
    }
    // Whoever asks while it is open gets none.
    Task<std::vector<std::string>> WaitForSaveDialogAsync(bool allowMultiSelection, std::string initialPath,
                                                          std::string initialFilename, std::string title) override;
    Task<std::vector<std::string>> WaitForLoadDialogAsync(std::string initialPath) override;
    // The editor is left.
    void Dispose() override { Close({}); }

    const std::filesystem::path& Folder() const { return _folder; }
    const std::vector<Entry>& Entries() const { return _entries; }
    const std::string& Name() const { return _name; }
    // Why there is no answer yet; empty when nothing is wrong.
    const std::string& Problem() const { return _problem; }

    void Write(std::string name);
    void Mark(int entry, bool withOthers = false);
    // Goes to the folder that is marked or named, or answers with the file. One that would be replaced is asked about
    // first.
    void Confirm();
    bool AsksToReplace() const { return !_replaced.empty(); }
    void AnswerReplace(bool replaces);
    void Close(std::vector<std::string> paths);

    void Draw();

private:
    struct Question
    {
        std::string Title;
        std::string Button;
        bool IsSaving = false;
        bool TakesSeveral = false;
    };
    Task<std::vector<std::string>> AskAsync(Question question, std::filesystem::path folder, std::string name);
    // Stays where it is when the other one can't be read.
    bool GoTo(const std::filesystem::path& folder);
    void Choose(std::filesystem::path path);
    void LookAt(int entry);

    void DrawFolder();
    void DrawEntries();
    void DrawName();
    void HearKeys();

    FileBrowserModel& _memory;
    std::optional<CompletionSource<std::vector<std::string>>> _answer; // while somebody waits for it
    Question _question;
    std::filesystem::path _folder;
    std::vector<Entry> _entries;
    std::string _name;
    std::string _problem;
    std::string _replaced;
    int _field = 0; // a text field that is being written takes no other text: a new one does
    int _shownField = -1;
    int _nearby = 0; // the entry that is marked, or begins as the name does
    bool _showsNearby = false;
};
}
