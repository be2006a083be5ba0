#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "grid/grid_item_type.h"

#include <optional>
#include <vector>

namespace velmora
{
// So many boosters of one kind.
struct InventoryItemPayload
{
    velmora::GridItemType GridItemType{};
    int Amount = 0;
};

// The boosters that the player owns for use within levels.
class IUserInventoryModel
{
public:
    virtual ~IUserInventoryModel() = default;

    Event<GridItemType, int> ItemUpdated; // how many there are now

    // In the order in which the player got to know them.
    virtual const std::vector<InventoryItemPayload>& Items() const = 0;
    virtual int GetAmount(GridItemType gridItemType) const = 0;
    // Takes some with a negative amount.
    virtual void AddItem(GridItemType gridItemType, int amount) = 0;
};

class UserInventoryModel : public IUserInventoryModel, public IInitializable
{
public:
    explicit UserInventoryModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    void Initialize() override;
    const std::vector<InventoryItemPayload>& Items() const override;
    int GetAmount(GridItemType gridItemType) const override;
    void AddItem(GridItemType gridItemType, int amount) override;

private:
    void OnPreferencesDeleted() { _items.reset(); }
    InventoryItemPayload& Find(GridItemType gridItemType);

    IPlayerPrefsRepository& _preferences;
    mutable std::optional<std::vector<InventoryItemPayload>> _items; // read when first asked for
};
}
