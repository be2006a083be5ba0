#pragma once

#include "grid/grid_item_type_set.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
class IActualColorsAnalyzer
{
public:
    virtual ~IActualColorsAnalyzer() = default;
    // The plain colours that the player can still hit.
    virtual GridItemTypeSet Analyze() const = 0;
};

class ActualColorsAnalyzer : public IActualColorsAnalyzer
{
public:
    explicit ActualColorsAnalyzer(const BubbleViewsRepository& views)
        : _views(views)
    {
    }
    GridItemTypeSet Analyze() const override;

private:
    const BubbleViewsRepository& _views;
};
}
