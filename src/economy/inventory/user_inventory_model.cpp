/*
 * Keeps the player's boosters in the preferences, with a copy in memory. One text lists the codes
 * of the known types, and the amount of each has a key of its own. The first read fills the copy,
 * and later changes go to both. When the preferences are deleted the copy is dropped, so that the
 * next read builds it anew.
 */
#include "economy/inventory/user_inventory_model.h"

#include "engine/base/enum_names.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"
#include "foundation/values/balance.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr auto ItemTypesKey = "Inventory.ItemTypes";

std::string AmountKey(GridItemType gridItemType)
{
    return "Inventory.ItemType." + std::string(EnumName(gridItemType));
}
}

void UserInventoryModel::Initialize()
{
    // Other counts may be there afterwards.
    _preferences.PreferencesDeleted.Add(this, &UserInventoryModel::OnPreferencesDeleted);
}

const std::vector<InventoryItemPayload>& UserInventoryModel::Items() const
{
    // A player without boosters has an empty list, not a missing one, so the preferences aren't
    // read again for it.
    if (_items)
        return *_items;
    _items.emplace();
    auto codes = _preferences.GetString(ItemTypesKey, "");
    // Text that isn't a number, codes without a name and repeats are skipped: "3,x,3" gives one
    // item at most.
    for (auto& text : Split(codes, ','))
        if (auto code = ParseNumber<int>(text); code && IsNamed(static_cast<GridItemType>(*code)))
        {
            auto type = static_cast<GridItemType>(*code);
            if (std::ranges::find(*_items, type, &InventoryItemPayload::GridItemType) == _items->end())
                _items->push_back({type, _preferences.GetInt(AmountKey(type))});
        }
    return *_items;
}

int UserInventoryModel::GetAmount(GridItemType gridItemType) const
{
    auto& items = Items();
    auto item = std::ranges::find(items, gridItemType, &InventoryItemPayload::GridItemType);
    return item == items.end() ? 0 : item->Amount;
}

void UserInventoryModel::AddItem(GridItemType gridItemType, int amount)
{
    auto& item = Find(gridItemType);
    // The sum is made in 64 bits, so it can't overflow before AsBalance gets it.
    item.Amount = AsBalance(std::int64_t{item.Amount} + amount);
    // Taken out of the item, because a listener may add a type or delete the preferences, and then
    // the reference is no longer valid.
    int total = item.Amount;
    _preferences.SetInt(AmountKey(gridItemType), total);
    Tell("The player's boosters change", ItemUpdated, gridItemType, total);
}

InventoryItemPayload& UserInventoryModel::Find(GridItemType gridItemType)
{
    // Fills _items if it is empty, since the lines below dereference it.
    Items();
    auto item = std::ranges::find(*_items, gridItemType, &InventoryItemPayload::GridItemType);
    if (item != _items->end())
        return *item;
    // A new type goes to the end, and the list of codes is saved at once. Its amount is saved by
    // AddItem.
    _items->push_back({gridItemType, 0});
    std::string codes;
    for (auto& [type, amount] : *_items)
        codes += (codes.empty() ? "" : ",") + std::to_string(static_cast<int>(type));
    _preferences.SetString(ItemTypesKey, codes);
    return _items->back();
}
}
