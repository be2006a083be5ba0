/*
 * Draws the booster buttons and turns their clicks into an index. An item raises its event with
 * itself as the argument, and the panel looks up its place in the list and passes the number on.
 * Amount, plus and ad sign are switched together in one method, so they can't contradict each
 * other after it has run. The ribbon covers that state for a while, and hiding it sets the state
 * again from a fresh amount.
 */
#include "round/inventory/inventory_panel_view.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<InventoryPanelItemView> InventoryPanelItemViewRegistered;
const RegisterComponent<InventoryPanelView> InventoryPanelViewRegistered;
}

void InventoryPanelItemView::Describe(Fields<InventoryPanelItemView>& fields)
{
    fields("boosterImage", &InventoryPanelItemView::_boosterImage)("button", &InventoryPanelItemView::_button);
    fields("addSign", &InventoryPanelItemView::_addSign)("lockSign", &InventoryPanelItemView::_lockSign);
    fields("adSign", &InventoryPanelItemView::_adSign);
    fields("amount", &InventoryPanelItemView::_amount)("amountText", &InventoryPanelItemView::_amountText);
    fields("ribbonButton", &InventoryPanelItemView::_ribbonButton)("tooltip", &InventoryPanelItemView::_tooltip);
}

void InventoryPanelItemView::Awake()
{
    _button->Clicked.Add(this, &InventoryPanelItemView::OnClicked);
    // The ribbon raises the same event as the button, so listeners needn't tell them apart.
    _ribbonButton->Clicked.Add(this, &InventoryPanelItemView::OnClicked);
    _ribbonButton->Object().SetActive(false);
}

void InventoryPanelItemView::ShowAvailableItem(const Sprite& sprite, int amount, bool isPaidByAd)
{
    _lockSign->SetActive(false);
    _boosterImage->SetSprite(sprite);
    _boosterImage->Object().SetActive(true);
    _ribbonButton->Object().SetActive(false);
    UpdateAmount(amount, isPaidByAd);
}

// One of the three signs is on afterwards. An amount of 3 shows the number, 0 shows the plus, and
// 0 with isPaidByAd shows the ad sign.
void InventoryPanelItemView::UpdateAmount(int amount, bool isPaidByAd)
{
    _amountText->SetText(std::to_string(amount));
    _amount->SetActive(amount > 0);
    _addSign->SetActive(amount < 1 && !isPaidByAd);
    _adSign->SetActive(amount < 1 && isPaidByAd);
}

// Image and amount keep the state they had.
void InventoryPanelItemView::MakeUnavailable()
{
    _lockSign->SetActive(true);
    _addSign->SetActive(false);
    _adSign->SetActive(false);
}

void InventoryPanelItemView::ShowRibbon()
{
    _amount->SetActive(false);
    _addSign->SetActive(false);
    _ribbonButton->Object().SetActive(true);
}

void InventoryPanelItemView::HideRibbon(int amount)
{
    _ribbonButton->Object().SetActive(false);
    // Goes through UpdateAmount, so a number that changed under the ribbon comes out right.
    UpdateAmount(amount, false);
}

void InventoryPanelView::Describe(Fields<InventoryPanelView>& fields)
{
    fields("items", &InventoryPanelView::_items);
}

void InventoryPanelView::Awake()
{
    for (auto& item : _items)
        item->ButtonClicked.Add(this, &InventoryPanelView::OnButtonClicked);
}

// The index is unsigned, so a negative int turned into it becomes huge and gives null too.
InventoryPanelItemView* InventoryPanelView::GetItemView(std::size_t index) const
{
    return index < _items.size() ? _items[index].Get() : nullptr;
}

void InventoryPanelView::ShowTooltip(int index, std::string message)
{
    // Hiding starts on all items before the new tooltip is shown, the chosen one included. In the
    // other order its own hide would follow its show.
    for (auto& item : _items)
        Forget(item->HideTooltipAsync());
    // Throws on an index outside the list, unlike GetItemView.
    Forget(_items.at(index)->ShowTooltipAsync(std::move(message)));
}

void InventoryPanelView::OnButtonClicked(InventoryPanelItemView& view)
{
    // Items are told apart by address. The third one gives 2, as counting starts at 0.
    auto clicked = std::ranges::find_if(_items, [&](auto& item) { return item.Get() == &view; });
    InventoryItemClicked(static_cast<int>(clicked - _items.begin()));
}
}
