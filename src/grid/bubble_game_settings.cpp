/*
 * Ties the names of the authored fields to the members that hold them, and looks up the settings
 * of one type.
 */
#include "grid/bubble_game_settings.h"

#include <algorithm>

namespace velmora
{
void BubbleSettings::Describe(Fields<BubbleSettings>& fields)
{
    fields("type", &BubbleSettings::Type)("baseColor", &BubbleSettings::BaseColor);
    fields("lowestMatch", &BubbleSettings::LowestMatch)("sprite", &BubbleSettings::Sprite);
    fields("template", &BubbleSettings::Template);
    fields("overrideEffectTemplate", &BubbleSettings::OverrideEffectTemplate);
}

void BubbleGameSettings::Describe(Fields<BubbleGameSettings>& fields)
{
    fields("bubbles", &BubbleGameSettings::_bubbles);
    fields("shotColliderScale", &BubbleGameSettings::_shotColliderScale);
    fields("aimingCorrectionDelta", &BubbleGameSettings::_aimingCorrectionDelta);
    fields("shootingSpeedMultiplier", &BubbleGameSettings::_shootingSpeedMultiplier);
}

// The first entry wins if several have the type. The pointer leads into _bubbles, so it is good
// only while that vector lives and keeps its elements in place.
const BubbleSettings* BubbleGameSettings::GetBubbleSettingsByType(GridItemType type) const
{
    auto at = std::ranges::find(_bubbles, type, &BubbleSettings::Type);
    return at != _bubbles.end() ? &*at : nullptr;
}
}
