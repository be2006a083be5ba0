#include "account/auth/auth_controller.h"

namespace velmora
{
void AuthController::Initialize()
{
    _auth.ConnectingProvider.Add(this, &AuthController::OnConnectingProvider);
    _auth.ProviderConnected.Add(this, &AuthController::OnProviderConnected);
}

void AuthController::OnProviderConnected(bool isConnected)
{
    auto connecting = std::exchange(_connecting, {});
    if (isConnected)
        Forget(_resolver.ResolveUserProgress(_lifetimeToken));
    else
        Forget(_loginFailed.TryInstantiateAndOpenWindowAsync(nullptr, {}, _lifetimeToken));
}

Task<> AuthController::SignOutAsync()
{
    auto loading = _loading.Show();
    auto segments = co_await SaveAccountAsync();
    co_await _resolver.ContinueAsGuestAsync();
    if (segments.IsString())
        _saver.TryAddPrefToUpdate("segments", segments.As<std::string>());
}

// Brings its record up to date. What only the cloud knows of the player goes along with them: their segments.
Task<Json> AuthController::SaveAccountAsync()
{
    auto* account = _auth.CurrentUser();
    if (!account || account->UserId() != _authModel.UserId())
        co_return Json();
    co_await _saver.FlushAsync();
    auto record = co_await _userService.GetUserSnapshotAsync(account->UserId(), _lifetimeToken, true);
    co_return record ? (*record)["segments"] : Json();
}
}
