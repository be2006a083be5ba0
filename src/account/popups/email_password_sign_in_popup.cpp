/*
 * Registers the sign-in popup as a component and names its email, password and note fields beside
 * those of BaseWindow.
 */
#include "account/popups/email_password_sign_in_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<EmailPasswordSignInPopup> EmailPasswordSignInPopupRegistered;
}

void EmailPasswordSignInPopup::Describe(Fields<EmailPasswordSignInPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("email", &EmailPasswordSignInPopup::_email)("password", &EmailPasswordSignInPopup::_password);
    fields("note", &EmailPasswordSignInPopup::_note);
}
}
