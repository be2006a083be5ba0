#pragma once

#include "engine/drawing/painter.h"
#include "engine/widgets/graphic.h"

#include <optional>

namespace engine
{
// A picture on a canvas, stretched over its object's rectangle. One that has borders keeps them as they are. Without
// a sprite it is a plain rectangle of its tint.
class Image : public Graphic
{
public:
    static void Describe(Fields<Image>& fields);
    Image()
        : Graphic(true)
    {
    }

    const Sprite& GetSprite() const { return _sprite; }
    void SetSprite(Sprite sprite) { _sprite = std::move(sprite); }

    // How much of the picture is seen, from 0 to 1.
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount) { _fillAmount = amount; }

    // Its borders are drawn so many times thinner.
    float PixelsPerUnitMultiplier() const { return _pixelsPerUnitMultiplier; }
    void SetPixelsPerUnitMultiplier(float multiplier) { _pixelsPerUnitMultiplier = std::max(multiplier, 0.01f); }

    void Draw(Painter& painter) override { Draw(painter, {.color = Tint()}); }
    void Draw(Painter& painter, const Paint& paint) const;

private:
    Rect Box() const;

    Sprite _sprite;
    bool _keepsShape = false; // as large as fits, in the middle, instead of stretched
    std::optional<Fill::Direction> _fill;
    float _fillAmount = 1;
    float _pixelsPerUnitMultiplier = 1;
};
}
