#include "account/popups/save_progress_confirm_popup.h"

#include "engine/text/text.h"
#include "ui/presenter_waits.h"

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
    ShowWhetherConfirmed();
}

void SaveProgressConfirmPopup::ShowWhetherConfirmed()
{
    OkButton()->SetInteractable(EqualIgnoringCase(_confirmInputField->Text(), Word));
}

Task<bool> SaveProgressConfirmPopupPresenter::AskAsync()
{
    _isConfirmed = false;
    if (co_await TryInstantiateAndOpenWindowAsync())
        co_await WaitWindowClosedAsync(*this);
    co_return _isConfirmed;
}

void SaveProgressConfirmPopupPresenter::OnContinueButtonClickApproved()
{
    _isConfirmed = true;
    BaseWindowPresenter::OnContinueButtonClickApproved();
}
}
