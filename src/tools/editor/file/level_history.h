#pragma once

#include "tools/editor/model/bubble_editor_model.h"

namespace velmora
{
// What a maker can take back, step by step, and do again, since the level was opened. Trials in between don't matter.
class LevelHistory
{
public:
    // To be called after each change; what hasn't changed is no step.
    void Note(const BubbleEditorModel& model);
    bool CanUndo() const { return _now > 0; }
    bool CanRedo() const { return _now + 1 < std::ssize(_steps); }
    void Undo(BubbleEditorModel& model);
    void Redo(BubbleEditorModel& model);
    // Another level is to be edited.
    void Forget() { *this = {}; }

private:
    static constexpr std::ptrdiff_t MostSteps = 500;

    void Restore(BubbleEditorModel& model) const;

    std::vector<std::string> _steps; // the level after each
    std::ptrdiff_t _now = -1;
};
}
