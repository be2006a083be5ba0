/*
 * Fills the row of boosters when the parent's window opens and keeps the player's choice in the
 * model. Opening subscribes to the items, the info button and the inventory, and closing takes
 * these subscriptions back. A press on an item explains a lock, takes back a choice, offers a
 * purchase or makes a choice, tried in that order.
 */
#include "round/pre_level_boosters/panel/pre_level_boosters_bottom_panel_controller.h"

namespace velmora
{
void PreLevelBoostersBottomPanelController::Initialize()
{
    _parent.WindowOpening.Add(this, &PreLevelBoostersBottomPanelController::OnWindowOpening);
    _parent.WindowClosed.Add(this, &PreLevelBoostersBottomPanelController::OnWindowClosed);
}

void PreLevelBoostersBottomPanelController::OnWindowOpening()
{
    if (!_features.IsFeatureEnabled(FeatureType::PreLevelBoosters, _parent.BubbleLevelVo()))
        return;
    // Has to come before _view is replaced: if the last window never reported its close, its items
    // are still subscribed and only the old _view leads to them.
    OnWindowClosed();
    _model.SelectedPreLevelBoosters.clear();
    // Without this flag PreLevelBoostersController leaves the first shot unpaid and the choice in
    // place.
    _model.SpendAndDisableBoostersOnUse = true;
    _view = _parent.ViewSceneObject().GetInChildren<PreLevelBoostersBottomPanelView>(true);
    if (!_view)
        return;
    for (auto& item : _view->Items())
        ShowItem(*item);
    _view->InfoButton().Clicked.Add(this, &PreLevelBoostersBottomPanelController::OnInfoClicked);
    _inventory.AmountChanged.Add(this, &PreLevelBoostersBottomPanelController::OnAmountChanged);
}

void PreLevelBoostersBottomPanelController::OnWindowClosed()
{
    // This also runs at the first opening, when there is no view and nothing has been added yet.
    _inventory.AmountChanged.Remove(this, &PreLevelBoostersBottomPanelController::OnAmountChanged);
    if (!_view)
        return;
    for (auto& item : _view->Items())
        item->Clicked.Remove(this, &PreLevelBoostersBottomPanelController::OnItemClicked);
    _view->InfoButton().Clicked.Remove(this, &PreLevelBoostersBottomPanelController::OnInfoClicked);
    _view = nullptr;
}

// There are levels without the player's own booster: nothing would charge faster there.
bool PreLevelBoostersBottomPanelController::IsOfUse(PreLevelBooster booster) const
{
    return booster != PreLevelBooster::SuperCharge ||
           _features.IsFeatureEnabled(FeatureType::ChargeableBooster, _parent.BubbleLevelVo());
}

// What isn't meant for this player or this level isn't there.
void PreLevelBoostersBottomPanelController::ShowItem(PreLevelBoostersPanelItemView& item)
{
    // A booster without a configuration is hidden, and so gets no listener either.
    auto* configuration = _configuration.FindConfigForBooster(item.BoosterType());
    bool isThere = configuration && IsOfUse(item.BoosterType());
    item.Object().SetActive(isThere);
    if (!isThere)
        return;
    item.Clicked.Add(this, &PreLevelBoostersBottomPanelController::OnItemClicked);
    if (item.BoosterType() == PreLevelBooster::BagOfBlasts)
        item.BoosterIcon().SetSprite(BagOfBlastsSprite());
    // The unlock level itself is enough: with 10 configured, a player at level 9 sees the lock and
    // one at level 10 the amount.
    if (_user.UserLevel() < configuration->UnlockLevel)
        item.ShowLockedItem();
    else
        item.ShowAvailableItem(_inventory.GetBoosterCount(item.BoosterType()));
}

void PreLevelBoostersBottomPanelController::OnAmountChanged(PreLevelBooster booster, int amount)
{
    if (auto* item = _view ? _view->GetBoosterItem(booster) : nullptr)
        item->ShowAvailableItem(amount);
}

void PreLevelBoostersBottomPanelController::OnItemClicked(PreLevelBoostersPanelItemView& item)
{
    auto booster = item.BoosterType();
    // Choosing spends nothing. With 2 owned, the first press chooses the booster and the second
    // takes it back and shows 2 again; with 0 owned, a press opens the purchase.
    int amount = _inventory.GetBoosterCount(booster);
    if (item.IsLocked())
        _view->ShowTooltip(item,
                           fmt::format("Unlocks at level {}", _configuration.GetConfigForBooster(booster).UnlockLevel));
    else if (_model.SelectedPreLevelBoosters.Remove(booster))
        item.ShowAvailableItem(amount);
    else if (amount < 1)
        Forget(_purchase.TryInstantiateAndOpenWindowAsync(booster, BagOfBlastsSprite()));
    else
    {
        _model.SelectedPreLevelBoosters.Add(booster);
        item.ShowSelected();
    }
}
}
