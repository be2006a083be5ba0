#pragma once

#include "account/auth/i_sign_in_provider.h"
#include "account/popups/email_password_sign_in_popup.h"

namespace velmora
{
// Makes an account for who has none yet. Whether an old one's password is right shows when it is used.
class EmailPasswordSignInProvider : public ISignInProvider
{
public:
    EmailPasswordSignInProvider(services::Accounts& accounts, EmailPasswordSignInPopupPresenter& popup,
                                CancellationToken lifetimeToken)
        : _accounts(accounts)
        , _popup(popup)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    Task<services::Credential> SignInAsync() override;
    void SignOut() override {}

private:
    void OnContinueClick(IDeferredInvocation& closing);
    Task<> TryAsync();
    Task<services::Credential> TrySignUpUserAsync(std::string email, std::string password);

    services::Accounts& _accounts;
    EmailPasswordSignInPopupPresenter& _popup;
    CancellationToken _lifetimeToken;
    Task<> _attempt; // one at a time
    std::optional<services::Credential> _credential;
};
}
