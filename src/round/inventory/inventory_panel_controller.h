/*
 * Declares the link between the booster buttons and the code that puts a booster into the shooter.
 * A click arrives as a button index and runs on as a task that nobody awaits. Two live states, the
 * interaction lock and the shooter's bubble switch, decide whether boosters can be used at a given
 * moment. The tutorial presenter listens for the panel to appear and then asks this class for item
 * views.
 */
#pragma once

#include "grid/bubble_game_settings.h"
#include "level/records/levels_model.h"
#include "round/inventory/composite_booster_provider.h"
#include "round/inventory/inventory_panel_configuration.h"
#include "round/inventory/inventory_panel_view.h"

namespace velmora
{
// Shows the player's boosters when a level has begun, and lets them be used.
class InventoryPanelController : public IInitializable
{
public:
    // Stores references and does no work, so the order of construction doesn't matter here. The
    // referenced objects must outlive the controller.
    InventoryPanelController(IUserInventoryModel& inventory, const InventoryPanelConfiguration& configuration,
                             const IBubbleGameSettings& settings, const LevelsModel& record,
                             BubbleLevelInteractionModel& interaction, const BubbleShooterModel& shooter,
                             InventoryPanelItemActivator& activator, CompositeBoosterProvider& boosters,
                             BottomPanelController& bottomPanel)
        : _inventory(inventory)
        , _configuration(configuration)
        , _settings(settings)
        , _record(record)
        , _interaction(interaction)
        , _shooter(shooter)
        , _activator(activator)
        , _boosters(boosters)
        , _bottomPanel(bottomPanel)
    {
    }

    // The tutorial presenter subscribes in its own Initialize, so a raise before that would pass
    // it by.
    Event<> PanelShown;

    void Initialize() override;
    Ref<InventoryPanelView> View() const { return _view; }
    // Read afresh on each call, so a caller may poll it. The tutorial does so, and waits until
    // both the lock and the bubble switch are over.
    bool CanUseBoosters() const { return !_interaction.IsInteractionLocked() && !_shooter.IsBubblesSwitching(); }
    // Null when the panel hasn't got it.
    InventoryPanelItemView* TryGetInventoryItemView(GridItemType type) const;

private:
    void OnIntroFinished();
    void OnInventoryItemClicked(int index) { Forget(TryUseBooster(index)); }
    void OnItemUpdated(GridItemType type, int totalAmount);
    Task<> TryUseBooster(int index);
    // Why this button can't be used; nothing when it can.
    std::optional<std::string> Refusal(const std::vector<GridItemType>& types, int index) const;

    IUserInventoryModel& _inventory;
    const InventoryPanelConfiguration& _configuration;
    const IBubbleGameSettings& _settings;
    const LevelsModel& _record;
    BubbleLevelInteractionModel& _interaction;
    const BubbleShooterModel& _shooter;
    InventoryPanelItemActivator& _activator;
    CompositeBoosterProvider& _boosters;
    BottomPanelController& _bottomPanel;
    Ref<InventoryPanelView> _view;
};
}
