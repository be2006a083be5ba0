/*
 * Turns clicks on the separate issue buttons into one event that carries the kind of issue. Each
 * button's kind comes from its described fields, so the popup needs no code for a single kind.
 */
#include "lobby/feedback/contact_us_popup.h"

namespace velmora
{
namespace
{
const RegisterComponent<ContactUsButton> ContactUsButtonRegistered;
const RegisterComponent<ContactUsPopup> ContactUsPopupRegistered;
}

void ContactUsButton::Describe(Fields<ContactUsButton>& fields)
{
    fields("issueButton", &ContactUsButton::_issueButton)("issueType", &ContactUsButton::_issueType);
}

void ContactUsPopup::Describe(Fields<ContactUsPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("issueButtons", &ContactUsPopup::_issueButtons);
    fields("deletePersonalDataButton", &ContactUsPopup::_deletePersonalDataButton);
    fields("addressText", &ContactUsPopup::_addressText);
}

void ContactUsPopup::ShowAddress(const std::string& email)
{
    _addressText->SetText("Or write to " + email);
}

void ContactUsPopup::AddListeners()
{
    BaseWindow::AddListeners();
    // The kind is copied into the handler when it is added. Registering under this popup lets
    // RemoveListeners take the handler off again.
    for (auto& button : _issueButtons)
        button->IssueButton().Clicked.Add(this, [this, type = button->IssueType()] { IssueButtonClicked.Raise(type); });
}

void ContactUsPopup::RemoveListeners()
{
    for (auto& button : _issueButtons)
        if (button)
            button->IssueButton().Clicked.Remove(this);
    BaseWindow::RemoveListeners();
}
}
