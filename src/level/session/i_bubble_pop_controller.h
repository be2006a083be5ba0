#pragma once

#include "engine/events/event.h"
#include "game.h"

namespace velmora
{
class IBubbleView;

// Tells the level of every bubble that pops or falls.
class IBubblePopController
{
public:
    virtual ~IBubblePopController() = default;
    Event<IBubbleView&> BubblePopping;
    Event<IBubbleView&, bool> BubblePopped; // it has left the grid; true: forced off it, as when it falls
};
}
