#include "rooms/tasks/present_task_window.h"

#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

#include <limits>

namespace velmora
{
namespace
{
constexpr int NeverByDefault = std::numeric_limits<int>::max();

bool IsForLevel(int level, const ICommonRemoteConfig& settings, const std::string& name, int fromByDefault,
                int toByDefault)
{
    return level >= settings.GetValue(name + ".FromLevel", fromByDefault) &&
           level <= settings.GetValue(name + ".ToLevel", toByDefault);
}
}

// ---- After a task

namespace
{
constexpr double DelayBeforeOpening = 1;
}

void PresentTaskWindowOnTaskFinishTutorialStepPresenter::Initialize()
{
    if (IsForLevel(_user.UserLevel(), _settings, "PresentTaskWindowOnTaskFinish", 1, 9))
        _room.TaskActivationEffectCompleted.Add(this,
                                                &PresentTaskWindowOnTaskFinishTutorialStepPresenter::OnTaskFinished);
}

Task<> PresentTaskWindowOnTaskFinishTutorialStepPresenter::OpenTasksWindowAsync()
{
    if (_rooms.IsRoomFinished())
        co_return; // its gift comes
    co_await Delay(DelayBeforeOpening, _lifetimeToken);
    // The player may have gone on to something else.
    if (!IsAnyWindowOpen(_frame))
        co_await _tasksWindow.OpenTasksWindowAsync(_lifetimeToken);
}

// ---- Home from a level

void PresentTaskWindowTutorialStepPresenter::Initialize()
{
    _window.TaskActivated.Add(this, &PresentTaskWindowTutorialStepPresenter::OnTaskActivated);
    if (!IsForLevel(_user.UserLevel(), _settings, "PresentTaskWindowOnBackToLobby", NeverByDefault, NeverByDefault))
        return;
    if (!_history.CameFrom(SceneNames::Level))
        return;
    if (WantsTasks())
        _queue.Enqueue([this](CancellationToken token) { return ShowTaskPopupAsync(std::move(token)); },
                       LobbyInitializedActionsQueue::TaskPopup);
    else
        _queue.Enqueue([this](CancellationToken token) { return ShowLevelIntroPopupAsync(std::move(token)); },
                       LobbyInitializedActionsQueue::LevelIntroPopup);
}

// Not who has closed the window several times in a row, unless many stars have come together.
bool PresentTaskWindowTutorialStepPresenter::WantsTasks() const
{
    if (!_notification.EnoughStartToConductTask())
        return false;
    int stars = _user.UserStars();
    if (stars > 0 && stars % 10 == 0)
        return true;
    return _user.ConsequentiallyClosedTaskWindows() <
           _settings.GetValue("PresentTaskWindowOnBackToLobby.ConsequentiallyClosedLimit", 3);
}

Task<> PresentTaskWindowTutorialStepPresenter::ShowTaskPopupAsync(CancellationToken token)
{
    _window.CloseButtonClicked.Add(this, &PresentTaskWindowTutorialStepPresenter::OnCloseButtonClicked);
    Disposable listening(
        [this]
        { _window.CloseButtonClicked.Remove(this, &PresentTaskWindowTutorialStepPresenter::OnCloseButtonClicked); });
    co_await _tasksWindow.OpenTasksWindowAsync(token);
    co_await WaitWindowClosedAsync(_window, token);
}

void PresentTaskWindowTutorialStepPresenter::OnCloseButtonClicked()
{
    _user.SetConsequentiallyClosedTaskWindows(_user.ConsequentiallyClosedTaskWindows() + 1);
}

Task<> PresentTaskWindowTutorialStepPresenter::ShowLevelIntroPopupAsync(CancellationToken token)
{
    if (_tutorials.IsTeaching())
        co_return;
    co_await _levelIntro.TryShowPopupAsync(_user.UserLevel());
    co_await WaitWindowClosedAsync(_levelIntro, token);
}
}
