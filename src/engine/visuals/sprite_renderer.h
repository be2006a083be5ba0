#pragma once

#include "engine/drawing/mesh.h"
#include "engine/visuals/renderer.h"

#include <optional>

namespace engine
{
// Shows a sprite in the middle of its object, at its own size or stretched to another: a picture with borders keeps
// them. With a `fill` it may also show a part only: a wall while it is being painted.
class SpriteRenderer : public Renderer
{
public:
    static void Describe(Fields<SpriteRenderer>& fields);

    const Sprite& GetSprite() const { return _sprite; }
    void SetSprite(Sprite sprite) { _sprite = std::move(sprite); }
    Vec2 Size() const { return _size.value_or(_sprite.Size()); }
    void SetSize(std::optional<Vec2> size) { _size = size; }
    // What it covers in the world, upright.
    Rect Bounds() const;

    void Draw(Painter& painter) override;

private:
    Sprite _sprite;
    std::optional<Vec2> _size;
    bool _flipX = false;
    bool _flipY = false;
    std::optional<Fill::Direction> _fill;
    float _fillAmount = 1;
};
}
