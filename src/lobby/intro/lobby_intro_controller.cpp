#include "lobby/intro/lobby_intro_controller.h"

#include "engine/base/log.h"
#include "ui/presenter_waits.h"

namespace velmora
{
void LobbyIntroController::Initialize()
{
    using Queue = LobbyInitializedActionsQueue;
    _popup.PlayNowButtonClicked.Add(this, [this] { Forget(ShowRoomsIntroAsync()); });
    if (_features.IsFeatureEnabled(FeatureType::SaveProgress) && (_auth.IsAnonymous() || IsAccountNew()))
        _queue.Enqueue([this](CancellationToken token) { return ShowIntroPopupAsync(token); }, Queue::AuthPopup);
    else
        _queue.Enqueue([this](CancellationToken) { return ShowRoomsIntroAsync(); }, Queue::RoomsIntro);
}

// It is still to be settled what becomes of the progress here.
bool LobbyIntroController::IsAccountNew() const
{
    return _auth.IsAuthenticated() && _authModel.UserId() != _auth.CurrentUser()->UserId();
}

Task<> LobbyIntroController::ShowIntroPopupAsync(CancellationToken token)
{
    bool isShown = co_await _popup.TryInstantiateAndOpenWindowAsync();
    if (IsAccountNew())
        Forget(SettleProgressAsync(token));
    if (isShown)
        co_await WaitWindowClosedAsync(_popup, token);
}

// Without a network it is settled another time: they can play on with what is here.
Task<> LobbyIntroController::SettleProgressAsync(CancellationToken token)
{
    try
    {
        co_await _userService.GetUserSnapshotAsync(_auth.CurrentUser()->UserId(), token, false);
    }
    catch (const std::exception& error)
    {
        LogWarning("The player's progress is settled another time: {}", error.what());
        co_return;
    }
    co_await _progress.ResolveUserProgress(token);
}

Task<> LobbyIntroController::ShowRoomsIntroAsync()
{
    if (_user.UserLevel() == 1 && !_user.IsIntroPlayed())
    {
        co_await _launcher.LoadAsync(_user.UserLevel());
        _user.SetIsIntroPlayed(true);
    }
    else if (_popup.IsWindowOpen())
        _popup.CloseWindow(true);
}
}
