#pragma once

#include "engine/events/event.h"
#include "engine/tasks/task.h"
#include "foundation/http/i_online_service.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// What the player signs in with.
enum class AuthProviderType : int
{
    Guest = 0,
    Google = 1,
    Password = 2,
    Apple = 3
};

// Who is signed in.
class IAuthUserInfo
{
public:
    virtual ~IAuthUserInfo() = default;
    virtual std::string UserId() const = 0;
    virtual std::string DisplayName() const = 0;
    virtual std::string Email() const = 0;
    virtual std::optional<std::string> PhotoUrl() const = 0;
    virtual std::string ProviderId() const = 0;
};

// Signs the player into the account that owns their save in the cloud: a guest's at first, later their own with a
// provider. Requests that fail are told to everybody (OnRequestFailed) before whoever asked gets the error.
class IAuthService : public virtual IOnlineService
{
public:
    virtual bool IsAuthenticatedWithProvider() const = 0;
    virtual bool IsAuthenticated() const = 0;
    virtual bool IsAnonymous() const = 0;
    // Null while nobody is signed in.
    virtual const IAuthUserInfo* CurrentUser() const = 0;
    // Guest, or those that the account is connected with.
    virtual std::vector<AuthProviderType> Providers() const = 0;

    Event<> UserSignedIn; // somebody, or somebody else
    Event<> UserSignedOut;
    Event<> ConnectingProvider;    // the provider vouches for the player; now the account is looked up
    Event<bool> ProviderConnected; // how that ended

    // Until it is known who is signed in, however long the network is away.
    virtual Task<> WaitReadyAsync() = 0;
    virtual Task<> SignInAsGuestAsync(bool showNetworkIssuesErrorOnFail) = 0;
    // Lets the player choose an account. Whatever goes wrong is told by ProviderConnected; a player who changes their
    // mind ends it as cancelled.
    virtual Task<> SignInWithProviderAsync() = 0;
    virtual Task<> SignOutAsync() = 0;
};
}
