#pragma once

#include "account/popups/sign_out_popup.h"
#include "foundation/features/feature_switches.h"
#include "lobby/bottom_panel/lobby_bottom_panel_presenter.h"
#include "lobby/feedback/contact_us_popup_presenter.h"
#include "lobby/settings/lobby_game_settings_popup.h"
#include "round/settings/game_settings_popup_controller.h"

namespace velmora
{
// The settings of the lobby, which also lead to the player's account and to support.
class LobbyGameSettingsPopupController : public GameSettingsPopupController, public ILobbySettings
{
public:
    LobbyGameSettingsPopupController(UIFrame& frame, GameSettings& settings, const IFeatureSwitches& features,
                                     ContactUsPopupPresenter& contactUs, SignOutPresenter& signOut, IAuthService& auth)
        : GameSettingsPopupController(frame, LobbyGameSettingsPopup::Id, settings)
        , _features(features)
        , _contactUs(contactUs)
        , _signOut(signOut)
        , _auth(auth)
    {
    }

    bool TryOpenWindow() override { return GameSettingsPopupController::TryOpenWindow(); }

protected:
    void InitView() override;

private:
    void NameSaveProgressButton();
    void OnSaveProgressClicked();
    void OnContactUsClicked();

    const IFeatureSwitches& _features;
    ContactUsPopupPresenter& _contactUs;
    SignOutPresenter& _signOut;
    IAuthService& _auth;
};
}
