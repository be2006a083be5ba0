/*
 * Declares the window for the player's name and the presenter that stores it; the popup knows
 * nothing of the user model.
 */
#pragma once

#include "account/user_model.h"
#include "engine/widgets/input_field.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Where the player writes what others are to call them.
class EnterNamePopup : public BaseWindow
{
public:
    static void Describe(Fields<EnterNamePopup>& fields);

    // The name is passed by reference, so a listener that wants to keep it has to copy it.
    Event<const std::string&> ConfirmButtonClicked;

protected:
    void AddListeners() override;
    void RemoveListeners() override;

private:
    Ref<Button> _confirmButton;
    Ref<InputField> _nameInputField;
};

class EnterNamePopupPresenter : public BaseWindowPresenter<EnterNamePopup>
{
public:
    EnterNamePopupPresenter(UIFrame& frame, IUserModel& user)
        : BaseWindowPresenter(frame, ScreenIds::EnterNamePopup)
        , _user(user)
    {
    }

protected:
    void InitView() override;

private:
    // Called for the popup's event, which InitView connects for the opened view.
    void OnConfirmed(const std::string& name);

    IUserModel& _user;
};
}
