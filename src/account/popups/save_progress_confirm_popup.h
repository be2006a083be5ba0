#pragma once

#include "engine/widgets/input_field.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct SaveProgressConfirmPopupProperties : WindowProperties
{
    std::string Loss; // what will be gone
};

// One of the two saves will be lost. The button works only when the player has written the word that says so.
class SaveProgressConfirmPopup : public BaseWindow
{
public:
    static constexpr const char* Word = "confirm";
    static void Describe(Fields<SaveProgressConfirmPopup>& fields);

    InputField& ConfirmInputField() const { return *_confirmInputField; }

protected:
    void AddListeners() override;
    void RemoveListeners() override;
    void OnPropertiesSet() override;

private:
    void ShowWhetherConfirmed();

    Ref<InputField> _confirmInputField;
    Ref<Label> _loss;
};

class SaveProgressConfirmPopupPresenter
    : public BaseWindowPresenter<SaveProgressConfirmPopup, SaveProgressConfirmPopupProperties>
{
public:
    explicit SaveProgressConfirmPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::SaveProgressConfirmPopup)
    {
    }
    // Whether the player confirmed, and not closed the window or never saw it.
    Task<bool> AskAsync(std::string loss);

protected:
    void OnContinueButtonClickApproved() override;

private:
    bool _isConfirmed = false;
};
}
