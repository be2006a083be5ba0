/*
 * Carries one booster through its stay in the shooter, from being added as an extra bubble to
 * being fired or taken back. The _active field marks that stay and holds the booster, its origin
 * and the rotation lock. Firing, taking back and a failed arrival all end in Finish, which clears
 * that state and restores the shooter's surroundings. Stock is spent at the shot, not at
 * activation.
 */
#include "round/inventory/inventory_panel_item_activator.h"

#include "engine/events/tell.h"
#include "engine/scene/template.h"
#include "engine/tasks/waits.h"
#include "grid/views/i_bubble_view.h"

namespace velmora
{
void InventoryPanelItemActivator::Initialize()
{
    _view = Template<InventoryPanelItemActivationView>("InventoryPanelItemActivation").Create(&_level.Object());
    _view->Deactivate();
    _view->DeactivateItemButton().Clicked.Add(this, &InventoryPanelItemActivator::OnDeactivateItemButtonClicked);
}

Task<> InventoryPanelItemActivator::ActivateItemAsync(GridItemType booster, bool canDeactivate,
                                                      ConsumeItemOrigin origin)
{
    Activating();
    GridItem bubble{GridItemIdFactory::Generate(), booster};
    auto arrival = _shooter.AddBubbleAsync(bubble, *this);
    // Set before the wait, so IsActivatingItem is already true while the bubble is on its way. The
    // rotation lock lives in here and goes with it.
    _active = {booster, origin, _shooterModel.LockRotation()};
    ShowRestOfShooter(false);
    try
    {
        co_await WaitFor(arrival, _lifetimeToken);
    }
    catch (const OperationCancelled&)
    {
        // A cancelled wait skips Finish, so no view is touched and Deactivated isn't raised.
        throw;
    }
    catch (...)
    {
        // Also raises Deactivated, which ends a tutorial that waits for either outcome.
        Finish(); // the shooter hasn't taken it
        throw;
    }
    if (canDeactivate)
        _view->Activate(booster);
    Activated(bubble.Id);
}

void InventoryPanelItemActivator::OnDeactivateItemButtonClicked()
{
    DeactivateButtonClicked();
    DeactivateItem();
}

void InventoryPanelItemActivator::DeactivateItem()
{
    // Makes a second call harmless, with no second Deactivated.
    if (!_active)
        return;
    if (auto* bubble = _shooter.Take())
        bubble->Object().Destroy();
    Forget(_shooter.AdjustBubblesAsync());
    Finish();
}

void InventoryPanelItemActivator::OnShooterAdditionalBubbleFiring()
{
    // Copies, so both values hold whatever the listeners below do to _active. A booster must be
    // active here.
    auto [booster, origin] = std::pair(_active->booster, _active->origin);
    // Boosters of another origin leave the stock as it is.
    if (origin == ConsumeItemOrigin::Inventory)
        Tell("A booster is used", [&] { _inventory.AddItem(booster, -1); });
    Tell("A booster is used", ItemConsumed, booster, origin);
    Finish();
}

void InventoryPanelItemActivator::Finish()
{
    // Cleared before Deactivated is raised, so listeners already see that nothing is active.
    _active.reset();
    _view->Deactivate();
    ShowRestOfShooter(true);
    Tell("A booster leaves the shooter", Deactivated);
}

void InventoryPanelItemActivator::ShowRestOfShooter(bool isShown)
{
    auto& places = _shooter.View().BubbleLocationTransforms();
    // Place 0 is left alone. With three places, 1 and 2 are switched.
    for (std::size_t i = 1; i < places.size(); i++)
        places[i]->SetActive(isShown);
    isShown ? _shotsLeft.Show() : _shotsLeft.Hide();
    // A tap on it would give up the booster.
    if (_jar)
        _jar->Object().SetActive(isShown);
}

void InventoryPanelItemActivator::MoveViewY(float delta)
{
    _view->MoveY(delta);
}
}
