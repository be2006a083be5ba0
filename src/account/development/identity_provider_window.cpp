/*
 * Asks the player for an account's email in a window and hands it to the provider that wanted it.
 * The controller gives its providers an ask function that runs AskAsync, which opens the window,
 * waits until it is closed and reads the answer from the shared properties.
 */
#include "account/development/identity_provider_window.h"

#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<IdentityProviderWindow> IdentityProviderWindowRegistered;
}

void IdentityProviderWindow::Describe(Fields<IdentityProviderWindow>& fields)
{
    fields.Of<BaseWindow>();
    fields("title", &IdentityProviderWindow::_title)("email", &IdentityProviderWindow::_email);
}

void IdentityProviderWindow::AddListeners()
{
    BaseWindow::AddListeners();
    // TextChanged tells only later changes, so the text that is there already is checked at once.
    OkButton()->SetInteractable(!Email().empty());
    _email->TextChanged.Add(this, [this](const std::string& text) { OkButton()->SetInteractable(!text.empty()); });
}

Task<std::optional<std::string>> IdentityProviderWindowPresenter::AskAsync(std::string providerName)
{
    auto properties = std::make_shared<IdentityProviderWindowProperties>();
    properties->Provider = std::move(providerName);
    co_await InstantiateAndOpenWindowAsync(properties);
    co_await WaitWindowClosedAsync(*this);
    co_return properties->Email;
}

void IdentityProviderWindowPresenter::OnContinueButtonClickApproved()
{
    // Stored before the base class goes on, so that the answer is there when AskAsync wakes.
    Properties()->Email = View()->Email();
    BaseWindowPresenter::OnContinueButtonClickApproved();
}

void IdentityProvidersController::Initialize()
{
    for (auto* provider : _providers)
        provider->ask = [window = Ref(&_window)](std::string name) { return window->AskAsync(std::move(name)); };
}
}
