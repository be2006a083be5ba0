#pragma once

#include "engine/container/lifecycle.h"
#include "engine/scene/template.h"
#include "grid/bubble_level.h"
#include "round/bottom_panel/bottom_panel_view.h"

namespace velmora
{
// Shows the strip at the foot of the level from the moment when the player may play. Others put something on it, hide
// it for a while, or lift it over an ad.
class BottomPanelController : public IInitializable
{
public:
    explicit BottomPanelController(BubbleLevel& level)
        : _level(level)
    {
    }

    void Initialize() override;

    SceneObject& GetInventoryPanelPlaceholder() const { return _view->InventoryPanelPlaceholder(); }
    SceneObject& GetGameSettingPanelPlaceholder() const { return _view->GameSettingPanelPlaceholder(); }
    Vec2 GetBottomAnchorPosition() const { return _view->BottomAnchor().Position(); }
    void MoveViewY(float delta) { _view->MoveY(delta); }

    void SetPanelEnabled(bool isEnabled) { isEnabled ? Show() : Hide(); }
    void Show() { _view->Show(); }
    void Hide() { _view->Hide(); }
    Task<> HideAsync() { return _view->HideAsync(); }

private:
    BubbleLevel& _level;
    Ref<BottomPanelView> _view;
};
}
