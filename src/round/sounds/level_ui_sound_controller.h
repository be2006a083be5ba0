/*
 * Declares a listener that ties the level, its settings, the inventory and the quit window to the
 * sound bus. The taps share PlayTap, while success and failure have a handler each, because a
 * failed level must first be checked for a tournament that ran its full time.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/analysis/level_complete_analyzer.h"
#include "round/inventory/inventory_panel_controller.h"
#include "round/quit/level_quit_window_presenter.h"
#include "round/settings/game_settings_panel_controller.h"

namespace velmora
{
// The player hears the buttons around the level, and how it ended.
class LevelUISoundController : public IInitializable
{
public:
    // The references are required and the three pointers may be null. They are kept as they are,
    // so the objects must outlive this controller.
    LevelUISoundController(IBubbleLevelController& level, const ILevelCompleteAnalyzer& analyzer,
                           const LevelsModel& record, SignalBus& signalBus, LevelGameSettingsPopupController& settings,
                           GameSettingsPanelController& settingsButton, InventoryPanelController* inventoryPanel,
                           InventoryPanelItemActivator* activator, LevelQuitWindowPresenter* quitWindow)
        : _level(level)
        , _analyzer(analyzer)
        , _record(record)
        , _signalBus(signalBus)
        , _settings(settings)
        , _settingsButton(settingsButton)
        , _inventoryPanel(inventoryPanel)
        , _activator(activator)
        , _quitWindow(quitWindow)
    {
    }
    void Initialize() override;

private:
    void OnLevelSucceeding();
    // A tournament that ran out of time gets the same sound as a win.
    void OnLevelLose();
    void OnInventoryPanelShown();
    void PlayTap();
    // In a tournament the end of the time is no defeat.
    bool HasPlayedATournamentToItsEnd() const;

    IBubbleLevelController& _level;
    // Asked when the level has failed, for the reasons behind it.
    const ILevelCompleteAnalyzer& _analyzer;
    const LevelsModel& _record;
    SignalBus& _signalBus;
    LevelGameSettingsPopupController& _settings;
    GameSettingsPanelController& _settingsButton;
    // Not every level has these
    InventoryPanelController* _inventoryPanel;
    // Null means just that no tap is tied to the deactivate button; the other sounds stay.
    InventoryPanelItemActivator* _activator;
    LevelQuitWindowPresenter* _quitWindow;
};
}
