#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/preferences/player_prefs_property.h"
#include "level/records/levels_model.h"
#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/model/bubble_editor_setting.h"

namespace velmora
{
// Sees to it that a maker finds the level as they left it when they come back, and knows whether its file has
// everything. The game's record carries it from scene to scene. What isn't saved outlasts the levels that are played
// meanwhile, and the program, however that ends.
class LevelInHand : public IDisposable
{
public:
    LevelInHand(const BubbleEditorModel& model, LevelsModel& record, IPlayerPrefsRepository& preferences)
        : _model(model)
        , _record(record)
        , _unsaved(preferences, BubbleEditorConst::UnsavedLevelPlayerPrefsKey)
    {
    }

    // The level that is being edited from now on has this file; a new one has none.
    void Take(const std::string& file);
    void WriteTo(const std::string& path) const;
    // Its file has everything, and the level knows its path.
    void NoteSaved();
    // Another one is to be edited.
    void LetGo();
    bool HasChanges() const { return Text() != _saved; }
    // Whether there are any. They are safe from then on.
    bool KeepChanges();
    // The level as it was left with changes; else empty.
    std::string Unsaved() const { return _unsaved.Value(); }

    std::string Text() const;

    void Dispose() override;

private:
    void Put();

    const BubbleEditorModel& _model;
    LevelsModel& _record;
    PlayerPrefsProperty<std::string> _unsaved;
    std::string _saved;
    std::optional<std::string> _known; // what the record has from here
};
}
