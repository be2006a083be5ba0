#include "account/auth/auth_controller.h"

namespace velmora
{
void AuthController::Initialize()
{
    _auth.ConnectingProvider.Add(this, &AuthController::OnConnectingProvider);
    _auth.ProviderConnected.Add(this, &AuthController::OnProviderConnected);
    Forget(StaySignedInAsync());
}

// Who is signed in is kept beside the progress, and can get lost without it. Then the progress needs a new account.
Task<> AuthController::StaySignedInAsync()
{
    co_await _auth.WaitReadyAsync();
    if (!_auth.CurrentUser() && !_authModel.UserId().value_or("").empty())
        co_await _resolver.ContinueAsGuestAsync(false);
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
    co_await _saver.FlushAsync();
    co_await _resolver.ContinueAsGuestAsync();
}
}
