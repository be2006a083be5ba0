#pragma once

#include "animation/tweens/labeled_slider_progress_effect.h"

namespace velmora
{
// How much of the room is done: a bar that fills up, and "3/10".
class TasksProgressionPanel : public Component
{
public:
    static void Describe(Fields<TasksProgressionPanel>& fields);

    void SetProgress(int completedTasksCount, int roomTasksCount);
    // From where it stands. Ends when the bar has arrived.
    Task<> ChangeProgressAsync(int completedTasksCount);

private:
    Ref<LabeledSliderProgressEffect> _progressEffect;
};
}
