#pragma once

#include "engine/events/event.h"
#include "engine/scene/template.h"
#include "grid/views/i_bubble_view.h"

#include <vector>

namespace velmora
{
// After the win the rest of the grid goes up in a pop of its own; it counts for nothing any more.
class LevelSuccessBubblePopper
{
public:
    Event<IBubbleView&> Popped;
    void PopEverything(const std::vector<IBubbleView*>& views);

private:
    Template<> _popEffect{"LevelSuccessPop"};
};
}
