#pragma once

#include "tools/editor/model/bubble_editor_model.h"

namespace velmora
{
// Gives the level a goal, or takes it away. What is to be collected is what stands in the grid by then.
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
    std::vector<GridItemType> FindCollectibles() const;

    BubbleEditorModel& _model;
};
}
