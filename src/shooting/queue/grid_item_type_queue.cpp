#include "shooting/queue/grid_item_type_queue.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace velmora
{
void GridItemTypeQueue::Insert(int index, Slot gridItem)
{
    if (index < 0 || index > Size())
        throw std::out_of_range("The shooter's queue has no place " + std::to_string(index));
    _slots.insert(_slots.begin() + index, gridItem);
}

void GridItemTypeQueue::Remove(int index)
{
    if (index < 0 || index >= Size())
        throw std::out_of_range("The shooter's queue has no slot " + std::to_string(index));
    _slots.erase(_slots.begin() + index);
}

GridItemTypeQueue::Slot GridItemTypeQueue::Dequeue()
{
    auto first = First();
    if (!_slots.empty())
        _slots.erase(_slots.begin());
    return first;
}

GridItemTypeQueue::Slot GridItemTypeQueue::Take()
{
    return _slots.empty() ? Slot() : std::exchange(_slots.front(), Slot());
}

void GridItemTypeQueue::Swap(int count)
{
    std::rotate(_slots.begin(), _slots.begin() + 1, _slots.begin() + count);
}
}
