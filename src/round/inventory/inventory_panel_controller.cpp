/*
 * Creates the booster panel when the intro has finished, keeps its buttons in step with the
 * inventory and handles taps on them. A booster's position in the configuration's list is the
 * index of its button, for drawing as well as for taps. A tap is first checked by Refusal; then it
 * either takes back the active booster or asks CompositeBoosterProvider for one.
 */
#include "round/inventory/inventory_panel_controller.h"

#include "engine/events/message_dispatcher.h"
#include "engine/widgets/layout.h"
#include "grid/bubble_events.h"

#include <algorithm>

namespace velmora
{
void InventoryPanelController::Initialize()
{
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &InventoryPanelController::OnIntroFinished);
}

void InventoryPanelController::OnIntroFinished()
{
    _view = Template<InventoryPanelView>("InventoryPanel").Create(&_bottomPanel.GetInventoryPanelPlaceholder());
    _view->InventoryItemClicked.Add(this, &InventoryPanelController::OnInventoryItemClicked);
    _inventory.ItemUpdated.Add(this, &InventoryPanelController::OnItemUpdated);
    _activator.Deactivated.Add(&_bottomPanel, &BottomPanelController::Show);
    // The event tells of later changes only, so the amounts held now are drawn once by hand.
    for (auto& [type, amount] : _inventory.Items())
        OnItemUpdated(type, amount);
    LayOut(_view->Object());
    // Comes last, so that listeners find the buttons filled and laid out.
    PanelShown();
}

InventoryPanelItemView* InventoryPanelController::TryGetInventoryItemView(GridItemType type) const
{
    auto types = _configuration.GetGridItemTypes();
    // Null until the intro has finished. A type outside the list would give an index one past its
    // end, which OnItemUpdated rules out by asking for the unlock level first.
    return _view ? _view->GetItemView(std::ranges::find(types, type) - types.begin()) : nullptr;
}

void InventoryPanelController::OnItemUpdated(GridItemType type, int totalAmount)
{
    auto unlockLevel = _configuration.TryGetUnlockLevel(type);
    auto* item = unlockLevel ? TryGetInventoryItemView(type) : nullptr;
    if (!item)
        return;
    auto* settings = _settings.GetBubbleSettingsByType(type);
    item->ShowAvailableItem(settings ? settings->Sprite : Sprite(), totalAmount, _boosters.IsPaidByAd(type));
    // A booster that unlocks at level 10 is barred at level 9 and free at 10.
    if (_record.LevelId < *unlockLevel)
        item->MakeUnavailable();
}

Task<> InventoryPanelController::TryUseBooster(int index)
{
    if (!CanUseBoosters())
        co_return;
    // Lives as long as the coroutine, so it also covers the time in which TrySpendAsync waits for
    // the player.
    auto lock = _interaction.LockInteraction();
    auto types = _configuration.GetGridItemTypes();
    // While a booster is active, a tap on any button that isn't refused takes it back instead of
    // fetching another. A declined offer ends without a tooltip.
    if (auto refusal = Refusal(types, index))
        _view->ShowTooltip(index, *refusal);
    else if (_activator.IsActivatingItem())
        _activator.DeactivateItem();
    else if (co_await _boosters.TrySpendAsync(types[index], _view->Token()) == BoosterAnswer::Unavailable)
        _view->ShowTooltip(index, "Ad Unavailable. Try Later!");
}

std::optional<std::string> InventoryPanelController::Refusal(const std::vector<GridItemType>& types, int index) const
{
    // Has to come first, as the checks below read types[index]. With 5 types, index 4 passes and 5
    // is refused.
    if (index >= std::ssize(types))
        return "Coming soon";
    if (_record.LevelType == LevelType::Tournaments)
        return "Not in tournaments";
    // The types come from the same configuration, so each has an unlock level and the optional can
    // be read unchecked.
    if (int unlockLevel = *_configuration.TryGetUnlockLevel(types[index]); _record.LevelId < unlockLevel)
        return fmt::format("Unlocks at level {}", unlockLevel);
    // Nobody has ever had one.
    if (std::ranges::count(_inventory.Items(), types[index], &InventoryItemPayload::GridItemType) == 0)
        return "Coming soon";
    return {};
}
}
