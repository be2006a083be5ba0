#pragma once

#include "round/inventory/inventory_panel_item_activator.h"

#include <set>

namespace velmora
{
// Why a bubble came into the shooter.
enum class GridItemCreationType : std::int32_t
{
    Regular = 0,
    Ease = 1, // to help the player
    Inventory = 2
};

class IGridItemGeneratorAnalyticsModel
{
public:
    virtual ~IGridItemGeneratorAnalyticsModel() = default;
    virtual GridItemCreationType GetCreationRootCause(GridItemId id) const = 0;
};

// Remembers the boosters that the player has taken out of the inventory. Not every level lets them.
class GridItemGeneratorAnalyticsModel : public IGridItemGeneratorAnalyticsModel, public IInitializable
{
public:
    explicit GridItemGeneratorAnalyticsModel(InventoryPanelItemActivator* activator)
        : _activator(activator)
    {
    }
    void Initialize() override
    {
        if (_activator)
            _activator->Activated.Add(this, &GridItemGeneratorAnalyticsModel::OnInventoryItemActivate);
    }
    GridItemCreationType GetCreationRootCause(GridItemId id) const override
    {
        return _fromInventory.contains(id) ? GridItemCreationType::Inventory : GridItemCreationType::Regular;
    }

private:
    void OnInventoryItemActivate(GridItemId id) { _fromInventory.insert(id); }

    InventoryPanelItemActivator* _activator;
    std::set<GridItemId> _fromInventory;
};
}
