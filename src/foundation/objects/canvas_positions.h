#pragma once

#include "engine/visuals/camera.h"
#include "engine/widgets/canvas.h"
#include "game.h"

namespace velmora
{
// Places as a canvas counts them, from its centre. Viewport points are parts of the screen from 0 to 1, screen points
// pixels, both from the lower left corner.
Vec2 ViewportToAnchoredPosition(const Canvas& canvas, Vec2 viewportPosition);
Vec2 ScreenToAnchoredPosition(const Canvas& canvas, Vec2 screenPosition);
// As the camera shows it; the scene's main camera without one.
Vec2 WorldToAnchoredPosition(const Canvas& canvas, Vec2 worldPosition, const Camera* camera = nullptr);

// For a canvas that is laid out for another size than the screen's: `match` tells whether its width (0) or its height
// (1) decides.
struct CanvasScaler
{
    Vec2 referenceResolution = Canvas::UsualSize;
    float matchWidthOrHeight = 0;
};
Vec2 WorldToAnchoredPositionCameraScaled(const Canvas& canvas, Vec2 worldPosition, const Camera* camera = nullptr,
                                         const CanvasScaler& canvasScaler = {});

bool IsScreenPositionInViewFrustum(Vec2 touchingPosition);
}
