#pragma once

#include "shooting/queue/actual_colors_analyzer.h"
#include "shooting/queue/grid_item_generator.h"

#include <vector>

namespace velmora
{
// One of the colours that are on the grid. The longer one hasn't come, the more likely it comes.
class ActualColorsGridItemGenerator : public IGridItemGenerator
{
public:
    explicit ActualColorsGridItemGenerator(const IActualColorsAnalyzer& colors);
    std::optional<GridItem> Generate() override;

private:
    struct QueueItemModel
    {
        GridItemType Type;
        int LastQueueIndex = 0; // how many had been generated when it came last
    };

    const IActualColorsAnalyzer& _colors;
    std::vector<QueueItemModel> _history;
    int _totalGenerated = 0;
};
}
