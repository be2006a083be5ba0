/*
 * Declares the account service that works on the platform's accounts. Initialize starts
 * BecomeReadyAsync, which tries to connect and, after a failure, waits 30 seconds before the next
 * attempt. Requests to sign in or out connect first as well, and what they change comes back
 * through OnAuthStateChanged, which renews the remembered user and tells the listeners. Questions
 * about the player are answered from that remembered user, without asking the network.
 */
#pragma once

#include "account/auth/i_auth_service.h"
#include "account/auth/i_sign_in_provider.h"
#include "account/cloud_platform/firebase_initializer.h"
#include "services/accounts.h"

#include <array>
#include <utility>

namespace velmora
{
struct AuthProviderTypesConfig
{
    // In the order in which a player's are listed.
    static constexpr std::array<std::pair<AuthProviderType, const char*>, 3> ProvidersMapping{
        {{AuthProviderType::Google, "google.com"},
         {AuthProviderType::Password, "password"},
         {AuthProviderType::Apple, "apple.com"}}};
};

class FirebaseUserInfo : public IAuthUserInfo
{
public:
    explicit FirebaseUserInfo(services::Account account)
        : _account(std::move(account))
    {
    }
    std::string UserId() const override { return _account.id; }
    std::string DisplayName() const override { return _account.email; }
    std::string Email() const override { return _account.email; }
    std::optional<std::string> PhotoUrl() const override { return {}; }
    // With several providers the first one listed is named; a guest has none and gives an empty
    // string.
    std::string ProviderId() const override { return _account.providers.empty() ? "" : _account.providers.front(); }
    const std::vector<std::string>& ProviderIds() const { return _account.providers; }

private:
    services::Account _account;
};

// Keeps up with the accounts' service, which remembers who is signed in on this machine.
class FirebaseAuthService : public IAuthService, public IInitializable
{
public:
    FirebaseAuthService(IFirebaseInitializer& initializer, services::Accounts& accounts, ISignInProvider& provider,
                        CancellationToken lifetimeToken)
        : _initializer(initializer)
        , _accounts(accounts)
        , _provider(provider)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    // WaitReadyAsync hands out this very task, so Initialize has to run before anybody waits.
    void Initialize() override { _ready = BecomeReadyAsync(); }

    bool IsAuthenticatedWithProvider() const override { return _user && !_user->ProviderIds().empty(); }
    bool IsAuthenticated() const override { return _user.has_value(); }
    // A guest is an account without providers. With nobody signed in, this and the two above are
    // all false.
    bool IsAnonymous() const override { return IsAuthenticated() && !IsAuthenticatedWithProvider(); }
    // Points into the remembered user, which is replaced when the account changes, so don't keep
    // it across a wait.
    const IAuthUserInfo* CurrentUser() const override { return _user ? &*_user : nullptr; }
    std::vector<AuthProviderType> Providers() const override;
    Task<> WaitReadyAsync() override { return _ready; }
    Task<> SignInAsGuestAsync(bool showNetworkIssuesErrorOnFail) override;
    Task<> SignInWithProviderAsync() override;
    Task<> SignOutAsync() override;

private:
    static constexpr double SecondsBetweenAttempts = 30;

    Task<> BecomeReadyAsync();
    Task<> ConnectAsync();
    void OnAuthStateChanged();
    Task<> WatchAsync(Task<> request, bool showNetworkIssuesErrorOnFail);
    Task<> BecomeGuestAsync();
    Task<> ConnectProviderAsync();
    Task<> SignInAsync(services::Credential credential);

    IFirebaseInitializer& _initializer;
    services::Accounts& _accounts;
    ISignInProvider& _provider;
    CancellationToken _lifetimeToken;
    // Set by the first ConnectAsync that gets through. Later calls return early, so StateChanged
    // is listened to once.
    bool _isReady = false;
    std::optional<FirebaseUserInfo> _user; // the last one seen
    Task<> _ready;
    Task<> _connecting;
};
}
