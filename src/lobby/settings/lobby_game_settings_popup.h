#pragma once

#include "animation/effect.h"
#include "round/settings/game_settings_popup.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The settings in the lobby, with the player's account and the way to support.
class LobbyGameSettingsPopup : public GameSettingsPopup
{
public:
    static constexpr const char* Id = ScreenIds::LobbyGameSettingsPopup;
    static void Describe(Fields<LobbyGameSettingsPopup>& fields);

    Button& SaveProgressButton() const { return *_saveProgressButton; }
    void NameSaveProgressButton(const char* text) { _saveProgressText->SetText(text); }
    Button& ContactUsButton() const { return *_contactUsButton; }
    void HideSaveProgressButton() { Forget(_hideSaveProgressButtonLayoutEffect->PlayAsync({})); }

private:
    Ref<Button> _saveProgressButton;
    Ref<Label> _saveProgressText;
    Ref<Button> _contactUsButton;
    Ref<Effect> _hideSaveProgressButtonLayoutEffect;
};
}
