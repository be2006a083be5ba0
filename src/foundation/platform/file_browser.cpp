#include "foundation/platform/file_browser.h"

namespace velmora
{
Task<std::vector<std::string>> FileBrowser::WaitForSaveDialogAsync(bool allowMultiSelection, std::string initialPath,
                                                                   std::string initialFilename, std::string title)
{
    return ShowAsync({.title = title,
                      .folder = initialPath,
                      .name = initialFilename,
                      .isSaving = true,
                      .takesSeveral = allowMultiSelection});
}

Task<std::vector<std::string>> FileBrowser::WaitForLoadDialogAsync(std::string initialPath)
{
    return ShowAsync({.title = "Load", .folder = initialPath});
}

Task<std::vector<std::string>> FileBrowser::ShowAsync(FileDialog dialog)
{
    _fileBrowserModel.Opened = true;
    Disposable closed([this] { _fileBrowserModel.Opened = false; });
    co_return co_await ChooseFilesAsync(std::move(dialog));
}
}
