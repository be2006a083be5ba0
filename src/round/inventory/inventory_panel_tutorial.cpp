#include "round/inventory/inventory_panel_tutorial.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<InventoryPanelTutorialView> InventoryPanelTutorialViewRegistered;
}

void InventoryPanelTutorialView::Describe(Fields<InventoryPanelTutorialView>& fields)
{
    fields.Of<AnimationFrameworkBaseTutorialView>();
    fields("cutout", &InventoryPanelTutorialView::_cutout);
}

void InventoryPanelTutorialPresenter::Initialize()
{
    _panel.PanelShown.Add(this, &InventoryPanelTutorialPresenter::OnPanelShown);
}

void InventoryPanelTutorialPresenter::OnPanelShown()
{
    auto booster = _configuration.TryGetUnlockGridItemType(_record.LevelId);
    if (!booster || _inventory.GetAmount(*booster) <= 0)
        return;
    auto wasShownKey = fmt::format("{}.{}.{}", "InventoryPanelTutorial", EnumName(*booster), "WasShown");
    if (_preferences.GetBoolean(wasShownKey, false))
        return;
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
    Disposable showing([this] { _isShowing = false; });
    Ref<InventoryPanelTutorialView> hint = Template<InventoryPanelTutorialView>("InventoryPanelTutorial").Create();
    Disposable ending(WhileAlive(hint.Get(), [hint] { hint->Object().Destroy(); }));
    item->ShowRibbon();
    hint->PointAt(item->Object());
    Forget(hint->ShowAsync());
    // Any booster will do. One that can't be brought into the shooter ends it too.
    co_await WhenAny(WaitForEvent(_activator.Activated, _lifetimeToken),
                     WaitForEvent(_activator.Deactivated, _lifetimeToken));
    co_await hint->HideAsync();
    if (item)
        item->HideRibbon(_inventory.GetAmount(booster));
}
}
