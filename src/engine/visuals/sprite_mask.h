#pragma once

#include "engine/drawing/sprite.h"
#include "engine/scene/component_type.h"
#include "engine/visuals/visual.h"

namespace engine
{
// A shape that isn't seen itself: renderers that mind masks show only inside, or only outside, of all such shapes.
// Without a sprite it's a square of one unit: that costs least.
class SpriteMask : public Component, public IVisual
{
public:
    static void Describe(Fields<SpriteMask>& fields);
    void SetSprite(Sprite sprite) { _sprite = std::move(sprite); }

    void Draw(Painter& painter) override;

private:
    Sprite _sprite;
};
}
