#pragma once

#include "engine/drawing/sprite.h"
#include "engine/scene/component_type.h"
#include "engine/visuals/visual.h"
#include "engine/widgets/pointer_target.h"

namespace engine
{
// Cuts off what reaches out of its object's rectangle: it is neither seen nor touched there.
class MaskRect : public Component, public IVisual, public IPointerGate
{
public:
    // How much of it fades out towards each edge.
    void SetFading(const Borders& fading) { _fading = fading; }

    void BeginDraw(Painter& painter) override;
    void EndDraw(Painter& painter) override;
    bool LetsTouch(Vec2 world) const override { return IsInRect(Object(), world); }

private:
    Borders _fading;
    bool _fades = false; // in the picture that is being drawn
};
}
