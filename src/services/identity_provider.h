#pragma once

#include "services/service_switches.h"

#include <functional>
#include <map>
#include <optional>
#include <string>

namespace services
{
// Stands in for another company that vouches for who somebody is: it asks on this machine which of their accounts
// there it is to be. The game gets a token, and only the accounts' stand-in can find out whose it is.
class IdentityProvider
{
public:
    // The e-mail address of the account there; none when the player changed their mind. Without anybody to ask, nobody
    // can sign in this way.
    std::function<engine::Task<std::optional<std::string>>(std::string providerName)> ask;
    ServiceSwitches switches;

    const std::string& Id() const { return _id; }

    // Whose token it is, if it was made for this secret. It counts once.
    std::optional<std::string> Redeem(const std::string& idToken, const std::string& rawNonce);

protected:
    IdentityProvider(std::string id, std::string name)
        : switches(name)
        , _id(std::move(id))
        , _name(std::move(name))
    {
    }
    ~IdentityProvider() = default;
    // None when the player changed their mind.
    engine::Task<std::optional<std::string>> AskAsync();
    // The hashed nonce is part of it, if there is one.
    std::string MakeToken(const std::string& email, const std::string& hashedNonce);

private:
    struct Token
    {
        std::string email;
        std::string hashedNonce;
    };
    std::string _id;
    std::string _name;
    std::map<std::string, Token> _tokens;
};

struct GoogleSignInConfiguration
{
    std::string webClientId; // which game asks
};

// Knows the player until they sign out there, and asks only then.
class GoogleSignIn : public IdentityProvider
{
public:
    GoogleSignIn()
        : IdentityProvider("google.com", "Google")
    {
    }
    void Configure(GoogleSignInConfiguration configuration) { _configuration = std::move(configuration); }
    // The token. Ends as cancelled when the player changes their mind.
    engine::Task<std::string> SignInAsync();
    void SignOut() { _signedIn.reset(); }

private:
    GoogleSignInConfiguration _configuration;
    std::optional<std::string> _signedIn;
};

// Its own dialog tells a change of mind as a failure among others.
class AppleSignIn : public IdentityProvider
{
public:
    struct Answer
    {
        std::string identityToken; // empty when there is none
        int errorCode = 0;
        std::string errorDescription;
    };
    static constexpr int Cancelled = 1001, Unknown = 1000;

    AppleSignIn()
        : IdentityProvider("apple.com", "Apple")
    {
    }
    engine::Task<Answer> SignInAsync(std::string hashedNonce);
};
}
