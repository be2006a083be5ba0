/*
 * Declares a window that turns its buttons into one event with the chosen provider, and a
 * presenter that opens it, waits until it closes and returns the provider.
 */
#pragma once

#include "account/auth/i_auth_service.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// The ways to sign in, a button each.
class SignInPopup : public BaseWindow
{
public:
    static void Describe(Fields<SignInPopup>& fields);

    Event<AuthProviderType> ProviderChosen;

protected:
    void AddListeners() override;

private:
    Ref<Button> _passwordButton;
    Ref<Button> _googleButton;
    Ref<Button> _appleButton;
};

class SignInPopupPresenter : public BaseWindowPresenter<SignInPopup>
{
public:
    explicit SignInPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "SignInPopup")
    {
    }
    // None when the player closes the window.
    Task<std::optional<AuthProviderType>> AskAsync(CancellationToken token);

protected:
    void InitView() override;

private:
    void OnProviderChosen(AuthProviderType provider);

    // Empty from the start of each AskAsync until a button is clicked.
    std::optional<AuthProviderType> _chosen;
};
}
