#pragma once

#include "engine/drawing/font.h"
#include "engine/widgets/label.h"
#include "game.h"

namespace velmora
{
// The middle of one of the label's letters, in the world: a tooltip can point at it.
inline Vec2 CalcLinkCenterPosition(const Label& text, int charIndex)
{
    auto& letter = text.Layout().Letters().at(charIndex);
    float above = (Font::Ascent - Font::Descent) / 2 * letter.size;
    return text.Object().ToWorld(letter.pen + Vec2{letter.width / 2, above});
}
}
