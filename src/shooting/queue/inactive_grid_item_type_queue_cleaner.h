#pragma once

#include "shooting/queue/actual_colors_analyzer.h"
#include "shooting/queue/grid_item_generator.h"
#include "shooting/queue/grid_item_type_queue.h"

namespace velmora
{
// Takes colours that are gone from the grid out of the shooter's queue, and fills it up again.
class InactiveGridItemTypeQueueCleaner
{
public:
    InactiveGridItemTypeQueueCleaner(GridItemTypeQueue& queue, const IActualColorsAnalyzer& colors,
                                     IGridItemGenerator& generator)
        : _queue(queue)
        , _colors(colors)
        , _generator(generator)
    {
    }

    // Whether there was something to take out.
    bool Clean();

private:
    GridItemTypeQueue& _queue;
    const IActualColorsAnalyzer& _colors;
    IGridItemGenerator& _generator;
};
}
