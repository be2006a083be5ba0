#include "foundation/objects/canvas_positions.h"

#include "engine/drawing/screen.h"

namespace velmora
{
Vec2 ViewportToAnchoredPosition(const Canvas& canvas, Vec2 viewportPosition)
{
    return Scaled(viewportPosition - Vec2{0.5f, 0.5f}, canvas.Object().Size());
}

Vec2 ScreenToAnchoredPosition(const Canvas& canvas, Vec2 screenPosition)
{
    return ViewportToAnchoredPosition(canvas, {screenPosition.x / Screen::Size.x, screenPosition.y / Screen::Size.y});
}

Vec2 WorldToAnchoredPosition(const Canvas& canvas, Vec2 worldPosition, const Camera* camera)
{
    if (!camera)
        camera = Camera::Main();
    if (!camera)
        throw std::logic_error("There is no camera to see the world by");
    return ViewportToAnchoredPosition(canvas, camera->WorldToViewport(worldPosition));
}

Vec2 WorldToAnchoredPositionCameraScaled(const Canvas& canvas, Vec2 worldPosition, const Camera* camera,
                                         const CanvasScaler& canvasScaler)
{
    float byWidth = canvasScaler.referenceResolution.x / Screen::Size.x;
    float byHeight = canvasScaler.referenceResolution.y / Screen::Size.y;
    float match = std::clamp(canvasScaler.matchWidthOrHeight, 0.0f, 1.0f);
    return WorldToAnchoredPosition(canvas, worldPosition, camera) * Lerp(byWidth, byHeight, match);
}

bool IsScreenPositionInViewFrustum(Vec2 touchingPosition)
{
    auto [x, y] = touchingPosition;
    return x >= 0 && x < Screen::Size.x && y >= 0 && y < Screen::Size.y;
}
}
