/*
 * Registers the component during static initialisation and names the scene references it is filled
 * with. The header's accessors dereference most of them unchecked; playField, visualBounds and
 * chargeableBooster are handed out as Ref.
 */
#include "grid/bubble_level.h"

namespace velmora
{
namespace
{
const RegisterComponent<BubbleLevel> BubbleLevelRegistered;
}

void BubbleLevel::Describe(Fields<BubbleLevel>& fields)
{
    fields("bubbleContainer", &BubbleLevel::_bubbleContainer);
    fields("bubbleRoot", &BubbleLevel::_bubbleRoot);
    fields("playField", &BubbleLevel::_playField);
    fields("leftWall", &BubbleLevel::_leftWall);
    fields("rightWall", &BubbleLevel::_rightWall);
    fields("bubblesFallLine", &BubbleLevel::_bubblesFallLine);
    fields("waterPlaceholder", &BubbleLevel::_waterPlaceholder);
    fields("visualBounds", &BubbleLevel::_visualBounds);
    fields("chargeableBooster", &BubbleLevel::_chargeableBooster);
}
}
