#pragma once

#include "analytics/activity/user_activity_tracker.h"
#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/tasks/tasks_window_presenter.h"

namespace velmora
{
// A tap that leads to another of the lobby's screens, to the tasks or to the start of one was answered.
class UserActivityTrackLobbyResetter : public IInitializable
{
public:
    UserActivityTrackLobbyResetter(UserActivityTracker& tracker, TasksWindowPresenter& tasks,
                                   LobbyScreensPresenter* screens)
        : _tracker(tracker)
        , _tasks(tasks)
        , _screens(screens)
    {
    }
    void Initialize() override
    {
        _tasks.WindowOpening.Add(this, &UserActivityTrackLobbyResetter::OnAnswered);
        _tasks.TaskActivating.Add(this, &UserActivityTrackLobbyResetter::OnAnswered);
        if (_screens)
            _screens->ContainerChanging.Add(this, &UserActivityTrackLobbyResetter::OnAnswered);
    }

private:
    void OnAnswered() { _tracker.Reset(); }

    UserActivityTracker& _tracker;
    TasksWindowPresenter& _tasks;
    LobbyScreensPresenter* _screens;
};
}
