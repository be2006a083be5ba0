#pragma once

#include "grid/grid_item.h"

#include <optional>
#include <vector>

namespace velmora
{
// The bubbles that wait in the shooter, the next one to be fired at the front. A slot can be empty: the front one is
// while its bubble flies.
class GridItemTypeQueue
{
public:
    using Slot = std::optional<GridItem>;

    const std::vector<Slot>& Items() const { return _slots; }
    int Size() const { return static_cast<int>(_slots.size()); }
    // Nothing beyond the ends.
    Slot ElementAt(int index) const { return index >= 0 && index < Size() ? _slots[index] : Slot(); }
    Slot First() const { return ElementAt(0); }
    Slot Last() const { return ElementAt(Size() - 1); }
    template <class Predicate>
    bool Any(Predicate predicate) const
    {
        return std::ranges::any_of(_slots, predicate);
    }

    void Insert(int index, Slot gridItem);
    void Remove(int index);
    void Enqueue(Slot gridItem) { _slots.push_back(gridItem); }
    // Removes the front slot.
    Slot Dequeue();
    // Leaves the front slot empty.
    Slot Take();
    // The front item goes back to place `count`, and the others move up.
    void Swap(int count);

private:
    std::vector<Slot> _slots;
};
}
