/*
 * Declares a provider that stands in front of the Google, Apple and password ones, so that the
 * account service deals with a single ISignInProvider. The popup's answer decides which of them
 * does the work.
 */
#pragma once

#include "account/auth/apple_sign_in_provider.h"
#include "account/auth/email_password_sign_in_provider.h"
#include "account/auth/google_sign_in_provider.h"
#include "account/popups/sign_in_popup.h"

namespace velmora
{
// Lets the player choose among the others.
class ChosenSignInProvider : public ISignInProvider
{
public:
    ChosenSignInProvider(SignInPopupPresenter& popup, GoogleSignInProvider& google, AppleSignInProvider& apple,
                         EmailPasswordSignInProvider& password, CancellationToken lifetimeToken)
        : _popup(popup)
        , _google(google)
        , _apple(apple)
        , _password(password)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    Task<services::Credential> SignInAsync() override;
    void SignOut() override;

private:
    ISignInProvider& Find(AuthProviderType type) const;

    SignInPopupPresenter& _popup;
    GoogleSignInProvider& _google;
    AppleSignInProvider& _apple;
    EmailPasswordSignInProvider& _password;
    CancellationToken _lifetimeToken;
    // Null until the first choice, and SignOut does nothing then. Afterwards it stays at the
    // latest choice, even after SignOut.
    ISignInProvider* _chosen = nullptr;
};
}
