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
    auto width = static_cast<float>(level.Width());
    return size * width / (width + 0.5f);
}
}

DynamicBubbleGameSettings::DynamicBubbleGameSettings(const IBubbleLevelVo* level, const LevelResizeConfig& sizes)
    : _bubbleSize(level ? BubbleSizeIn(*level, sizes) : 1)
{
}
}
