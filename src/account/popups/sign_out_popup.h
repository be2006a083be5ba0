/*
 * Declares a window with the account's provider, its mail and a sign-out button, and the presenter
 * that fills it from the auth service. Signing out goes through the auth controller, with the
 * loading popup shown meanwhile.
 */
#pragma once

#include "account/auth/auth_controller.h"
#include "engine/widgets/label.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Tells with which account the player is signed in, and lets them leave it.
class SignOutPopup : public BaseWindow
{
public:
    static void Describe(Fields<SignOutPopup>& fields);

    Button& SignOutButton() const { return *_signOutButton; }
    void SetText(const std::string& provider) { _providers->SetText(provider); }
    void SetMail(const std::string& mail) { _mail->SetText(mail); }

private:
    Ref<Button> _signOutButton;
    Ref<Label> _providers;
    Ref<Label> _mail;
};

class SignOutPresenter : public BaseWindowPresenter<SignOutPopup>
{
public:
    SignOutPresenter(UIFrame& frame, IAuthService& auth, AuthController& controller, AuthLoadingPopupPresenter& loading)
        : BaseWindowPresenter(frame, ScreenIds::SignOutPopup)
        , _auth(auth)
        , _controller(controller)
        , _loading(loading)
    {
    }

protected:
    void InitView() override;

private:
    void OnSignOutClicked();
    Task<> SignOutAsync();

    IAuthService& _auth;
    AuthController& _controller;
    AuthLoadingPopupPresenter& _loading;
    // The latest sign-out. While it runs, further clicks are ignored; once it is done, even by
    // failing, a click starts another.
    Task<> _signingOut;
};
}
