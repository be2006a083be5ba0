/*
 * Lets a player pick an account and hands out a random token for it, which Redeem later trades for
 * the e-mail address. The tokens live in memory, so they end with the provider. Google remembers
 * the chosen account and reports trouble by throwing, while Apple asks each time and puts trouble
 * into its answer.
 */
#include "services/identity_provider.h"

#include "engine/outside/digest.h"
#include "engine/outside/ids.h"
#include "engine/tasks/waits.h"

#include <stdexcept>

namespace services
{
using namespace engine;

namespace
{
constexpr double SecondsToAnswer = 15; // then the player may try another one
}

Task<std::optional<std::string>> IdentityProvider::AskAsync()
{
    // The limit covers the service, not the time the player takes to choose. A slow service needs
    // 5 seconds and passes, a silent one runs into the 15.
    if (!co_await EndsWithin(switches.CheckAsync(), SecondsToAnswer))
        throw std::runtime_error(_name + " doesn't answer");
    if (!ask)
        throw std::runtime_error("There is nobody to ask for an account at " + _name);
    co_return co_await ask(_name);
}

std::string IdentityProvider::MakeToken(const std::string& email, const std::string& hashedNonce)
{
    auto token = Guid::Random().ToText();
    _tokens[token] = {email, hashedNonce};
    return token;
}

std::optional<std::string> IdentityProvider::Redeem(const std::string& idToken, const std::string& rawNonce)
{
    // Taken out before the nonce is compared, so a wrong nonce uses up the token as well. A token
    // made with an empty hash accepts any nonce.
    auto entry = _tokens.extract(idToken);
    if (!entry)
        return {};
    auto& [email, hashedNonce] = entry.mapped();
    if (!hashedNonce.empty() && Sha256(rawNonce) != hashedNonce)
        return {};
    return email;
}

Task<std::string> GoogleSignIn::SignInAsync()
{
    if (_configuration.webClientId.empty())
        throw std::runtime_error("Google doesn't know which game asks");
    // A remembered account skips AskAsync, and with it the switches.
    if (!_signedIn)
        _signedIn = co_await AskAsync();
    if (!_signedIn)
        throw OperationCancelled();
    co_return MakeToken(*_signedIn, "");
}

Task<AppleSignIn::Answer> AppleSignIn::SignInAsync(std::string hashedNonce)
{
    try
    {
        if (auto email = co_await AskAsync())
            co_return Answer{.identityToken = MakeToken(*email, hashedNonce)};
        co_return Answer{.errorCode = Cancelled, .errorDescription = "The dialog was dismissed"};
    }
    catch (const std::exception& error)
    {
        co_return Answer{.errorCode = Unknown, .errorDescription = error.what()};
    }
}
}
