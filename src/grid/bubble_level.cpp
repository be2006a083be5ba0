#include "grid/bubble_level.h"

namespace velmora
{
namespace
{
const RegisterComponent<BubbleLevel> BubbleLevelRegistered;
}

void BubbleLevel::Describe(Fields<BubbleLevel>& fields)
{
    fields("bubbleContainer", &BubbleLevel::_bubbleContainer)("bubbleRoot", &BubbleLevel::_bubbleRoot)(
        "leftWall", &BubbleLevel::_leftWall)("rightWall", &BubbleLevel::_rightWall)("bubblesFallLine",
                                                                                    &BubbleLevel::_bubblesFallLine)(
        "visualBounds", &BubbleLevel::_visualBounds)("chargeableBooster", &BubbleLevel::_chargeableBooster);
}
}
