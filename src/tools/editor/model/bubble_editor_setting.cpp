/*
 * Works out the folders anew at each call; where HOME isn't set, the system's temporary folder
 * takes its place, and a Desktop inside it would be preferred.
 */
#include "tools/editor/model/bubble_editor_setting.h"

#include "engine/base/assets.h"

#include <cstdlib>

namespace velmora
{
std::filesystem::path BubbleEditorConst::LevelsFolderPath()
{
    return std::filesystem::absolute(AssetPath("levels"));
}

std::filesystem::path BubbleEditorSetting::FolderForTempLevel() const
{
    const char* home = std::getenv("HOME");
    auto folder = home ? std::filesystem::path(home) : std::filesystem::temp_directory_path();
    return std::filesystem::is_directory(folder / "Desktop") ? folder / "Desktop" : folder;
}
}
