/*
 * Declares the window that asks for an email, its presenter and the controller that ties both to
 * the identity providers. The properties carry the provider's name in and the email out. The
 * window itself knows nothing of providers beyond the text of its title.
 */
#pragma once

#include "engine/container/container.h"
#include "engine/widgets/input_field.h"
#include "engine/widgets/label.h"
#include "services/identity_provider.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// No other company is asked here: in place of its own dialog, this window asks for the account there.
class IdentityProviderWindow : public BaseWindow
{
public:
    static void Describe(Fields<IdentityProviderWindow>& fields);

    const std::string& Email() const { return _email->Text(); }
    void SetProvider(const std::string& name) { _title->SetText(name); }

protected:
    void AddListeners() override;

private:
    Ref<Label> _title;
    Ref<InputField> _email;
};

struct IdentityProviderWindowProperties : WindowProperties
{
    std::string Provider;
    // Stays empty until the continue button is approved, which is how AskAsync tells an answer
    // from a closed window.
    std::optional<std::string> Email;
};

class IdentityProviderWindowPresenter
    : public BaseWindowPresenter<IdentityProviderWindow, IdentityProviderWindowProperties>
{
public:
    explicit IdentityProviderWindowPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "IdentityProviderWindow")
    {
    }
    // None when the player closes the window.
    Task<std::optional<std::string>> AskAsync(std::string providerName);

protected:
    // The provider's name becomes the title, so AskAsync has to set it before it opens the window.
    void InitView() override { View()->SetProvider(Properties()->Provider); }
    void OnContinueButtonClickApproved() override;
};

// Answers the companies' stand-ins.
class IdentityProvidersController : public IInitializable
{
public:
    IdentityProvidersController(All<services::IdentityProvider> providers, IdentityProviderWindowPresenter& window)
        : _providers(std::move(providers))
        , _window(window)
    {
    }
    void Initialize() override;

private:
    All<services::IdentityProvider> _providers;
    // The functions given to the providers go on using this window after Initialize has returned.
    IdentityProviderWindowPresenter& _window;
};
}
