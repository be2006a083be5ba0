#pragma once

#include "engine/widgets/input_field.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Where the player writes an address and a password: those of their account, or of the one they would like.
class EmailPasswordSignInPopup : public BaseWindow
{
public:
    static void Describe(Fields<EmailPasswordSignInPopup>& fields);

    const std::string& UserEmail() const { return _email->Text(); }
    const std::string& Password() const { return _password->Text(); }
    // What is wrong with them, or what the player waits for.
    void ShowNote(const std::string& text) { _note->SetText(text); }

private:
    Ref<InputField> _email;
    Ref<InputField> _password;
    Ref<Label> _note;
};

class EmailPasswordSignInPopupPresenter : public BaseWindowPresenter<EmailPasswordSignInPopup>
{
public:
    explicit EmailPasswordSignInPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::EmailPasswordSignInPopup)
    {
    }
};
}
