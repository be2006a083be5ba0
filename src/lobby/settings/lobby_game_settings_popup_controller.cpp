#include "lobby/settings/lobby_game_settings_popup_controller.h"

namespace velmora
{
void LobbyGameSettingsPopupController::InitView()
{
    GameSettingsPopupController::InitView();
    auto* view = dynamic_cast<LobbyGameSettingsPopup*>(View().Get());
    if (!view)
        return;
    if (!_features.IsFeatureEnabled(FeatureType::SaveProgress))
        view->HideSaveProgressButton();
    NameSaveProgressButton();
    Listen(_auth.UserSignedIn, &LobbyGameSettingsPopupController::NameSaveProgressButton);
    Listen(view->SaveProgressButton().Clicked, &LobbyGameSettingsPopupController::OnSaveProgressClicked);
    Listen(view->ContactUsButton().Clicked, &LobbyGameSettingsPopupController::OnContactUsClicked);
}

void LobbyGameSettingsPopupController::NameSaveProgressButton()
{
    if (auto* view = dynamic_cast<LobbyGameSettingsPopup*>(View().Get()))
        view->NameSaveProgressButton(_auth.IsAuthenticatedWithProvider() ? "Your account" : "Save progress");
}

// Who has an account already can leave it there.
void LobbyGameSettingsPopupController::OnSaveProgressClicked()
{
    if (_auth.IsAuthenticatedWithProvider())
        return Forget(_signOut.TryInstantiateAndOpenWindowAsync());
    Forget(_auth.SignInWithProviderAsync());
    CloseWindow(true);
}

void LobbyGameSettingsPopupController::OnContactUsClicked()
{
    Forget(_contactUs.TryInstantiateAndOpenWindowAsync());
    CloseWindow(true);
}
}
