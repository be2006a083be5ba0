#include "lobby/intro/lobby_intro_controller.h"

namespace velmora
{
void LobbyIntroController::Initialize()
{
    using Queue = LobbyInitializedActionsQueue;
    _popup.PlayNowButtonClicked.Add(this, [this] { Forget(ShowRoomsIntroAsync()); });
    if (_features.IsFeatureEnabled(FeatureType::SaveProgress) && _auth.IsAnonymous())
        _queue.Enqueue([this](CancellationToken token) { return ShowIntroPopupAsync(token); }, Queue::AuthPopup);
    else
        _queue.Enqueue([this](CancellationToken) { return ShowRoomsIntroAsync(); }, Queue::RoomsIntro);
}

Task<> LobbyIntroController::ShowIntroPopupAsync(CancellationToken token)
{
    co_await _popup.ShowAsync(token);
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
