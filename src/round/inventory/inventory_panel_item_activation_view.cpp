/*
 * Shows the words for the booster that waits in the shooter, together with the button that takes
 * it back. The object is switched on and off as a whole, and within it the text is picked by
 * booster type.
 */
#include "round/inventory/inventory_panel_item_activation_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<InventoryPanelItemActivationView> InventoryPanelItemActivationViewRegistered;
}

void InventoryPanelItemActivationView::Describe(Fields<InventoryPanelItemActivationView>& fields)
{
    fields("deactivateItemButton", &InventoryPanelItemActivationView::_deactivateItemButton);
    fields("tutorialItems", &InventoryPanelItemActivationView::_tutorialItems);
}

void InventoryPanelItemActivationView::InventoryTutorialItem::Describe(Fields<InventoryTutorialItem>& fields)
{
    fields("gridItemType", &InventoryTutorialItem::GridItemType);
    fields("sceneObject", &InventoryTutorialItem::SceneObject);
}

void InventoryPanelItemActivationView::Activate(GridItemType type)
{
    // Each entry is set either way, so the words of the previous booster go off. A type without an
    // entry leaves just the button.
    for (auto& item : _tutorialItems)
        item.SceneObject->SetActive(item.GridItemType == type);
    Object().SetActive(true);
}

void InventoryPanelItemActivationView::MoveY(float delta)
{
    // The shift is relative and adds up: two calls with 0.5 move the parts by 1, and -1 brings
    // them back.
    for (auto* part : Object().Children())
        part->SetPosition(part->Position() + Vec2{0, delta});
}
}
