#pragma once

#include "engine/tasks/task.h"

#include <string>
#include <vector>

namespace engine
{
struct FileDialog
{
    std::string title;
    std::string folder; // where it begins
    std::string name;   // what a new file would be called
    bool isSaving = false;
    bool takesSeveral = false;
};

// Lets the player choose files in the desktop's own dialog, while the game goes on. The full paths; none when they
// closed it, or when the desktop has no such dialog, which the log tells. Cancelling closes it.
Task<std::vector<std::string>> ChooseFilesAsync(FileDialog dialog, CancellationToken token = {});
}
