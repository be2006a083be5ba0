#pragma once

#include "account/auth/i_auth_service.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The player's progress belongs to their own account now.
class LoginConnectedPresenter : public BaseWindowPresenter<>
{
public:
    explicit LoginConnectedPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::LoginConnectedPopup)
    {
    }
};

// Their account couldn't be connected. The button tries again.
class LoginFailedPresenter : public BaseWindowPresenter<>
{
public:
    LoginFailedPresenter(UIFrame& frame, IAuthService& auth)
        : BaseWindowPresenter(frame, ScreenIds::LoginFailedPopup)
        , _auth(auth)
    {
    }

protected:
    void OnContinueButtonClickApproved() override;

private:
    Task<> TryAgainAsync();

    IAuthService& _auth;
};
}
