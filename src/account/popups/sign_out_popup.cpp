#include "account/popups/sign_out_popup.h"

#include "engine/text/text.h"

namespace velmora
{
namespace
{
const RegisterComponent<SignOutPopup> SignOutPopupRegistered;
}

void SignOutPopup::Describe(Fields<SignOutPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("signOutButton", &SignOutPopup::_signOutButton);
    fields("providers", &SignOutPopup::_providers)("mail", &SignOutPopup::_mail);
}

void SignOutPresenter::InitView()
{
    auto providers = _auth.Providers();
    auto provider = providers.empty() ? "" : ToLower(EnumName(providers.front()));
    View()->SetText(fmt::format("You are signed in\n with your {} account", provider));
    View()->SetMail(_auth.CurrentUser() ? _auth.CurrentUser()->Email() : "");
    Listen(View()->SignOutButton().Clicked, &SignOutPresenter::OnSignOutClicked);
}

void SignOutPresenter::OnSignOutClicked()
{
    if (_signingOut && !_signingOut.IsDone())
        return;
    _signingOut = SignOutAsync();
    Forget(_signingOut);
}

// The window stays when it fails: the player is still signed in. Else it goes unseen, behind the one that lies over it.
Task<> SignOutPresenter::SignOutAsync()
{
    auto loading = _loading.Show();
    co_await _controller.SignOutAsync();
    if (IsWindowOpen())
        CloseWindow(!_loading.IsWindowOpen());
}
}
