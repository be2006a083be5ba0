#include "rooms/tasks/tasks_progression_panel.h"

#include "engine/tasks/waits.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<TasksProgressionPanel> TasksProgressionPanelRegistered;

constexpr double LongestSeconds = 1;

std::string FormatTasksProgress(float completed, float total)
{
    // On its way to 4 of 10 it says 3 until it is there.
    return fmt::format("{}/{}", static_cast<int>(completed + 1e-3f), static_cast<int>(total));
}
}

void TasksProgressionPanel::Describe(Fields<TasksProgressionPanel>& fields)
{
    fields("progressEffect", &TasksProgressionPanel::_progressEffect);
}

void TasksProgressionPanel::SetProgress(int completedTasksCount, int roomTasksCount)
{
    auto completed = static_cast<float>(completedTasksCount);
    _progressEffect->Init(FormatTasksProgress, completed, 0, static_cast<float>(roomTasksCount));
    _progressEffect->SetFrom(completed);
}

Task<> TasksProgressionPanel::ChangeProgressAsync(int completedTasksCount)
{
    _progressEffect->Cancel();
    _progressEffect->SetTo(static_cast<float>(completedTasksCount));
    // A slow frame or two don't keep the player waiting.
    if (!co_await EndsWithin(_progressEffect->PlayAsync(Token()), LongestSeconds))
        _progressEffect->Complete();
    _progressEffect->SetFrom(_progressEffect->To());
}
}
