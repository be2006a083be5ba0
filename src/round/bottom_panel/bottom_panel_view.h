#pragma once

#include "animation/effect.h"

namespace velmora
{
// The strip at the foot of a level. Others put their buttons on it: the player's boosters, the settings.
class BottomPanelView : public Component
{
public:
    static void Describe(Fields<BottomPanelView>& fields);

    SceneObject& InventoryPanelPlaceholder() const { return *_inventoryPanelPlaceholder; }
    SceneObject& GameSettingPanelPlaceholder() const { return *_gameSettingPanelPlaceholder; }
    SceneObject& BottomAnchor() const { return *_bottomAnchor; }

    void Show() { Object().SetActive(true); }
    void Hide() { Object().SetActive(false); }
    Task<> HideAsync() { return _hideEffect->PlayAsync({}); }
    // In the world.
    void MoveY(float delta) { _panel->SetPosition(_panel->Position() + Vec2{0, delta}); }

private:
    Ref<SceneObject> _inventoryPanelPlaceholder;
    Ref<SceneObject> _gameSettingPanelPlaceholder;
    Ref<SceneObject> _bottomAnchor;
    Ref<SceneObject> _panel; // holds them all
    Ref<Effect> _hideEffect;
};
}
