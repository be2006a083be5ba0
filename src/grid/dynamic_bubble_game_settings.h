#pragma once

#include "game.h"
#include "grid/i_bubble_level_vo.h"
#include "grid/level_resize_config.h"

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

class DynamicBubbleGameSettings : public IDynamicBubbleGameSettings
{
public:
    DynamicBubbleGameSettings(const IBubbleLevelVo* level, const LevelResizeConfig& sizes);

    float BubbleSize() const override { return _bubbleSize; }
    int VisibleAmountOfRows() const override { return _visibleAmountOfRows; }
    void SetVisibleAmountOfRows(int rows) override { _visibleAmountOfRows = rows; }
    float BubbleRowHeight() const override { return _bubbleSize * 0.866f; }
    float BubbleRadius() const override { return _bubbleSize * 0.5f; }
    float AdjusterTriggerShortestDistanceBubbleRadius() const override { return BubbleRadius() * 1.1f; }

private:
    float _bubbleSize;
    int _visibleAmountOfRows = 10;
};
}
