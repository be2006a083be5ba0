#include "rooms/navigation/rooms_navigation_window.h"

#include "engine/widgets/image.h"
#include "engine/widgets/label.h"

namespace velmora
{
namespace
{
const RegisterComponent<RoomsNavigationWindow> RoomsNavigationWindowRegistered;
}

void RoomsNavigationWindow::Describe(Fields<RoomsNavigationWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("rooms", &RoomsNavigationWindow::_rooms)("tasks", &RoomsNavigationWindow::_tasks);
    fields("row", &RoomsNavigationWindow::_row);
}

void RoomsNavigationWindow::ShowTasks(const TaskConfigs& tasks, const TaskConfigs& selected)
{
    for (auto& row : std::exchange(_rows, {}))
        row->Object().Destroy();
    for (auto& task : tasks)
    {
        auto& row = _row.Create(&_tasks->Object());
        row.Object().Find("Icon")->Require<Image>().SetSprite(task->TaskIcon);
        row.Object().Find("Text")->Require<Label>().SetText(task->TaskName);
        row.SetGroup(_tasks.Get());
        _rows.emplace_back(row);
        if (SelectedTask() < 0 && (selected.empty() || Contains(selected, task)))
            row.SetOn(true);
    }
}

int RoomsNavigationWindow::SelectedTask() const
{
    auto selected = std::ranges::find_if(_rows, [](auto& row) { return row->IsOn(); });
    return selected == _rows.end() ? -1 : static_cast<int>(selected - _rows.begin());
}

void RoomsNavigationWindowPresenter::InitView()
{
    std::vector<std::string> names;
    for (auto& room : _config.RoomsConfigs())
        if (room.IsProductionReady)
            names.push_back(room.RoomName);
    View()->Rooms().SetOptions(std::move(names));
    View()->Rooms().SetValueSilently(_model.ActiveRoomIndex());
    OnRoomSelected(_model.ActiveRoomIndex());
    Listen(View()->Rooms().ValueChanged, &RoomsNavigationWindowPresenter::OnRoomSelected);
}

void RoomsNavigationWindowPresenter::OnRoomSelected(int room)
{
    View()->ShowTasks(_config.RoomsConfigs().at(room).Tasks,
                      room == _model.ActiveRoomIndex() ? _model.ActiveTasks() : TaskConfigs());
}

void RoomsNavigationWindowPresenter::OnContinueButtonClicked()
{
    if (int task = View()->SelectedTask(); task >= 0)
        GoTo(View()->Rooms().Value(), task);
    BaseWindowPresenter::OnContinueButtonClicked();
}

void RoomsNavigationWindowPresenter::GoTo(int room, int task)
{
    _model.Reset();
    while (_model.ActiveRoomIndex() < room)
    {
        for (auto& done : _model.Tasks())
            _model.SetTaskCompleted(done);
        _model.SetRoomRewardsCollected(true);
        _model.UnlockNextRoom();
    }
    auto next = _model.Tasks().at(task);
    for (auto active = _model.ActiveTasks(); !active.empty() && !Contains(active, next); active = _model.ActiveTasks())
        _model.SetTaskCompleted(active.front());
    Forget(_room.ShowRoomAsync(_model.ActiveRoomConfig(), _lifetimeToken));
}

std::vector<ConsoleOption> RoomsDebugOptionsModel::ConsoleOptions()
{
    return {Button("Rooms", "Go to a room and task",
                   [this]
                   {
                       Forget(_window.TryInstantiateAndOpenWindowAsync());
                       Console::SetVisible(false);
                   })};
}
}
