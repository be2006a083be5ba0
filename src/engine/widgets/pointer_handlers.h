#pragma once

#include "engine/base/math.h"

#include <cstdint>

// What a component implements to hear of the finger or the mouse. A widget that doesn't care passes it on to the
// nearest object above that does. An error in a handler is logged and the rest goes on.
namespace engine
{
enum class PointerButton : std::uint8_t
{
    Left, // and every finger
    Right,
    Middle
};

struct PointerEvent
{
    Vec2 screen; // pixels from the lower left corner
    Vec2 world;  // where that lies, as the camera shows it that shows the touched thing
    Vec2 moved;  // since the last event, in the world
    PointerButton button = PointerButton::Left;
};

class IPointerDownHandler
{
public:
    virtual ~IPointerDownHandler() = default;
    virtual void OnPointerDown(const PointerEvent& event) = 0;
};

// Wherever the finger is lifted after it went down here.
class IPointerUpHandler
{
public:
    virtual ~IPointerUpHandler() = default;
    virtual void OnPointerUp(const PointerEvent& event) = 0;
};

// Down and up on the same thing, without dragging anything in between.
class IPointerClickHandler
{
public:
    virtual ~IPointerClickHandler() = default;
    virtual void OnPointerClick(const PointerEvent& event) = 0;
};

class IDragHandler
{
public:
    virtual ~IDragHandler() = default;
    // Of several around each other the innermost that takes a drag this way gets it. Without a way: any at all.
    virtual bool TakesDrag(Vec2) const { return true; }
    virtual void OnTouched(const PointerEvent&) {} // a drag may follow
    virtual void OnDragStarted(const PointerEvent&) {}
    virtual void OnDragged(const PointerEvent& event) = 0;
    virtual void OnDragEnded(const PointerEvent&) {}
};

class IWheelHandler
{
public:
    virtual ~IWheelHandler() = default;
    virtual void OnWheelTurned(const PointerEvent& event, Vec2 steps) = 0; // up is positive
};
}
