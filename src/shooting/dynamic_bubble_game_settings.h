#pragma once

#include "game.h"

namespace velmora
{
// The sizes that follow from a level's width and the screen: how large a bubble is, how far apart the rows lie,
// how many of them are to be seen.
class IDynamicBubbleGameSettings
{
public:
    virtual ~IDynamicBubbleGameSettings() = default;
    virtual float BubbleSize() const = 0;
    virtual int VisibleAmountOfRows() const = 0;
    virtual void SetVisibleAmountOfRows(int rows) = 0;
    virtual float BubbleRowHeight() const = 0;
    virtual float BubbleRadius() const = 0;
    // How near a shot must come to touch a bubble.
    virtual float AdjusterTriggerShortestDistanceBubbleRadius() const = 0;
};
}
