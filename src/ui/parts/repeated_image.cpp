#include "ui/parts/repeated_image.h"

#include "engine/drawing/painter.h"

namespace velmora
{
namespace
{
const RegisterComponent<RepeatedImage> RepeatedImageRegistered;
}

void RepeatedImage::Describe(Fields<RepeatedImage>& fields)
{
    fields.Of<Graphic>();
    fields("sprite", &RepeatedImage::_sprite)("pieceWidth", &RepeatedImage::_pieceWidth);
}

void RepeatedImage::Draw(Painter& painter)
{
    Rect box = Object().LocalRect();
    int toEachSide = static_cast<int>(std::ceil((box.width / _pieceWidth - 1) / 2));
    for (int i = -toEachSide; i <= toEachSide; i++)
        painter.DrawSprite(
            _sprite, Object().World(),
            {box.Center().x + (static_cast<float>(i) - 0.5f) * _pieceWidth, box.y, _pieceWidth, box.height},
            {.color = Tint()});
}
}
