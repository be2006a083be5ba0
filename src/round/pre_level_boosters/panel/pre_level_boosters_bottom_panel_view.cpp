/*
 * Draws the row of boosters. An item shows itself as locked, available or chosen by switching its
 * scene objects on and off, and it passes presses on either of its buttons on as one event that
 * carries the item. The row finds an item by its booster and moves its single tooltip to the item
 * that the words are about. What a press means is decided by the listener, not here.
 */
#include "round/pre_level_boosters/panel/pre_level_boosters_bottom_panel_view.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<PreLevelBoostersPanelItemView> PreLevelBoostersPanelItemViewRegistered;
const RegisterComponent<PreLevelBoostersBottomPanelView> PreLevelBoostersBottomPanelViewRegistered;
}

void PreLevelBoostersPanelItemView::Describe(Fields<PreLevelBoostersPanelItemView>& fields)
{
    using View = PreLevelBoostersPanelItemView;
    fields("boosterType", &View::_boosterType)("selectButton", &View::_selectButton);
    fields("selectImage", &View::_selectImage)("boosterIcon", &View::_boosterIcon);
    fields("lockedButton", &View::_lockedButton)("bottomRightPanel", &View::_bottomRightPanel);
    fields("amountTransform", &View::_amountTransform)("amountText", &View::_amountText);
    fields("buyPlusSign", &View::_buyPlusSign)("chosenTick", &View::_chosenTick);
    fields("selectedSprite", &View::_selectedSprite);
}

void PreLevelBoostersPanelItemView::Awake()
{
    // Read before ShowSelected can replace it: this is the look that ShowAvailableItem goes back
    // to.
    _unselectedSprite = _selectImage->GetSprite();
    _selectButton->Clicked.Add(this, &PreLevelBoostersPanelItemView::OnClicked);
    _lockedButton->Clicked.Add(this, &PreLevelBoostersPanelItemView::OnClicked);
}

void PreLevelBoostersPanelItemView::ShowLockedItem()
{
    _bottomRightPanel->SetActive(false);
    _boosterIcon->Object().SetActive(false);
    // IsLocked reads this very flag, so the switch also decides how the controller answers a
    // press.
    _lockedButton->Object().SetActive(true);
}

void PreLevelBoostersPanelItemView::ShowAvailableItem(int amount)
{
    _lockedButton->Object().SetActive(false);
    _boosterIcon->Object().SetActive(true);
    // Undoes what ShowSelected has drawn, so the same call serves for taking back a choice.
    _selectImage->SetSprite(_unselectedSprite);
    _chosenTick->SetActive(false);
    UpdateAmount(amount);
}

void PreLevelBoostersPanelItemView::UpdateAmount(int amount)
{
    _bottomRightPanel->SetActive(true);
    _amountText->SetText(std::to_string(amount));
    // Just one of the two is seen: for 3 the number, for 0 the plus that stands for buying.
    _amountTransform->SetActive(amount > 0);
    _buyPlusSign->SetActive(amount < 1);
}

void PreLevelBoostersPanelItemView::ShowSelected()
{
    // The lock button isn't touched, so an item has to be available before it is shown as chosen.
    _bottomRightPanel->SetActive(true);
    _amountTransform->SetActive(false);
    _buyPlusSign->SetActive(false);
    _selectImage->SetSprite(_selectedSprite);
    _chosenTick->SetActive(true);
}

void PreLevelBoostersBottomPanelView::Describe(Fields<PreLevelBoostersBottomPanelView>& fields)
{
    fields("items", &PreLevelBoostersBottomPanelView::_items);
    fields("infoButton", &PreLevelBoostersBottomPanelView::_infoButton);
    fields("lockedUntilLevelTooltip", &PreLevelBoostersBottomPanelView::_lockedUntilLevelTooltip);
}

PreLevelBoostersPanelItemView* PreLevelBoostersBottomPanelView::GetBoosterItem(PreLevelBooster boosterType) const
{
    // The first match is taken, so a booster should stand in the row once.
    auto isWanted = [boosterType](auto& item) { return item->BoosterType() == boosterType; };
    auto found = std::ranges::find_if(_items, isWanted);
    return found == _items.end() ? nullptr : found->Get();
}

void PreLevelBoostersBottomPanelView::ShowTooltip(const PreLevelBoostersPanelItemView& item, std::string message)
{
    // Moved before it is shown, so that the words don't come up at the item that was pressed
    // before.
    _lockedUntilLevelTooltip->Object().SetPosition(item.Object().Position());
    Forget(_lockedUntilLevelTooltip->ShowAsync(std::move(message)));
}
}
