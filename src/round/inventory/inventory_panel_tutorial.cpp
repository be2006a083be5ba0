/*
 * Points at a booster's button in the level that unlocks it. The panel's event starts the check, a
 * stored flag per booster kind keeps it from repeating, and a task then shows the hint until the
 * activator reports an outcome.
 */
#include "round/inventory/inventory_panel_tutorial.h"

#include "engine/scene/template.h"
#include "engine/tasks/waits.h"
#include "tutorials/animation_framework_base_tutorial_view.h"

namespace velmora
{
void InventoryPanelTutorialPresenter::Initialize()
{
    _panel.PanelShown.Add(this, &InventoryPanelTutorialPresenter::OnPanelShown);
}

void InventoryPanelTutorialPresenter::OnPanelShown()
{
    auto booster = _configuration.TryGetUnlockGridItemType(_record.LevelId);
    // Leaves before the flag is written, so somebody who owns none yet can still see the hint
    // another time.
    if (!booster || _inventory.GetAmount(*booster) <= 0)
        return;
    // For a kind named X the key is InventoryPanelTutorial.X.WasShown. Renaming the enum value
    // would change the key and show the hint again.
    auto wasShownKey = fmt::format("{}.{}.{}", "InventoryPanelTutorial", EnumName(*booster), "WasShown");
    if (_preferences.GetBoolean(wasShownKey, false))
        return;
    // Written before the hint appears, so leaving the level midway still counts as shown.
    _preferences.SetBoolean(wasShownKey, true);
    Forget(ShowAsync(*booster));
}

Task<> InventoryPanelTutorialPresenter::ShowAsync(GridItemType booster)
{
    // A level may have gifts to give first.
    co_await WaitUntil([this] { return _panel.CanUseBoosters(); }, _lifetimeToken);
    Ref<InventoryPanelItemView> item = _panel.TryGetInventoryItemView(booster);
    if (!item)
        co_return;
    _isShowing = true;
    // Resets the flag however the coroutine ends, cancellation included.
    Disposable showing([this] { _isShowing = false; });
    Ref<BaseTutorialView> hint = Template<AnimationFrameworkBaseTutorialView>("InventoryPanelTutorial").Create();
    hint->PointAt(item->Object());
    item->ShowRibbon();
    // Any booster will do. One that can't be brought into the shooter ends it too.
    co_await ShowUntilAsync(hint,
                            WhenAny(WaitForEvent(_activator.Activated, _lifetimeToken),
                                    WaitForEvent(_activator.Deactivated, _lifetimeToken)),
                            _lifetimeToken);
    // The item may have gone during the wait, so it is checked again. The amount is read anew for
    // the same reason.
    if (item)
        item->HideRibbon(_inventory.GetAmount(booster));
}
}
