#pragma once

#include "engine/widgets/graphic.h"
#include "game.h"

namespace velmora
{
// An area that nobody sees, but the finger meets: it catches touches, or keeps them from what lies behind.
class NonDrawingGraphic : public Graphic
{
public:
    static void Describe(Fields<NonDrawingGraphic>& fields);
    NonDrawingGraphic()
        : Graphic(true)
    {
    }
};
}
