#pragma once

#include "grid/views/bubble_views_repository.h"
#include "level/difficulty/option_selector.h"
#include "shooting/queue/grid_item_generator.h"
#include "shooting/queue/grid_item_type_queue.h"

namespace velmora
{
// A lucky player gets the colours that are frequent on the grid and don't wait in the shooter yet, an unlucky one the
// others.
class LuckinessGridItemGenerator : public IGridItemGenerator
{
public:
    LuckinessGridItemGenerator(IOptionSelector& selector, const LuckinessModel& luckiness,
                               const BubbleViewsRepository& views, const GridItemTypeQueue& queue)
        : _selector(selector)
        , _luckiness(luckiness)
        , _views(views)
        , _queue(queue)
    {
    }

    std::optional<GridItem> Generate() override;

private:
    float Goodness(GridItemType color, int count, int min, int max) const;

    IOptionSelector& _selector;
    const LuckinessModel& _luckiness;
    const BubbleViewsRepository& _views;
    const GridItemTypeQueue& _queue;
};
}
