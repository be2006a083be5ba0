#pragma once

#include "engine/scene/component_type.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "ui/parts/inventory_panel_item_tooltip_view.h"

namespace velmora
{
// One booster in a level's panel: how many there are, a plus or an ad's sign when there are none, or a lock while it
// can't be used yet.
class InventoryPanelItemView : public Component
{
public:
    static void Describe(Fields<InventoryPanelItemView>& fields);

    Event<InventoryPanelItemView&> ButtonClicked;

    void ShowAvailableItem(const Sprite& sprite, int amount, bool isPaidByAd);
    void UpdateAmount(int amount, bool isPaidByAd);
    void MakeUnavailable();
    // "Use me", in place of the amount.
    void ShowRibbon();
    void HideRibbon(int amount);
    // Words beside the button.
    Task<> ShowTooltipAsync(std::string message) { return _tooltip->ShowAsync(std::move(message)); }
    Task<> HideTooltipAsync() { return _tooltip->HideAsync(); }

    SceneObject& BoosterImage() const { return _boosterImage->Object(); }

protected:
    void Awake() override;

private:
    void OnClicked() { ButtonClicked(*this); }

    Ref<Image> _boosterImage;
    Ref<Button> _button;
    Ref<SceneObject> _addSign;
    Ref<SceneObject> _adSign;
    Ref<SceneObject> _lockSign;
    Ref<SceneObject> _amount;
    Ref<Label> _amountText;
    Ref<Button> _ribbonButton;
    Ref<InventoryPanelItemTooltipView> _tooltip;
};

// The player's boosters at the foot of a level.
class InventoryPanelView : public Component
{
public:
    static void Describe(Fields<InventoryPanelView>& fields);

    Event<int> InventoryItemClicked; // which button, from the left

    // Null when there is no such button.
    InventoryPanelItemView* GetItemView(std::size_t index) const;
    // One at a time.
    void ShowTooltip(int index, std::string message);

protected:
    void Awake() override;

private:
    void OnButtonClicked(InventoryPanelItemView& view);

    std::vector<Ref<InventoryPanelItemView>> _items;
};
}
