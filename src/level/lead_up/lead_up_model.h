#pragma once

#include "engine/base/math.h"
#include "engine/events/event.h"
#include "game.h"

#include <limits>

namespace velmora
{
// Where the character is that wants to get to the top.
class LeadUpModel
{
public:
    Event<Vec2Int> LeadUpGridPositionChanged;

    Vec2Int LeadUpTargetGridPosition; // the end of its present move

    Vec2Int LeadUpGridPosition() const { return _position; }
    void SetLeadUpGridPosition(Vec2Int position)
    {
        _position = position;
        LeadUpGridPositionChanged(position);
    }

private:
    Vec2Int _position{std::numeric_limits<int>::max(), std::numeric_limits<int>::max()};
};
}
