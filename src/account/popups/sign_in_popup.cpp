/*
 * Asks the player which way to sign in. Each button raises ProviderChosen with its own provider;
 * the presenter stores that and closes the window, which ends the wait in AskAsync and returns the
 * stored value.
 */
#include "account/popups/sign_in_popup.h"

#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<SignInPopup> SignInPopupRegistered;
}

void SignInPopup::Describe(Fields<SignInPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("passwordButton", &SignInPopup::_passwordButton);
    fields("googleButton", &SignInPopup::_googleButton);
    fields("appleButton", &SignInPopup::_appleButton);
}

void SignInPopup::AddListeners()
{
    BaseWindow::AddListeners();
    auto listen = [this](Button& button, AuthProviderType provider)
    { button.Clicked.Add(this, [this, provider] { ProviderChosen.Raise(provider); }); };
    listen(*_passwordButton, AuthProviderType::Password);
    listen(*_googleButton, AuthProviderType::Google);
    listen(*_appleButton, AuthProviderType::Apple);
}

Task<std::optional<AuthProviderType>> SignInPopupPresenter::AskAsync(CancellationToken token)
{
    // The last answer must go first, or closing the window without a choice would return it again.
    _chosen.reset();
    co_await InstantiateAndOpenWindowAsync(nullptr, {}, token);
    co_await WaitWindowClosedAsync(*this, token);
    co_return _chosen;
}

void SignInPopupPresenter::InitView()
{
    Listen(View()->ProviderChosen, &SignInPopupPresenter::OnProviderChosen);
}

void SignInPopupPresenter::OnProviderChosen(AuthProviderType provider)
{
    // Stored before closing, since AskAsync reads it once the window has closed.
    _chosen = provider;
    CloseWindow(true);
}
}
