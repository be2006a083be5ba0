#pragma once

#include "engine/tasks/task.h"
#include "engine/widgets/pointer_handlers.h"
#include "engine/widgets/pointer_target.h"
#include "engine/widgets/toggle.h"
#include "ui/lobby/hidable_panel.h"
#include "ui/lobby/i_lobby_screens.h"
#include "ui/parts/inventory_panel_item_tooltip_view.h"

#include <optional>
#include <vector>

namespace velmora
{
// Three screens side by side on one strip. The tabs at the lower edge move it, and so does a finger that pulls it.
class LobbyScreensView : public HidablePanel, public IPointerTarget, public IDragHandler
{
public:
    static void Describe(Fields<LobbyScreensView>& fields);

    Event<int> ContainerChanging;
    Event<int> ContainerChanged;
    Event<int> ButtonClicked; // a tab was switched on

    // -1 before the first change; the new one from the beginning of a change.
    int CurrentIndex() const { return _currentIndex; }
    const std::vector<Ref<Toggle>>& Toggles() const { return _toggles; }
    InventoryPanelItemTooltipView& Tooltip() const { return *_tooltip; }
    SceneObject& Container(int index) const { return *_containers.at(index); }
    void SetContainersPositions(float width);
    // At once with a duration of 0. A change that another one interrupts ends as cancelled.
    Task<> ChangeContainerAsync(int index, float duration);

    bool Covers(Vec2 world) const override { return IsInRect(Object(), world); }
    bool TakesDrag(Vec2 way) const override;
    void OnDragStarted(const PointerEvent&) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent&) override;

protected:
    void AddListeners() override;
    void RemoveListeners() override;
    void Update() override;

private:
    SceneObject& Strip() const { return *_containers.front()->Parent(); }
    Task<> SlideAsync(float duration);
    void StopStrip();
    // Nothing lies over it, and nothing plays that mustn't be disturbed.
    bool IsFree() const;

    std::vector<Ref<SceneObject>> _containers;
    std::vector<Ref<Toggle>> _toggles;
    Ref<InventoryPanelItemTooltipView> _tooltip;
    std::optional<CancellationSource> _transition;
    int _currentIndex = -1;
    bool _isChanging = false; // its end is still to be told
    bool _isPulled = false;
    float _pulled = 0; // how far the finger has gone, to the right
    float _width = 0;  // of one screen
};
}
