#pragma once

#include "actions/bubbles_actions_analyze_context.h"
#include "engine/container/container.h"

#include <cstdint>
#include <vector>

namespace velmora
{
// What the player will see and can reach once everything found so far has happened: the question that rules ask
// before they choose a target. T says what is found: items, colours or cells.
template <class T>
class IGridItemsFinder
{
public:
    virtual ~IGridItemsFinder() = default;
    // `field` is the context's field or a view of it.
    virtual std::vector<T> SelectAll(const BubblesActionsAnalyzeContext& context,
                                     const BubblesGameFieldRepository& field) = 0;
};

// Which finder is meant where several find the same kind of thing. A rule asks the container for one of them:
//     Finder<Vec2Int, Finders::PlacesToSnap> places
enum class Finders : std::int32_t
{
    VisibleBubbles = 0, // GridItemId
    VisibleColors = 1,  // GridItemType
    PlacesToSnap = 2,   // Vec2Int
    VisiblePlaces = 3   // Vec2Int
};

template <class T, Finders Which>
using Finder = WithId<IGridItemsFinder<T>&, Which>;
}
