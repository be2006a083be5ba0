#pragma once

#include "engine/container/container.h"
#include "engine/data/json.h"
#include "engine/events/event.h"
#include "services/cloud_folder.h"
#include "services/identity_provider.h"
#include "services/service_switches.h"

#include <optional>
#include <string>
#include <vector>

namespace services
{
// Who is signed in. A guest has an id and nothing else.
struct Account
{
    std::string id;
    std::vector<std::string> providers; // "password", or an identity provider's id; none of a guest
    std::string email;

    bool operator==(const Account&) const = default;
};

// What somebody signs in with: an address and its password, or another company's token.
struct Credential
{
    std::string provider;
    std::string email = {};
    std::string password = {};
    std::string idToken = {};
    std::string rawNonce = {}; // what the token was made for, if it was made for something
};

class AccountError : public std::runtime_error
{
public:
    enum class Reason
    {
        EmailAlreadyInUse,
        InvalidEmail,
        WeakPassword,
        WrongCredential
    };
    AccountError(Reason reason, const std::string& message)
        : std::runtime_error(message)
        , reason(reason)
    {
    }
    Reason reason;
};

// Stands in for the service that knows the players' accounts. They are kept in a file, without any password: only what
// tells whether somebody knows it. Who is signed in here is kept in a file of this machine.
class Accounts
{
public:
    static constexpr const char* PasswordProvider = "password";
    static constexpr std::size_t ShortestPassword = 6;

    Accounts(const CloudFolder& cloud, engine::All<IdentityProvider> identityProviders,
             std::filesystem::path signedInFile);

    ServiceSwitches switches{"Accounts"};
    // Somebody else is signed in, or nobody.
    engine::Event<> StateChanged;

    const std::optional<Account>& Current() const { return _current; }
    // Whoever is a guest already stays the same one.
    engine::Task<> SignInAsGuestAsync();
    engine::Task<> SignInAsync(Credential credential);
    // For who has no account with this address yet. It doesn't sign in.
    engine::Task<> CreateUserAsync(std::string email, std::string password);
    void SignOut() { SetCurrent({}); }

private:
    engine::Json ReadAll() const;
    engine::Task<Account> FindAsync(Credential credential);
    engine::Task<Account> FindByPasswordAsync(Credential credential);
    Account FindByToken(const Credential& credential);
    void SetCurrent(std::optional<Account> account);

    std::filesystem::path _file;
    std::filesystem::path _signedInFile;
    engine::All<IdentityProvider> _identityProviders;
    std::optional<Account> _current;
};
}
