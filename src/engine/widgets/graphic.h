#pragma once

#include "engine/scene/component_type.h"
#include "engine/scene/tinted.h"
#include "engine/visuals/visual.h"
#include "engine/widgets/pointer_target.h"

namespace engine
{
// What all widgets that are pictures or texts have in common: a tint, and whether the finger meets them or goes
// through to what lies below.
class Graphic : public Component, public IVisual, public ITinted, public IPointerTarget
{
public:
    static void Describe(Fields<Graphic>& fields);

    Color Tint() const override { return _tint; }
    void SetTint(Color tint) override { _tint = tint; }

    bool Covers(Vec2 world) const override;

protected:
    explicit Graphic(bool isTouchable)
        : _touchable(isTouchable)
    {
    }

private:
    Color _tint;
    bool _touchable;
};
}
