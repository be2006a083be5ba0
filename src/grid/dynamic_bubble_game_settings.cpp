#include "grid/dynamic_bubble_game_settings.h"

namespace velmora
{
namespace
{
float BubbleSizeIn(const IBubbleLevelVo& level, const LevelResizeConfig& sizes)
{
    float size = sizes.GetConfigForWidth(level.Width()).BubbleSize;
    if (!level.AllRowsHasSameWidth())
        return size;
    // The grid is half a cell wider then, and has to fit all the same.
    float width = size * static_cast<float>(level.Width());
    return width / (width + size * 0.5f);
}
}

DynamicBubbleGameSettings::DynamicBubbleGameSettings(const IBubbleLevelVo* level, const LevelResizeConfig& sizes)
    : _bubbleSize(level ? BubbleSizeIn(*level, sizes) : 1)
{
}
}
