/*
 * Makes the player type a word before a save is lost. AskAsync passes the text of the loss to the
 * window through its properties, and the window keeps its button disabled while the input differs
 * from the word. The approved button sets a flag, and AskAsync returns it once ShowAsync is done.
 */
#include "account/popups/save_progress_confirm_popup.h"

#include "engine/text/text.h"

namespace velmora
{
namespace
{
const RegisterComponent<SaveProgressConfirmPopup> SaveProgressConfirmPopupRegistered;
}

void SaveProgressConfirmPopup::Describe(Fields<SaveProgressConfirmPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("confirmInputField", &SaveProgressConfirmPopup::_confirmInputField);
    fields("loss", &SaveProgressConfirmPopup::_loss);
}

void SaveProgressConfirmPopup::AddListeners()
{
    BaseWindow::AddListeners();
    _confirmInputField->TextChanged.Add(this, [this](const std::string&) { ShowWhetherConfirmed(); });
}

void SaveProgressConfirmPopup::RemoveListeners()
{
    if (_confirmInputField)
        _confirmInputField->TextChanged.Remove(this);
    BaseWindow::RemoveListeners();
}

void SaveProgressConfirmPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    if (auto* properties = WindowProperties<SaveProgressConfirmPopupProperties>())
        _loss->SetText(properties->Loss);
    // Sets the button for the text that is there now, as TextChanged speaks only of later edits.
    ShowWhetherConfirmed();
}

void SaveProgressConfirmPopup::ShowWhetherConfirmed()
{
    OkButton()->SetInteractable(EqualIgnoringCase(_confirmInputField->Text(), Word));
}

Task<bool> SaveProgressConfirmPopupPresenter::AskAsync(std::string loss)
{
    // A yes to an earlier question must not answer this one.
    _isConfirmed = false;
    auto properties = std::make_shared<SaveProgressConfirmPopupProperties>();
    properties->Loss = std::move(loss);
    co_await ShowAsync(std::move(properties));
    co_return _isConfirmed;
}

void SaveProgressConfirmPopupPresenter::OnContinueButtonClickApproved()
{
    _isConfirmed = true;
    BaseWindowPresenter::OnContinueButtonClickApproved();
}
}
