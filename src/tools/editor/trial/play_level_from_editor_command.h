/*
 * Writes the level in the editor out in the form the game plays and starts a trial with it,
 * without waiting for the trial to end.
 */
#pragma once

#include "level/file/bubble_level_vo_writer.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/trial/level_trial.h"

namespace velmora
{
class PlayLevelFromEditorCommand
{
public:
    PlayLevelFromEditorCommand(const BubbleEditorModel& model, LevelsModel& record, LevelTrial& trial)
        : _model(model)
        , _record(record)
        , _trial(trial)
    {
    }
    void Execute(float gridScrollPosition, bool isBagOfBlastsEnabled)
    {
        auto level = BubbleEditorModelMapper::ToBubbleLevelVo(_model);
        /* Noted before PlayAsync, so the position is in the record whatever the trial does next. */
        _record.EditorScrollPosition = gridScrollPosition;
        Forget(_trial.PlayAsync(WriteLevel(level), level, _model.LevelConfigFilePath(), isBagOfBlastsEnabled));
    }

private:
    const BubbleEditorModel& _model;
    LevelsModel& _record;
    LevelTrial& _trial;
};
}
