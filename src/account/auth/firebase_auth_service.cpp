#include "account/auth/firebase_auth_service.h"

#include "account/cloud_save/answer_wait.h"
#include "engine/base/log.h"
#include "engine/events/tell.h"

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

// Players are told when it takes long. It goes on all the same, or nobody new would ever get in behind a slow network.
Task<> FirebaseAuthService::WatchAsync(Task<> request, bool showNetworkIssuesErrorOnFail)
{
    auto tell = [&](const std::exception_ptr& error)
    { Tell("Accounts can't be reached", OnRequestFailed, error, showNetworkIssuesErrorOnFail); };
    try
    {
        if (showNetworkIssuesErrorOnFail && !co_await AnswersWithin(request, LongestWaitForCloud))
        {
            tell(std::make_exception_ptr(TimedOut("There is no answer from the accounts yet")));
            // When it fails later, they know already, or have gone on.
            showNetworkIssuesErrorOnFail = false;
        }
        co_await request;
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        tell(std::current_exception());
        throw;
    }
}

Task<> FirebaseAuthService::SignInAsGuestAsync(bool showNetworkIssuesErrorOnFail)
{
    return WatchAsync(BecomeGuestAsync(), showNetworkIssuesErrorOnFail);
}

Task<> FirebaseAuthService::BecomeGuestAsync()
{
    co_await ConnectAsync();
    co_await _accounts.SignInAsGuestAsync();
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
        // When it comes later, the next lobby goes on from there.
        co_await AnswerWithin(SignInAsync(std::move(credential)));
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

Task<> FirebaseAuthService::SignInAsync(services::Credential credential)
{
    co_await ConnectAsync();
    co_await _accounts.SignInAsync(std::move(credential));
}

// Nobody can start to play without it, so its failure counts as one of the network too.
Task<> FirebaseAuthService::SignOutAsync()
{
    co_await WatchAsync(ConnectAsync(), true);
    _accounts.SignOut();
}
}
