/*
 * Draws its shape for the painter as a mask instead of a picture, centered on the object: the
 * sprite at its own size, or else the unit square.
 */
#include "engine/visuals/sprite_mask.h"

#include "engine/drawing/painter.h"

namespace engine
{
namespace
{
const RegisterComponent<SpriteMask> SpriteMaskRegistered;
}

void SpriteMask::Describe(Fields<SpriteMask>& fields)
{
    fields("sprite", &SpriteMask::_sprite);
}

void SpriteMask::Draw(Painter& painter)
{
    if (!_sprite)
        return painter.DrawRectangle(Object().World(), Rect::Around({}, {1, 1}), {.masking = Masking::Shape});
    painter.DrawSprite(_sprite, Object().World(), Rect::Around({}, _sprite.Size()), {.masking = Masking::Shape});
}
}
