#include "shooting/queue/luckiness_grid_item_generator.h"

#include "grid/grid_item_types.h"

namespace velmora
{
std::optional<GridItem> LuckinessGridItemGenerator::Generate()
{
    if (_luckiness.GetLuckinessMultiplier(LuckinessFeatureType::ShooterBubbles) == 0)
        return {};

    OrderedMap<GridItemType, int> counts;
    for (auto* view : _views.GetVisibleGridItems())
        for (auto color : GridItemTypes::GetColors(view->Type()))
            counts[color]++;
    if (counts.empty())
        return {};
    if (counts.size() == 1)
        return NewGridItem(counts.begin()->first);

    auto [least, most] = std::ranges::minmax_element(counts, {}, [](auto& entry) { return entry.second; });
    std::vector<float> goodness;
    for (auto& [color, count] : counts)
        goodness.push_back(Goodness(color, count, least->second, most->second));
    int chosen = _selector.ChooseOption(goodness, LuckinessFeatureType::ShooterBubbles);
    return NewGridItem(std::next(counts.begin(), chosen)->first);
}

float LuckinessGridItemGenerator::Goodness(GridItemType color, int count, int min, int max) const
{
    if (_queue.Any([&](auto& slot) { return slot && slot->Type == color; }))
        return -0.85f;
    if (min == max)
        return 0;
    if (count == min)
        return -0.7f;
    return count == max ? 0.85f : 0.7f;
}
}
