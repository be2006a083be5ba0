/*
 * Declares the sign-in that turns Apple's identity token into a credential, together with the raw
 * nonce whose digest went out with the request.
 */
#pragma once

#include "account/auth/i_sign_in_provider.h"
#include "services/identity_provider.h"

namespace velmora
{
class AppleSignInProvider : public ISignInProvider
{
public:
    explicit AppleSignInProvider(services::AppleSignIn& apple)
        : _apple(apple)
    {
    }
    Task<services::Credential> SignInAsync() override;
    void SignOut() override {}

private:
    static constexpr int NonceLength = 32;

    services::AppleSignIn& _apple;
};
}
