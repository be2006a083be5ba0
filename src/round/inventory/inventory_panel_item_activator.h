#pragma once

#include "economy/inventory/i_booster_provider.h"
#include "economy/inventory/user_inventory_model.h"
#include "engine/container/lifecycle.h"
#include "grid/bubble_level.h"
#include "round/chargeable_booster/chargeable_booster_view.h"
#include "round/inventory/inventory_panel_item_activation_view.h"
#include "shooting/bubble_shooter_model.h"
#include "shooting/i_bubble_shooter_controller.h"
#include "shooting/view/bubble_shooter_shots_left_presenter.h"

namespace velmora
{
// Puts a booster into the shooter as its next bubble, which costs no shot. The player fires it, or takes it back.
class InventoryPanelItemActivator : public IInitializable, public IShooterAdditionalBubbleProvider
{
public:
    InventoryPanelItemActivator(BubbleLevel& level, IBubbleShooterController& shooter, BubbleShooterModel& shooterModel,
                                IBubbleShooterShotsLeftPresenter& shotsLeft, IUserInventoryModel& inventory,
                                ChargeableBoosterView* jar, CancellationToken lifetimeToken)
        : _level(level)
        , _shooter(shooter)
        , _shooterModel(shooterModel)
        , _shotsLeft(shotsLeft)
        , _inventory(inventory)
        , _jar(jar)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<> Activating;
    Event<GridItemId> Activated; // it stands in the shooter
    Event<GridItemType, ConsumeItemOrigin> ItemConsumed;
    Event<> Deactivated; // fired or taken back
    Event<> DeactivateButtonClicked;

    void Initialize() override;
    // Until it stands in the shooter.
    Task<> ActivateItemAsync(GridItemType booster, bool canDeactivate, ConsumeItemOrigin origin);
    void DeactivateItem();
    bool IsActivatingItem() const { return _active.has_value(); }
    // Over an ad at the foot of the screen.
    void MoveViewY(float delta);

    void OnShooterAdditionalBubbleTaken() override {}
    void OnShooterAdditionalBubbleFiring() override;

private:
    struct Active
    {
        GridItemType booster{};
        ConsumeItemOrigin origin{};
        Disposable rotationLock;
    };
    void OnDeactivateItemButtonClicked();
    // The shooter as it was.
    void Finish();
    void ShowRestOfShooter(bool isShown);

    BubbleLevel& _level;
    IBubbleShooterController& _shooter;
    BubbleShooterModel& _shooterModel;
    IBubbleShooterShotsLeftPresenter& _shotsLeft;
    IUserInventoryModel& _inventory;
    Ref<ChargeableBoosterView> _jar; // not every level has one
    CancellationToken _lifetimeToken;
    Ref<InventoryPanelItemActivationView> _view;
    std::optional<Active> _active;
};
}
