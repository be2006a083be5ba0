#include "account/auth/firebase_auth_service.h"

#include "engine/base/log.h"
#include "engine/events/tell.h"
#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
// Without the platform nobody is known to be signed in. It may be there later.
Task<> FirebaseAuthService::BecomeReadyAsync()
{
    while (true)
    {
        try
        {
            co_return co_await ConnectAsync();
        }
        catch (const OperationCancelled&)
        {
            throw;
        }
        catch (const std::exception& error)
        {
            LogWarning("Accounts aren't there yet: {}", error.what());
        }
        co_await Delay(SecondsBetweenAttempts, _lifetimeToken, TimeKind::Real);
    }
}

Task<> FirebaseAuthService::ConnectAsync()
{
    co_await _initializer.WaitInitialisedAsync(_lifetimeToken);
    if (std::exchange(_isReady, true))
        co_return;
    _accounts.StateChanged.Add(this, &FirebaseAuthService::OnAuthStateChanged);
    OnAuthStateChanged();
}

void FirebaseAuthService::OnAuthStateChanged()
{
    auto& account = _accounts.Current();
    if (account ? _user && _user->UserId() == account->id : !_user)
        return;
    _user.reset();
    if (!account)
        return Tell("The player signs out", UserSignedOut);
    _user.emplace(*account);
    Tell("The player signs in", UserSignedIn);
}

std::vector<AuthProviderType> FirebaseAuthService::Providers() const
{
    if (!IsAuthenticatedWithProvider())
        return {AuthProviderType::Guest};
    std::vector<AuthProviderType> types;
    for (auto& [type, id] : AuthProviderTypesConfig::ProvidersMapping)
        if (std::ranges::count(_user->ProviderIds(), id))
            types.push_back(type);
    return types;
}

Task<> FirebaseAuthService::SignInAsGuestAsync(bool showNetworkIssuesErrorOnFail)
{
    try
    {
        co_await ConnectAsync();
        co_await _accounts.SignInAsGuestAsync();
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        Tell("A guest can't sign in", OnRequestFailed, std::current_exception(), showNetworkIssuesErrorOnFail);
        throw;
    }
}

// A second tap on the button is no second sign-in.
Task<> FirebaseAuthService::SignInWithProviderAsync()
{
    if (!_connecting || _connecting.IsDone())
        _connecting = ConnectProviderAsync();
    return _connecting;
}

Task<> FirebaseAuthService::ConnectProviderAsync()
{
    bool isConnected = false;
    try
    {
        auto credential = co_await _provider.SignInAsync();
        _provider.SignOut();
        Tell("An account is being connected", ConnectingProvider);
        co_await ConnectAsync();
        co_await _accounts.SignInAsync(std::move(credential));
        isConnected = true;
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (const std::exception& error)
    {
        LogWarning("{} failed, error=\"{}\"", "SignInWithProviderAsync", error.what());
    }
    Tell("An account is connected", ProviderConnected, isConnected);
}

// Nobody can start to play without it, so its failure counts as one of the network too.
Task<> FirebaseAuthService::SignOutAsync()
{
    try
    {
        co_await ConnectAsync();
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        Tell("Nobody can sign out", OnRequestFailed, std::current_exception(), true);
        throw;
    }
    _accounts.SignOut();
}
}
