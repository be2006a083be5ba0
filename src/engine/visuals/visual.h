#pragma once

namespace engine
{
class Camera;
class Painter;

// What a component implements to be seen. Objects are drawn parents first, children in their order.
class IVisual
{
public:
    virtual ~IVisual() = default;
    virtual void Draw(Painter&) {}
    // Around all that the object and everything below it show: for groups, clips and masks.
    virtual void BeginDraw(Painter&) {}
    virtual void EndDraw(Painter&) {}
    // The one camera that shows the object and everything below it, whatever their layers.
    virtual const Camera* OnlyCamera() const { return nullptr; }
};
}
