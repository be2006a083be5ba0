#pragma once

#include "level/session/bubble_level_interaction_model.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/settings/level_game_settings_popup_controller.h"

namespace velmora
{
// The button at the foot of a level that opens the settings.
class GameSettingsPanelController : public IInitializable
{
public:
    GameSettingsPanelController(BottomPanelController& bottomPanel, LevelGameSettingsPopupController& popup,
                                const BubbleLevelInteractionModel& interaction)
        : _bottomPanel(bottomPanel)
        , _popup(popup)
        , _interaction(interaction)
    {
    }

    Event<> SettingsButtonClicked; // and it does something

    void Initialize() override
    {
        auto& button = Template<Button>("LevelSettingsButton").Create(&_bottomPanel.GetGameSettingPanelPlaceholder());
        button.Clicked.Add(this, &GameSettingsPanelController::OnClicked);
    }

private:
    void OnClicked()
    {
        if (_interaction.IsInteractionLocked())
            return;
        SettingsButtonClicked();
        _popup.TryOpenWindow();
    }

    BottomPanelController& _bottomPanel;
    LevelGameSettingsPopupController& _popup;
    const BubbleLevelInteractionModel& _interaction;
};
}
