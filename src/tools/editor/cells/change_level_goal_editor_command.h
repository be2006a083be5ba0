#pragma once

#include "tools/editor/model/bubble_editor_model.h"

namespace velmora
{
// Gives the level a goal, or takes it away. To collect something there must be something in the grid.
class ChangeLevelGoalEditorCommand
{
public:
    explicit ChangeLevelGoalEditorCommand(BubbleEditorModel& model)
        : _model(model)
    {
    }
    void Execute(LevelGoalType type, bool isActive);

private:
    LevelGoalVO CreateGoal(LevelGoalType type) const;
    std::vector<GridItemType> TypesToCollect() const;

    BubbleEditorModel& _model;
};
}
