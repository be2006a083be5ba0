#pragma once

#include "engine/tasks/task.h"
#include "game.h"

#include <filesystem>
#include <string>
#include <vector>

namespace velmora
{
// Lets makers of levels choose a file.
class IFileBrowser
{
public:
    virtual ~IFileBrowser() = default;
    // The chosen paths; none when the dialog was cancelled.
    virtual Task<std::vector<std::string>> WaitForSaveDialogAsync(bool allowMultiSelection, std::string initialPath,
                                                                  std::string initialFilename, std::string title) = 0;
    virtual Task<std::vector<std::string>> WaitForLoadDialogAsync(std::string initialPath) = 0;
};

// What is remembered of the dialogs while the program runs.
struct FileBrowserModel
{
    bool Opened = false;          // while one is showing
    std::filesystem::path Folder; // where the last one ended
};
}
