#pragma once

#include "engine/base/math.h"

namespace engine
{
// Whatever can be coloured and made see-through: sprites, pictures, texts. A group of them only takes the alpha. So
// one fade works on all.
class ITinted
{
public:
    virtual ~ITinted() = default;
    virtual Color Tint() const = 0;
    virtual void SetTint(Color tint) = 0;

    float Alpha() const { return Tint().a; }
    void SetAlpha(float alpha) { SetTint(Tint().WithAlpha(alpha)); }
};
}
