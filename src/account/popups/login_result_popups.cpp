/*
 * Closes the failure window on its button and, once that has closed, starts the provider sign-in
 * again.
 */
#include "account/popups/login_result_popups.h"

#include "ui/presenter_waits.h"

namespace velmora
{
void LoginFailedPresenter::OnContinueButtonClickApproved()
{
    BaseWindowPresenter::OnContinueButtonClickApproved();
    Forget(TryAgainAsync());
}

Task<> LoginFailedPresenter::TryAgainAsync()
{
    co_await WaitWindowClosedAsync(*this);
    co_await _auth.SignInWithProviderAsync();
}
}
