#pragma once

#include "economy/goods/goods_type.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "ui/parts/inventory_panel_item_tooltip_view.h"

#include <vector>

namespace velmora
{
// One booster that a level can be begun with: how many the player has, a plus when that is none, a tick when it is
// chosen, or a lock while the player's level is too low.
class PreLevelBoostersPanelItemView : public Component
{
public:
    static void Describe(Fields<PreLevelBoostersPanelItemView>& fields);

    Event<PreLevelBoostersPanelItemView&> Clicked; // also when it is locked

    PreLevelBooster BoosterType() const { return _boosterType; }
    Image& BoosterIcon() const { return *_boosterIcon; }
    bool IsLocked() const { return _lockedButton->Object().IsActiveSelf(); }

    void ShowLockedItem();
    void ShowAvailableItem(int amount);
    void ShowSelected();
    void UpdateAmount(int amount);

protected:
    void Awake() override;

private:
    void OnClicked() { Clicked(*this); }

    PreLevelBooster _boosterType{};
    Ref<Button> _selectButton;
    Ref<Image> _selectImage;
    Ref<Image> _boosterIcon;
    Ref<Button> _lockedButton;
    Ref<SceneObject> _bottomRightPanel;
    Ref<SceneObject> _amountTransform;
    Ref<Label> _amountText;
    Ref<SceneObject> _buyPlusSign;
    Ref<SceneObject> _chosenTick;
    Sprite _selectedSprite;
    Sprite _unselectedSprite;
};

// The row of them in a window.
class PreLevelBoostersBottomPanelView : public Component
{
public:
    static void Describe(Fields<PreLevelBoostersBottomPanelView>& fields);

    const std::vector<Ref<PreLevelBoostersPanelItemView>>& Items() const { return _items; }
    Button& InfoButton() const { return *_infoButton; }
    // Null when the row hasn't got it.
    PreLevelBoostersPanelItemView* GetBoosterItem(PreLevelBooster boosterType) const;
    // Words at an item, in place of those at another.
    void ShowTooltip(const PreLevelBoostersPanelItemView& item, std::string message);

private:
    std::vector<Ref<PreLevelBoostersPanelItemView>> _items;
    Ref<Button> _infoButton;
    Ref<InventoryPanelItemTooltipView> _lockedUntilLevelTooltip;
};
}
