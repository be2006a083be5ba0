#pragma once

#include "engine/outside/file_dialog.h"
#include "game.h"

#include <string>
#include <vector>

namespace velmora
{
// True while a dialog is showing.
struct FileBrowserModel
{
    bool Opened = false;
};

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

class FileBrowser : public IFileBrowser
{
public:
    explicit FileBrowser(FileBrowserModel& fileBrowserModel)
        : _fileBrowserModel(fileBrowserModel)
    {
    }
    Task<std::vector<std::string>> WaitForSaveDialogAsync(bool allowMultiSelection, std::string initialPath,
                                                          std::string initialFilename, std::string title) override;
    Task<std::vector<std::string>> WaitForLoadDialogAsync(std::string initialPath) override;

private:
    Task<std::vector<std::string>> ShowAsync(FileDialog dialog);
    FileBrowserModel& _fileBrowserModel;
};
}
