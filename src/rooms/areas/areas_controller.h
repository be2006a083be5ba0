#pragma once

#include "lobby/screens/lobby_screens_presenter.h"
#include "rooms/areas/areas_presenter.h"
#include "rooms/tasks/i_tasks_window_controller.h"
#include "rooms/view/room_presenter.h"
#include "ui/frame/window_instantiate_loading.h"

#include <optional>

namespace velmora
{
class AnimationSkipButtonPanel : public BasePanel
{
public:
    static void Describe(Fields<AnimationSkipButtonPanel>& fields);

    Button& SkipButton() const { return *_skipButton; }

private:
    Ref<Button> _skipButton;
};

// Lies over a room whose show is seen again, and leads back.
class AnimationSkipButtonPresenter : public BasePanelPresenter<AnimationSkipButtonPanel>, public IDisposable
{
public:
    explicit AnimationSkipButtonPresenter(UIFrame& frame)
        : BasePanelPresenter(frame, "AnimationSkipButtonPanel")
    {
    }

    Event<> SkipButtonClicked;

    void Dispose() override
    {
        if (IsOpenOrOpening(ViewOpeningStatus()))
            ClosePanelImmediately();
    }

protected:
    void InitView() override { Listen(View()->SkipButton().Clicked, &AnimationSkipButtonPresenter::OnClicked); }

private:
    void OnClicked() { SkipButtonClicked(); }
};

// Does what the buttons of the areas promise: decorating goes on, or a finished room's show is seen once more.
class AreasController : public IInitializable
{
public:
    AreasController(CancellationToken lifetimeToken, IRoomsConfig& config, RoomPresenter& room, RoomModel& model,
                    AreasPresenter& areas, AnimationSkipButtonPresenter& skipButton, LobbyScreensPresenter& screens,
                    ITasksWindowController& tasksWindow, WindowInstantiateLoadingPresenter& loading)
        : _lifetimeToken(std::move(lifetimeToken))
        , _config(config)
        , _room(room)
        , _model(model)
        , _areas(areas)
        , _skipButton(skipButton)
        , _screens(screens)
        , _tasksWindow(tasksWindow)
        , _loading(loading)
    {
    }

    Event<> ViewAnimationStarting;
    Event<> ViewAnimationFinished; // the player left it

    void Initialize() override;
    // For who has something new to show in the active room.
    void EndReplay() { Forget(LeaveReplayAsync(LobbyScreenIds::Room)); }

private:
    void OnShowProgressClicked() { Forget(ShowProgressAsync()); }
    void OnViewClicked(int area) { Forget(ReplayAsync(area)); }
    void OnSkipClicked() { Forget(LeaveReplayAsync(LobbyScreenIds::Areas)); }
    Task<> ShowProgressAsync();
    Task<> ReplayAsync(int area);
    Task<> LeaveReplayAsync(int screen);

    CancellationToken _lifetimeToken;
    IRoomsConfig& _config;
    RoomPresenter& _room;
    RoomModel& _model;
    AreasPresenter& _areas;
    AnimationSkipButtonPresenter& _skipButton;
    LobbyScreensPresenter& _screens;
    ITasksWindowController& _tasksWindow;
    WindowInstantiateLoadingPresenter& _loading;
    std::optional<CancellationSource> _replay; // until the player leaves it
};
}
