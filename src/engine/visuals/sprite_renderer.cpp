/*
 * Draws a sprite centered on its object and picks one of three ways: filled in part, sliced along
 * its borders, or plain.
 */
#include "engine/visuals/sprite_renderer.h"

namespace engine
{
namespace
{
const RegisterComponent<SpriteRenderer> SpriteRendererRegistered;
}

void SpriteRenderer::Describe(Fields<SpriteRenderer>& fields)
{
    fields("sprite", &SpriteRenderer::_sprite)("size", &SpriteRenderer::_size);
    fields("fill", &SpriteRenderer::_fill)("fillAmount", &SpriteRenderer::_fillAmount);
    fields("flipX", &SpriteRenderer::_flipX)("flipY", &SpriteRenderer::_flipY).Of<Renderer>();
}

Rect SpriteRenderer::Bounds() const
{
    const Matrix& world = Object().World();
    Vec2 size = Size();
    // The box's two edges are turned into the world and their absolute parts summed. A 2 x 1
    // sprite turned by 90 degrees has edges (0, 2) and (-1, 0), so it covers 1 x 2.
    Vec2 x = world.Direction({size.x, 0}), y = world.Direction({0, size.y});
    return Rect::Around({world.x, world.y}, {std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y)});
}

void SpriteRenderer::Draw(Painter& painter)
{
    if (!_sprite)
        return;
    Matrix place = Object().World();
    // Multiplied on the right, the flip happens in the sprite's own space, before the object's
    // turn and position.
    if (_flipX || _flipY)
        place = place * Matrix{_flipX ? -1.0f : 1.0f, 0, 0, _flipY ? -1.0f : 1.0f, 0, 0};
    Rect box = Rect::Around({}, Size());
    // A partial fill goes before borders.
    if (_fill && _fillAmount < 1)
        painter.DrawFilled(_sprite, place, box, {*_fill, _fillAmount}, GetPaint());
    else if (_size && _sprite.Border() != Borders{})
        painter.DrawSliced(_sprite, place, box, GetPaint());
    else
        painter.DrawSprite(_sprite, place, box, GetPaint());
}
}
