#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "engine/screens/ui_frame.h"
#include "foundation/invocation/deferred_invocation.h"
#include "level/features/features_model.h"
#include "lobby/bottom_panel/i_lobby_tasks.h"
#include "lobby/bottom_panel/lobby_bottom_panel.h"
#include "lobby/counters/stars_top_panel.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Thanks somebody who has decorated everything there is.
class ComingSoonTasksPopupPresenter : public BaseWindowPresenter<>
{
public:
    explicit ComingSoonTasksPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::ComingSoonTasksPopup)
    {
    }
};

// Opens the game's settings. Who has some binds it in the lobby.
class ILobbySettings
{
public:
    virtual ~ILobbySettings() = default;
    // Whether it could be opened.
    virtual bool TryOpenWindow() = 0;
};

// Turns the presses at the lobby's foot into what the player wants. Who has something to offer before a level may hold
// the play button's wish.
class LobbyBottomPanelPresenter : public IInitializable, public ILobbyHidableUIPresenter
{
public:
    LobbyBottomPanelPresenter(CancellationToken lifetimeToken, SignalBus& signalBus, UIFrame& frame,
                              IFeaturesModel& features, IUserModel& user, StarsTopPanelController& stars,
                              ComingSoonTasksPopupPresenter& comingSoonTasks, ILobbyTasks* tasks,
                              ILobbySettings* settings)
        : _lifetimeToken(std::move(lifetimeToken))
        , _signalBus(signalBus)
        , _frame(frame)
        , _features(features)
        , _user(user)
        , _stars(stars)
        , _comingSoonTasks(comingSoonTasks)
        , _tasks(tasks)
        , _settings(settings)
    {
    }

    Event<IDeferredInvocation&> LaunchLevelClicked;
    Event<> Opened;

    void Initialize() override;
    Ref<LobbyBottomPanel> View() const { return _view; }
    bool IsOpen() const { return _view && _view->Object().IsActive(); }
    // Where won boosters fly to.
    SceneObject* LaunchLevelButton() const { return _view ? &_view->LaunchLevelButtonRoot() : nullptr; }
    ILobbyHidableUIView* HidableView() const override { return _view.Get(); }

private:
    void ListenToTasks();
    void OnUserLevelChanged();
    void OnTasksChanged();
    void OnTasksButtonClicked();
    void OnSettingsButtonClicked() { _settings->TryOpenWindow(); }
    void OnLaunchLevelClick() { Forget(LaunchLevelAsync()); }
    Task<> LaunchLevelAsync();

    CancellationToken _lifetimeToken;
    SignalBus& _signalBus;
    Ref<UIFrame> _frame;
    IFeaturesModel& _features;
    IUserModel& _user;
    StarsTopPanelController& _stars;
    ComingSoonTasksPopupPresenter& _comingSoonTasks;
    ILobbyTasks* _tasks;
    ILobbySettings* _settings;
    Ref<LobbyBottomPanel> _view;
};
}
