#pragma once

#include "tools/editor/file/level_in_hand.h"
#include "tools/editor/model/bubble_editor_setting.h"
#include "tools/editor/window/bubbles_editor_grid.h"

namespace velmora
{
// Chooses the level to edit: one that was left with changes, or the one that was edited or played last, or the file
// that was open when the program ended, or a new one.
class BubbleEditorBootstrapper : public IInitializable
{
public:
    BubbleEditorBootstrapper(const LevelsModel& record, BubbleEditorModel& model, LevelInHand& hand,
                             const IBubbleEditorSetting& setting, BubblesEditorGrid& grid)
        : _record(record)
        , _model(model)
        , _hand(hand)
        , _setting(setting)
        , _grid(grid)
    {
    }
    void Initialize() override;

private:
    struct Choice
    {
        std::string text; // none for a new level
        std::string path;
    };
    Choice Choose() const;
    static Choice FromFile(const std::string& path);
    // What would be left if nothing were saved from now on; empty when there is no level in that file.
    static std::string FindSaved(const std::string& path);

    const LevelsModel& _record;
    BubbleEditorModel& _model;
    LevelInHand& _hand;
    const IBubbleEditorSetting& _setting;
    BubblesEditorGrid& _grid;
};
}
