#pragma once

#include "engine/scene/component_type.h"
#include "engine/widgets/button.h"
#include "grid/grid_item_type.h"

namespace velmora
{
// Stands at the foot of a level while a booster waits in the shooter: what it does, and a way to take it back.
class InventoryPanelItemActivationView : public Component
{
public:
    static void Describe(Fields<InventoryPanelItemActivationView>& fields);

    Button& DeactivateItemButton() const { return *_deactivateItemButton; }
    void Activate(GridItemType type);
    void Deactivate() { Object().SetActive(false); }
    // In the world. It lies on a canvas, which stays over all of the view.
    void MoveY(float delta);

private:
    // The words about one booster.
    struct InventoryTutorialItem
    {
        velmora::GridItemType GridItemType{};
        Ref<engine::SceneObject> SceneObject;
        static void Describe(Fields<InventoryTutorialItem>& fields);
    };
    Ref<Button> _deactivateItemButton;
    std::vector<InventoryTutorialItem> _tutorialItems;
};
}
