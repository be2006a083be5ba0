#include "rooms/lobby/lobby_tasks.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
// The buttons come back first.
constexpr float SecondsBeforeGrowing = 0.35f;
constexpr float SecondsToGrow = 0.6f;
}

void LobbyTasks::Initialize()
{
    _model.TasksProgressUpdated.Add(this, &LobbyTasks::OnChanged);
    _completer.Completed.Add(this, &LobbyTasks::OnChanged);
}

void TasksButtonProgressionPanelPresenter::Initialize()
{
    _room.Showed.Add(this, &TasksButtonProgressionPanelPresenter::Update);
    _room.TaskActivationEffectCompleted.Add(this, &TasksButtonProgressionPanelPresenter::OnTaskFinished);
    _bottomPanel.Opened.Add(this, &TasksButtonProgressionPanelPresenter::Update);
    Update();
}

void TasksButtonProgressionPanelPresenter::Update()
{
    auto panel = _bottomPanel.View();
    if (!panel)
        return;
    panel->SetTasksButtonName(_model.ActiveRoomIndex() + 1);
    panel->TasksProgress().SetValue(Progress());
}

void TasksButtonProgressionPanelPresenter::OnTaskFinished()
{
    auto panel = _bottomPanel.View();
    if (!panel)
        return;
    Number(*panel, panel->TasksProgress().Value(), Progress(), SecondsToGrow,
           [&bar = panel->TasksProgress()](float value) { bar.SetValue(value); })
        .Delay(SecondsBeforeGrowing);
}

float TasksButtonProgressionPanelPresenter::Progress() const
{
    return static_cast<float>(_model.CompletedTasksCount()) / static_cast<float>(std::max(_model.RoomTasksCount(), 1));
}
}
