#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <filesystem>

namespace velmora
{
struct BubbleEditorConst
{
    static constexpr int DefaultLevelShotsCount = 20;
    static constexpr const char* LastOpenedFilePathPlayerPrefsKey = "BubbleEditor.LastOpenedFilePath";
    static constexpr const char* ReopenLastOpenedFilePlayerPrefsKey = "BubbleEditor.ReopenLastOpenedFile";
    static constexpr const char* UnsavedLevelPlayerPrefsKey = "BubbleEditor.UnsavedLevel";
    static constexpr const char* ChosenItemPlayerPrefsKey = "BubbleEditor.ChosenItem";

    // Where the game's levels lie, and where the dialogs begin.
    static std::filesystem::path LevelsFolderPath();
};

// What may differ from one maker of levels to the next.
class IBubbleEditorSetting
{
public:
    virtual ~IBubbleEditorSetting() = default;
    virtual bool ReopenLastOpenedFile() const = 0;
    virtual std::filesystem::path FolderForTempLevel() const = 0;
    virtual int DefaultRowsCount() const = 0;
};

class BubbleEditorSetting : public IBubbleEditorSetting
{
public:
    explicit BubbleEditorSetting(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }
    bool ReopenLastOpenedFile() const override
    {
        return _preferences.GetInt(BubbleEditorConst::ReopenLastOpenedFilePlayerPrefsKey, 1) == 1;
    }
    // The desktop, or the home folder where there is none.
    std::filesystem::path FolderForTempLevel() const override;
    int DefaultRowsCount() const override { return 60; }

private:
    IPlayerPrefsRepository& _preferences;
};
}
