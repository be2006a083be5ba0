/*
 * Takes the name from the input field to the user model. The popup raises it with the confirm
 * click; the presenter stores it, marks it as entered and closes the window.
 */
#include "lobby/feedback/enter_name_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<EnterNamePopup> EnterNamePopupRegistered;
}

void EnterNamePopup::Describe(Fields<EnterNamePopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("confirmButton", &EnterNamePopup::_confirmButton);
    fields("nameInputField", &EnterNamePopup::_nameInputField);
}

void EnterNamePopup::AddListeners()
{
    BaseWindow::AddListeners();
    // The text is read at the click, so the event carries what stands in the field then.
    _confirmButton->Clicked.Add(this, [this] { ConfirmButtonClicked.Raise(_nameInputField->Text()); });
}

void EnterNamePopup::RemoveListeners()
{
    // The button may be gone before the window lets go of its listeners.
    if (_confirmButton)
        _confirmButton->Clicked.Remove(this);
    BaseWindow::RemoveListeners();
}

void EnterNamePopupPresenter::InitView()
{
    Listen(View()->ConfirmButtonClicked, &EnterNamePopupPresenter::OnConfirmed);
}

void EnterNamePopupPresenter::OnConfirmed(const std::string& name)
{
    _user.SetUserName(name);
    _user.SetIsUserNameEntered(true);
    CloseWindow(true);
}
}
