#pragma once

#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "rooms/unlock/new_area_popup.h"

namespace velmora
{
// What the lobby's tasks button leads to.
class LobbyTasks : public ILobbyTasks, public IInitializable
{
public:
    LobbyTasks(CancellationToken lifetimeToken, RoomModel& model, RoomCompleter& completer,
               NewAreaPopupPresenter& newArea, ITasksWindowController& tasksWindow)
        : _lifetimeToken(std::move(lifetimeToken))
        , _model(model)
        , _completer(completer)
        , _newArea(newArea)
        , _tasksWindow(tasksWindow)
    {
    }
    void Initialize() override;

    bool IsAllRoomsFinished() const override { return _model.IsAllRoomsFinished(); }
    bool NewAreaUnlockConditionsMet() const override { return _model.NewAreaUnlockConditionsMet(); }
    void OpenNewAreaPopup() override { Forget(_newArea.OpenAsync(_lifetimeToken)); }
    void OpenTasksWindow() override { Forget(_tasksWindow.OpenTasksWindowAsync(_lifetimeToken)); }

private:
    void OnChanged() { Changed(); }

    CancellationToken _lifetimeToken;
    RoomModel& _model;
    RoomCompleter& _completer;
    NewAreaPopupPresenter& _newArea;
    ITasksWindowController& _tasksWindow;
};

// The tasks button tells the active room, and how much of it is done. Its bar grows before the player's eyes, after the
// show of what they have done.
class TasksButtonProgressionPanelPresenter : public IInitializable
{
public:
    TasksButtonProgressionPanelPresenter(LobbyBottomPanelPresenter& bottomPanel, RoomPresenter& room, RoomModel& model)
        : _bottomPanel(bottomPanel)
        , _room(room)
        , _model(model)
    {
    }
    void Initialize() override;

private:
    void Update();
    void OnTaskFinished();
    float Progress() const;

    LobbyBottomPanelPresenter& _bottomPanel;
    RoomPresenter& _room;
    RoomModel& _model;
};
}
