#include "shooting/queue/inactive_grid_item_type_queue_cleaner.h"

#include "grid/grid_item_types.h"

namespace velmora
{
bool InactiveGridItemTypeQueueCleaner::Clean()
{
    int size = _queue.Size();
    auto colors = _colors.Analyze();
    for (int i = size - 1; i >= 0; i--)
        if (auto item = _queue.ElementAt(i);
            item && GridItemTypes::Colors.Contains(item->Type) && !colors.Contains(item->Type))
            _queue.Remove(i);
    bool removed = _queue.Size() < size;
    while (_queue.Size() < size)
        _queue.Enqueue(_generator.Generate());
    return removed;
}
}
