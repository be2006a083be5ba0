#pragma once

#include "engine/tasks/task.h"
#include "engine/widgets/toggle.h"
#include "ui/lobby/hidable_panel.h"
#include "ui/parts/inventory_panel_item_tooltip_view.h"

#include <optional>
#include <vector>

namespace velmora
{
// The lobby's screens by their place, from left to right. Each has its tab.
struct LobbyScreenIds
{
    static constexpr int Tournaments = 0;
    static constexpr int Room = 1;
    static constexpr int Areas = 2;
};

// Three screens side by side on one strip, and the tabs at the lower edge that move it.
class LobbyScreensView : public HidablePanel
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
    // Puts something there, where it lies already on a screen of its own.
    void SetContainer(int index, SceneObject& view);
    void SetContainersPositions(float width);
    // At once with a duration of 0. A change that another one interrupts ends as cancelled.
    Task<> ChangeContainerAsync(int index, float duration);

protected:
    void AddListeners() override;
    void RemoveListeners() override;

private:
    std::vector<Ref<SceneObject>> _containers;
    std::vector<Ref<Toggle>> _toggles;
    Ref<InventoryPanelItemTooltipView> _tooltip;
    std::optional<CancellationSource> _transition;
    int _currentIndex = -1;
};
}
