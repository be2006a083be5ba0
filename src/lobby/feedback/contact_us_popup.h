#pragma once

#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// What the player writes to support about.
enum class ContactUsIssueType : int
{
    PaymentIssue = 0,
    ReportABug = 1,
    RewardsIssue = 2,
    ConnectionIssue = 3,
    GeneralIssue = 4,
    DeletePersonalData = 5
};

class ContactUsButton : public Component
{
public:
    static void Describe(Fields<ContactUsButton>& fields);

    Button& IssueButton() const { return *_issueButton; }
    ContactUsIssueType IssueType() const { return _issueType; }

private:
    Ref<Button> _issueButton;
    ContactUsIssueType _issueType{};
};

// A button for each kind of issue.
class ContactUsPopup : public BaseWindow
{
public:
    static void Describe(Fields<ContactUsPopup>& fields);

    Event<ContactUsIssueType> IssueButtonClicked;

    // For those who write their mails in a browser: the buttons begin one in the desktop's mail program.
    void ShowAddress(const std::string& email);
    void ActivateDeletePersonalDataButton() { _deletePersonalDataButton->SetActive(true); }

protected:
    void AddListeners() override;
    void RemoveListeners() override;

private:
    std::vector<Ref<ContactUsButton>> _issueButtons;
    Ref<SceneObject> _deletePersonalDataButton;
    Ref<Label> _addressText;
};
}
