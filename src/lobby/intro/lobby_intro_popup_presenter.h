#pragma once

#include "account/auth/i_auth_service.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// Greets whoever has started the game: they can play at once, or connect an account first, so that nothing is lost when
// they change to another machine.
class LobbyIntroPopup : public BaseWindow
{
public:
    static void Describe(Fields<LobbyIntroPopup>& fields);

    Button& SaveProgressButton() const { return *_saveProgressButton; }
    void ShowSaveProgress(bool isShown) { SaveProgressButton().Object().SetActive(isShown); }

private:
    Ref<Button> _saveProgressButton;
};

class LobbyIntroPopupPresenter : public BaseWindowPresenter<LobbyIntroPopup>
{
public:
    LobbyIntroPopupPresenter(UIFrame& frame, IAuthService& auth)
        : BaseWindowPresenter(frame, ScreenIds::LobbyIntroPopup)
        , _auth(auth)
    {
    }

    Event<> PlayNowButtonClicked;

protected:
    void InitView() override;
    // Whoever takes the player on closes it.
    void OnContinueButtonClickApproved() override { PlayNowButtonClicked(); }

private:
    void OnSaveProgressClicked() { Forget(_auth.SignInWithProviderAsync()); }
    void OnProviderConnected(bool isConnected);

    IAuthService& _auth;
};
}
