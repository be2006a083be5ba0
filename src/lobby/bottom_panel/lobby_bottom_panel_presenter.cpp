/*
 * Wires the lobby's bottom panel to the user's level, the room tasks, the settings and the start
 * of a level. Initialize shows the panel, fills it, subscribes to presses and then announces
 * Opened. Both play buttons start the same launch, which offers listeners a deferred invocation
 * and fires the signal after the wait for it is over.
 */
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"

#include "engine/tasks/waits.h"
#include "foundation/signals/project_signals.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
void LobbyBottomPanelPresenter::Initialize()
{
    _frame->ShowPanel(ScreenIds::LobbyBottomPanel);
    _view = dynamic_cast<LobbyBottomPanel&>(*_frame->FindScreen(ScreenIds::LobbyBottomPanel));
    OnUserLevelChanged();
    _user.UserLevelChanged.Add(this, &LobbyBottomPanelPresenter::OnUserLevelChanged);
    _view->LaunchLevelButton().Clicked.Add(this, &LobbyBottomPanelPresenter::OnLaunchLevelClick);
    _view->BonusLevelButton().Clicked.Add(this, &LobbyBottomPanelPresenter::OnLaunchLevelClick);
    // Without settings the button is hidden, which keeps OnSettingsButtonClicked from calling
    // through a null pointer.
    _view->SettingsButton().Object().SetActive(_settings);
    _view->SettingsButton().Clicked.Add(this, &LobbyBottomPanelPresenter::OnSettingsButtonClicked);
    if (_features.IsFeatureEnabled(FeatureType::TasksProgression) && _tasks)
        ListenToTasks();
    else
        _view->DisableTasks();
    // Comes last because listeners such as the bonus level controller use View() at once.
    Opened();
}

void LobbyBottomPanelPresenter::ListenToTasks()
{
    _view->TasksButton().Clicked.Add(this, &LobbyBottomPanelPresenter::OnTasksButtonClicked);
    _stars.StarsTopPanelClicked.Add(this, &LobbyBottomPanelPresenter::OnTasksButtonClicked);
    _tasks->Changed.Add(this, &LobbyBottomPanelPresenter::OnTasksChanged);
    OnTasksChanged();
}

// The panel goes before the lobby does, and what the player has paid for is completed in between.
void LobbyBottomPanelPresenter::OnTasksChanged()
{
    if (_view)
        _view->SetNewArea(_tasks->NewAreaUnlockConditionsMet());
}

void LobbyBottomPanelPresenter::OnUserLevelChanged()
{
    if (_view)
        _view->SetLevel(_user.UserLevel());
}

void LobbyBottomPanelPresenter::OnTasksButtonClicked()
{
    // Finished rooms are asked about first, so the coming soon window wins even if the unlock
    // conditions are met too.
    if (_tasks->IsAllRoomsFinished())
        Forget(_comingSoonTasks.TryInstantiateAndOpenWindowAsync(nullptr, {}, _lifetimeToken));
    else if (_tasks->NewAreaUnlockConditionsMet())
        _tasks->OpenNewAreaPopup();
    else
        _tasks->OpenTasksWindow();
}

Task<> LobbyBottomPanelPresenter::LaunchLevelAsync()
{
    // It lives in this coroutine, so a listener that holds the reference must be done with it once
    // the wait below ends.
    AwaitableDeferredInvocation launch([] {}, false);
    Tell("The next level is wanted", [&] { launch.Announce(LaunchLevelClicked); });
    co_await WaitFor(launch.WaitForInvocationAsync(), _lifetimeToken);
    _signalBus.Fire(LobbyLantrelWindowLaunchLevelClickedSignal());
}
}
