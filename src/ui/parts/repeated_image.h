#pragma once

#include "engine/drawing/sprite.h"
#include "engine/widgets/graphic.h"
#include "game.h"

namespace velmora
{
// A picture that goes on to both sides, as wide as its object is: an awning, a string of flags.
class RepeatedImage : public Graphic
{
public:
    static void Describe(Fields<RepeatedImage>& fields);
    RepeatedImage()
        : Graphic(true)
    {
    }

    void Draw(Painter& painter) override;

private:
    Sprite _sprite;
    float _pieceWidth = 1080;
};
}
