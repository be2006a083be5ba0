/*
 * Plays a room's show again from the areas screen and brings the player back. ReplayAsync and
 * LeaveReplayAsync share _replay: it holds the cancellation source while a replay runs, and when
 * it is empty there is nothing to leave. Leaving cancels the show, changes the screen and puts the
 * active room back.
 */
#include "rooms/areas/areas_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimationSkipButtonPanel> AnimationSkipButtonPanelRegistered;
constexpr float SecondsToTheRoom = 0.5f;
}

void AnimationSkipButtonPanel::Describe(Fields<AnimationSkipButtonPanel>& fields)
{
    fields.Of<BasePanel>();
    fields("skipButton", &AnimationSkipButtonPanel::_skipButton);
}

void AreasController::Initialize()
{
    _areas.ViewButtonClicked.Add(this, &AreasController::OnViewClicked);
    _areas.ShowProgressButtonClicked.Add(this, &AreasController::OnShowProgressClicked);
    _skipButton.SkipButtonClicked.Add(this, &AreasController::OnSkipClicked);
    // The next room opens, or something was done in this one.
    _model.TasksProgressUpdated.Add(this, &AreasController::EndReplay);
}

Task<> AreasController::ShowProgressAsync()
{
    co_await _screens.ChangeContainerAsync(LobbyScreenIds::Room, SecondsToTheRoom);
    co_await _tasksWindow.OpenTasksWindowAsync(_lifetimeToken);
}

Task<> AreasController::ReplayAsync(int area)
{
    // A second click while a replay is loading or playing does nothing.
    if (_replay)
        co_return;
    auto token = _replay.emplace({_lifetimeToken}).Token();
    _loading.ShowLoading();
    Disposable loaded([this] { _loading.HideLoading(); });
    bool isShown = co_await _room.ShowRoomAsync(_config.RoomsConfigs().at(area), token) &&
                   co_await _skipButton.TryInstantiateAndOpenPanelAsync(nullptr, nullptr, token);
    // Hidden now, as this scope lasts until the show ends.
    loaded.Dispose();
    token.ThrowIfCancelled();
    if (!isShown)
        co_return co_await LeaveReplayAsync(LobbyScreenIds::Areas);
    Tell("A room's show is seen again", ViewAnimationStarting);
    Forget(_screens.ChangeContainerAsync(LobbyScreenIds::Room, 0));
    // Leaving cancels the token, which is a normal end here.
    co_await WasCancelled(_room.ActivateRoomAsync(token));
}

Task<> AreasController::LeaveReplayAsync(int screen)
{
    if (!_replay)
        co_return;
    _loading.ShowLoading();
    Disposable loaded([this] { _loading.HideLoading(); });
    _skipButton.Dispose();
    _replay->Cancel();
    // Emptied before the await below, so that a second call meanwhile returns at once.
    _replay.reset();
    Forget(_screens.ChangeContainerAsync(screen, 0));
    Tell("A room's show is left", ViewAnimationFinished);
    // The replay's token is cancelled by now, so the lifetime's is used.
    co_await _room.ShowRoomAsync(_model.ActiveRoomConfig(), _lifetimeToken);
}
}
