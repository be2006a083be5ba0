#include "rooms/lobby/lobby_tasks.h"

namespace velmora
{
void LobbyTasks::Initialize()
{
    _model.TasksProgressUpdated.Add(this, &LobbyTasks::OnChanged);
    _completer.Completed.Add(this, &LobbyTasks::OnChanged);
}

void TasksButtonProgressionPanelPresenter::Initialize()
{
    _room.Showed.Add(this, &TasksButtonProgressionPanelPresenter::Update);
    _model.TasksProgressUpdated.Add(this, &TasksButtonProgressionPanelPresenter::Update);
    _bottomPanel.Opened.Add(this, &TasksButtonProgressionPanelPresenter::Update);
    Update();
}

void TasksButtonProgressionPanelPresenter::Update()
{
    auto panel = _bottomPanel.View();
    if (!panel)
        return;
    panel->SetTasksButtonName(_model.ActiveRoomIndex() + 1);
    panel->TasksProgress().SetValue(static_cast<float>(_model.CompletedTasksCount()) /
                                    static_cast<float>(std::max(_model.RoomTasksCount(), 1)));
}
}
