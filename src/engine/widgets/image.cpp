/*
 * Picks how a picture is drawn: a fill direction comes first, then a plain rectangle where there
 * is no sprite, then a whole or a sliced sprite, depending on its borders.
 */
#include "engine/widgets/image.h"

#include "engine/widgets/canvas.h"

namespace engine
{
namespace
{
const RegisterComponent<Image> ImageRegistered;
}

void Image::Describe(Fields<Image>& fields)
{
    fields.Of<Graphic>();
    fields("sprite", &Image::_sprite)("keepsShape", &Image::_keepsShape);
    fields("fill", &Image::_fill)("fillAmount", &Image::_fillAmount);
    fields.Through("pixelsPerUnitMultiplier", &Image::SetPixelsPerUnitMultiplier);
}

Rect Image::Box() const
{
    Rect box = Object().LocalRect();
    if (!_keepsShape || !_sprite)
        return box;
    // The smaller ratio wins, so that neither side reaches out: a sprite of 200 by 100 in a box of
    // 100 by 100 is scaled by 0.5 to 100 by 50.
    Vec2 size = _sprite.Size();
    return Rect::Around(box.Center(), size * std::min(box.width / size.x, box.height / size.y));
}

void Image::Draw(Painter& painter, const Paint& paint) const
{
    const Matrix& place = Object().World();
    if (_fill)
        painter.DrawFilled(_sprite, place, Box(), {*_fill, _fillAmount}, paint);
    else if (!_sprite)
        painter.DrawRectangle(place, Box(), paint);
    else if (_sprite.Border() == Borders{})
        painter.DrawSprite(_sprite, place, Box(), paint);
    else
        painter.DrawSliced(_sprite, place, Box(), paint, Canvas::UnitsPerWorldUnit / _pixelsPerUnitMultiplier);
}
}
