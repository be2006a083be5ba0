#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"
#include "engine/outside/saved_values.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "rooms/model/room_model.h"

namespace velmora
{
// Whether the player has the stars for a task. Kept on this machine only, beside the player's progress.
class TaskNotificationModel
{
public:
    explicit TaskNotificationModel(SavedValues& storage)
        : _storage(storage)
    {
    }

    Event<> NotificationUpdated;

    bool EnoughStartToConductTask() const;
    void SetEnoughStartToConductTask(bool isEnough);

private:
    SavedValues& _storage;
};

// Puts a badge on the lobby's tasks button when something there can be done, and how many tasks there are.
class TaskNotificationController : public IInitializable
{
public:
    TaskNotificationController(TaskNotificationModel& model, RoomModel& rooms, IUserModel& user,
                               LobbyBottomPanelPresenter& bottomPanel)
        : _model(model)
        , _rooms(rooms)
        , _user(user)
        , _bottomPanel(bottomPanel)
    {
    }

    void Initialize() override;
    void CheckIfCanConduct();

private:
    void OnTasksProgressUpdated();
    void ShowNotification();

    TaskNotificationModel& _model;
    RoomModel& _rooms;
    IUserModel& _user;
    LobbyBottomPanelPresenter& _bottomPanel;
};
}
