#pragma once

#include "grid/views/bubble_views_repository.h"
#include "level/search/breadth_search.h"

namespace velmora
{
// Finds the character's way up.
class LeadUpNavigator
{
public:
    LeadUpNavigator(const BubbleViewsRepository& views, const IBubbleLevelVo& level)
        : _views(views)
        , _search(level)
    {
    }

    int MaxRow() const { return _views.GetMaxGridY(); }
    // To the highest row that can be reached, without the start. Empty when no way leads up.
    std::vector<Vec2Int> FindPath(Vec2Int startPosition, const GameFieldGrid& gameFieldGrid);
    bool IsReachableFrom(Vec2Int startPosition, const GameFieldGrid& gameFieldGrid, Vec2Int endPosition);

private:
    const BubbleViewsRepository& _views;
    BreadthSearch _search;
};
}
