/*
 * Turns the token from Google's sign-in into a credential. The client id is configured in the
 * constructor, so it is in place before the first request; no nonce goes along, unlike with Apple.
 */
#pragma once

#include "account/auth/i_sign_in_provider.h"
#include "services/identity_provider.h"

namespace velmora
{
class GoogleSignInProvider : public ISignInProvider
{
public:
    GoogleSignInProvider(services::GoogleSignIn& google, std::string webClientId)
        : _google(google)
    {
        _google.Configure({.webClientId = std::move(webClientId)});
    }
    Task<services::Credential> SignInAsync() override
    {
        auto token = co_await _google.SignInAsync();
        co_return services::Credential{.provider = _google.Id(), .idToken = std::move(token)};
    }
    void SignOut() override { _google.SignOut(); }

private:
    services::GoogleSignIn& _google;
};
}
