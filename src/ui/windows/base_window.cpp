/*
 * Turns clicks on the optional close and OK buttons, and the ends of both transitions, into the
 * window's own events, to which its presenter listens. What AddListeners adds, RemoveListeners has
 * to take away again, with the same null checks. The open flag follows the hooks for given
 * properties and for hiding.
 */
#include "ui/windows/base_window.h"

namespace velmora
{
namespace
{
const RegisterComponent<BaseWindow> BaseWindowRegistered;
}

void BaseWindow::Describe(Fields<BaseWindow>& fields)
{
    fields.Of<WindowController>();
    fields("closeButton", &BaseWindow::_closeButton)("okButton", &BaseWindow::_okButton);
}

void BaseWindow::AddListeners()
{
    if (_closeButton)
        _closeButton->Clicked.Add(this, [this] { CloseButtonClicked.Raise(); });
    if (_okButton)
        _okButton->Clicked.Add(this, [this] { ContinueButtonClicked.Raise(); });
    InTransitionFinished.Add(this, [this] { WindowOpened.Raise(); });
    OutTransitionFinished.Add(this, [this] { WindowClosed.Raise(); });
}

void BaseWindow::RemoveListeners()
{
    if (_closeButton)
        _closeButton->Clicked.Remove(this);
    if (_okButton)
        _okButton->Clicked.Remove(this);
    InTransitionFinished.Remove(this);
    OutTransitionFinished.Remove(this);
}

void BaseWindow::OnPropertiesSet()
{
    WindowController::OnPropertiesSet();
    _isWindowOpen = true;
}

void BaseWindow::WhileHiding()
{
    // Cleared before the base hides, so that whatever the base call sets off already finds the
    // window not open.
    _isWindowOpen = false;
    WindowController::WhileHiding();
}
}
