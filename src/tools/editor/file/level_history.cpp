/*
 * Keeps the edited level's steps as texts in one list, with an index into it. Note puts the
 * model's text after the index and drops the steps behind it; Undo and Redo note the model first,
 * move the index by one and read that text back into the model.
 */
#include "tools/editor/file/level_history.h"

#include "level/file/bubble_level_vo_writer.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"

namespace velmora
{
namespace
{
// How often a level was saved is no part of it.
void TakeIdentity(BubbleLevelVo& level, const BubbleLevelVo& from)
{
    level.Id = from.Id;
    level.Version = from.Version;
    level.Revision = from.Revision;
}
}

void LevelHistory::Note(const BubbleEditorModel& model)
{
    auto level = BubbleEditorModelMapper::ToBubbleLevelVo(model);
    TakeIdentity(level, {});
    auto text = WriteLevel(level);
    if (_now >= 0 && text == _steps[static_cast<std::size_t>(_now)])
        return;
    _steps.resize(static_cast<std::size_t>(_now + 1));
    _steps.push_back(std::move(text));
    if (std::ssize(_steps) > MostSteps)
        _steps.erase(_steps.begin());
    // Taken from the size, as dropping the oldest step shifts the rest: of 501 steps 500 stay, and
    // _now is 499.
    _now = std::ssize(_steps) - 1;
}

void LevelHistory::Undo(BubbleEditorModel& model)
{
    Note(model);
    if (!CanUndo())
        return;
    _now--;
    Restore(model);
}

void LevelHistory::Redo(BubbleEditorModel& model)
{
    // A change not noted yet cuts off the later steps, so there is nothing to redo then.
    Note(model);
    if (!CanRedo())
        return;
    _now++;
    Restore(model);
}

void LevelHistory::Restore(BubbleEditorModel& model) const
{
    auto level = BubbleEditorModelMapper::ReadLevel(_steps[static_cast<std::size_t>(_now)], "An earlier step");
    TakeIdentity(level, model);
    BubbleEditorModelMapper::ToEditorModel(level, model);
}
}
