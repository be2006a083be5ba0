#pragma once

#include "account/user_model.h"
#include "config/common/common_remote_config.h"
#include "engine/container/lifecycle.h"
#include "foundation/scenes/scene_loader.h"
#include "lobby/tutorials/tutorials_manager.h"
#include "rooms/tasks/task_notification_controller.h"
#include "rooms/tasks/tasks_window_controller.h"
#include "round/level_intro/level_intro_presenter.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

// When the tasks window comes by itself, for players of the levels that the common settings name.
namespace velmora
{
// A moment after a task is done the list is there again, for the next one.
class PresentTaskWindowOnTaskFinishTutorialStepPresenter : public IInitializable
{
public:
    PresentTaskWindowOnTaskFinishTutorialStepPresenter(IUserModel& user, ICommonRemoteConfig& settings,
                                                       ITasksWindowController& tasksWindow, RoomPresenter& room,
                                                       RoomModel& rooms, UIFrame& frame,
                                                       CancellationToken lifetimeToken)
        : _user(user)
        , _settings(settings)
        , _tasksWindow(tasksWindow)
        , _room(room)
        , _rooms(rooms)
        , _frame(frame)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;

private:
    void OnTaskFinished() { Forget(OpenTasksWindowAsync()); }
    Task<> OpenTasksWindowAsync();

    IUserModel& _user;
    ICommonRemoteConfig& _settings;
    ITasksWindowController& _tasksWindow;
    RoomPresenter& _room;
    RoomModel& _rooms;
    Ref<UIFrame> _frame;
    CancellationToken _lifetimeToken;
};

// Who comes home from a level sees what the stars are good for, or else the next level.
class PresentTaskWindowTutorialStepPresenter : public IInitializable
{
public:
    PresentTaskWindowTutorialStepPresenter(ISceneLoaderHistory& history, IUserModel& user,
                                           ICommonRemoteConfig& settings, ITasksWindowController& tasksWindow,
                                           TasksWindowPresenter& window, LevelIntroPresenter& levelIntro,
                                           TaskNotificationModel& notification, LobbyInitializedActionsQueue& queue,
                                           const TutorialsManager& tutorials)
        : _history(history)
        , _user(user)
        , _settings(settings)
        , _tasksWindow(tasksWindow)
        , _window(window)
        , _levelIntro(levelIntro)
        , _notification(notification)
        , _queue(queue)
        , _tutorials(tutorials)
    {
    }

    void Initialize() override;

private:
    bool WantsTasks() const;
    Task<> ShowTaskPopupAsync(CancellationToken token);
    Task<> ShowLevelIntroPopupAsync(CancellationToken token);
    void OnTaskActivated() { _user.SetConsequentiallyClosedTaskWindows(0); }
    void OnCloseButtonClicked();

    ISceneLoaderHistory& _history;
    IUserModel& _user;
    ICommonRemoteConfig& _settings;
    ITasksWindowController& _tasksWindow;
    TasksWindowPresenter& _window;
    LevelIntroPresenter& _levelIntro;
    TaskNotificationModel& _notification;
    LobbyInitializedActionsQueue& _queue;
    const TutorialsManager& _tutorials;
};
}
