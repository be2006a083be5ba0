/*
 * Declares the presenter that teaches a newly unlocked booster. It listens to the panel, reads the
 * unlock level and the stock, and follows the activator to learn when the hint has done its work.
 * Whether a kind was shown is kept in the preferences, while _isShowing covers just the present
 * hint.
 */
#pragma once

#include "foundation/preferences/player_prefs_repository.h"
#include "round/inventory/inventory_panel_controller.h"

namespace velmora
{
// Shows a new booster to somebody who owns some, in the level where it unlocks. Once for each kind.
class InventoryPanelTutorialPresenter : public IInitializable
{
public:
    InventoryPanelTutorialPresenter(InventoryPanelController& panel, const InventoryPanelConfiguration& configuration,
                                    InventoryPanelItemActivator& activator, const LevelsModel& record,
                                    const IUserInventoryModel& inventory, IPlayerPrefsRepository& preferences,
                                    CancellationToken lifetimeToken)
        : _panel(panel)
        , _configuration(configuration)
        , _activator(activator)
        , _record(record)
        , _inventory(inventory)
        , _preferences(preferences)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;
    // Still false while the hint waits for boosters to become usable.
    bool IsShowing() const { return _isShowing; }

private:
    void OnPanelShown();
    Task<> ShowAsync(GridItemType booster);

    InventoryPanelController& _panel;
    const InventoryPanelConfiguration& _configuration;
    InventoryPanelItemActivator& _activator;
    const LevelsModel& _record;
    const IUserInventoryModel& _inventory;
    IPlayerPrefsRepository& _preferences;
    // Ends the waits in ShowAsync when it is cancelled.
    CancellationToken _lifetimeToken;
    bool _isShowing = false;
};
}
