/*
 * Draws a tinted rectangle with the shape of another image cut out, and refuses touches within
 * that image's rectangle.
 */
#include "engine/widgets/hole_overlay.h"

namespace engine
{
namespace
{
const RegisterComponent<HoleOverlay> HoleOverlayRegistered;
}

void HoleOverlay::Describe(Fields<HoleOverlay>& fields)
{
    fields.Of<Graphic>();
    fields("hole", &HoleOverlay::_hole);
}

void HoleOverlay::SetHole(Image* image)
{
    _hole = image;
    // Only the component is switched off, so that the image isn't drawn a second time by itself.
    // Its object must stay active, or Draw and Covers act as if there were no hole.
    if (image)
        image->SetEnabled(false);
}

void HoleOverlay::Draw(Painter& painter)
{
    Rect box = Object().LocalRect();
    if (!_hole || !_hole->Object().IsActive())
        return painter.DrawRectangle(Object().World(), box, {.color = Tint()});
    painter.BeginMask();
    _hole->Draw(painter, {.masking = Masking::Shape});
    painter.DrawRectangle(Object().World(), box, {.color = Tint(), .masking = Masking::VisibleOutside});
    painter.EndMask();
}

bool HoleOverlay::Covers(Vec2 world) const
{
    bool isInHole = _hole && _hole->Object().IsActive() && IsInRect(_hole->Object(), world);
    return Graphic::Covers(world) && !isInHole;
}
}
