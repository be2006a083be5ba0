#pragma once

#include "engine/container/lifecycle.h"
#include "level/records/levels_model.h"
#include "tools/editor/model/bubble_editor_model.h"

namespace velmora
{
// Sees to it that a maker finds the level as they left it when they come back, and knows whether its file has
// everything. The game's record carries it from scene to scene.
class LevelInHand : public IDisposable
{
public:
    LevelInHand(const BubbleEditorModel& model, LevelsModel& record)
        : _model(model)
        , _record(record)
    {
    }

    // The level that is being edited from now on, and the one that its file holds.
    void Take(const BubbleLevelVo& inFile);
    // It was written to its file.
    void NoteSaved();
    // Another one is to be edited.
    void LetGo() { _known.reset(); }
    bool HasChanges() const { return Text() != _saved; }
    // Its editor is closed. What was asked for there comes too late.
    bool IsLeft() const { return _isLeft; }

    std::string Text() const;

    void Dispose() override;

private:
    void Put();

    const BubbleEditorModel& _model;
    LevelsModel& _record;
    std::string _saved;
    std::optional<std::string> _known; // what the record has from here
    bool _isLeft = false;
};
}
