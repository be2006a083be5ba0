#pragma once

#include "economy/inventory/buy_booster/buy_booster_popup_presenter.h"
#include "round/bottom_panel/bottom_panel_controller.h"
#include "round/inventory/inventory_panel_item_activator.h"

namespace velmora
{
// Finds a booster for somebody who wants to use one now: theirs, or else one that they buy.
class CompositeBoosterProvider
{
public:
    CompositeBoosterProvider(const IUserInventoryModel& inventory, BuyBoosterPopupPresenter& buyBooster,
                             BottomPanelController& bottomPanel, InventoryPanelItemActivator& activator)
        : _inventory(inventory)
        , _buyBooster(buyBooster)
        , _bottomPanel(bottomPanel)
        , _activator(activator)
    {
    }

    // True when it stands in the shooter.
    Task<bool> TrySpendAsync(GridItemType booster, CancellationToken token)
    {
        if (_inventory.GetAmount(booster) <= 0 && !co_await _buyBooster.OfferAsync(booster, token))
            co_return false;
        _bottomPanel.Hide();
        co_await _activator.ActivateItemAsync(booster, true, ConsumeItemOrigin::Inventory);
        co_return true;
    }

private:
    const IUserInventoryModel& _inventory;
    BuyBoosterPopupPresenter& _buyBooster;
    BottomPanelController& _bottomPanel;
    InventoryPanelItemActivator& _activator;
};
}
