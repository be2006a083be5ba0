#include "shooting/queue/actual_colors_grid_item_generator.h"

#include "foundation/collections/list_extensions.h"
#include "grid/bubbles_utils.h"
#include "grid/grid_item_types.h"

namespace velmora
{
ActualColorsGridItemGenerator::ActualColorsGridItemGenerator(const IActualColorsAnalyzer& colors)
    : _colors(colors)
{
    auto& all = GridItemTypes::Colors;
    for (auto color : ListExtensions::Shuffle(std::vector(all.begin(), all.end())))
        _history.push_back({color});
}

std::optional<GridItem> ActualColorsGridItemGenerator::Generate()
{
    auto colors = _colors.Analyze();
    std::vector<QueueItemModel*> candidates;
    float total = 0;
    for (auto& item : _history)
        if (BubblesUtils::IsMatchingOtherTypes(colors, item.Type))
        {
            candidates.push_back(&item);
            total += static_cast<float>(_totalGenerated - item.LastQueueIndex);
        }
    if (candidates.empty())
        return {};

    float r = static_cast<float>(RandomNumberGeneratorProvider::Instance->NextDouble()) * total;
    auto chosen = candidates.begin();
    for (; chosen + 1 != candidates.end(); ++chosen)
    {
        auto weight = static_cast<float>(_totalGenerated - (*chosen)->LastQueueIndex);
        if (r <= weight)
            break;
        r -= weight;
    }
    (*chosen)->LastQueueIndex = _totalGenerated++;
    return NewGridItem((*chosen)->Type);
}
}
