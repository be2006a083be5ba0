#pragma once

#include "engine/scene/component_type.h"
#include "engine/widgets/pointer_handlers.h"
#include "engine/widgets/pointer_target.h"

namespace engine
{
// A window onto a longer list. The content follows the finger, glides on when let go, and springs back at its ends.
// Put a MaskRect on the viewport, the content's parent: what goes on beyond its edges fades out there.
class ScrollView : public Component, public IPointerTarget, public IDragHandler, public IWheelHandler
{
public:
    static void Describe(Fields<ScrollView>& fields);

    SceneObject& Content() const { return *_content; }
    // What the content shows through: the content's parent.
    SceneObject& Viewport() const { return *_content->Parent(); }

    // Brings the child into the middle, or as near as the ends allow.
    void ScrollTo(const SceneObject& child);
    // 0 shows the content's upper left end, 1 the lower right one.
    Vec2 ScrolledPart() const;
    void SetScrolledPart(Vec2 part);

    bool TakesDrag(Vec2 way) const override;
    bool Covers(Vec2 world) const override { return IsInRect(Object(), world); }
    void OnTouched(const PointerEvent&) override { _speed = {}; }
    void OnDragStarted(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent&) override { _dragged = false; }
    void OnWheelTurned(const PointerEvent& event, Vec2 steps) override;

protected:
    void LateUpdate() override;
    void OnDisable() override;

private:
    Rect ContentBox() const; // in the viewport's space
    // How far the content has to move to leave no gap at an end.
    Vec2 Gap() const;
    void MoveContent(Vec2 way);
    void Coast();
    void FadeEnds() const;
    Vec2 Allowed(Vec2 way) const { return {_horizontal ? way.x : 0, _vertical ? way.y : 0}; }

    Ref<SceneObject> _content;
    bool _horizontal = false;
    bool _vertical = true;
    bool _elastic = true; // gives way beyond the ends while it is pulled

    bool _dragged = false;
    bool _free = false; // it was pulled and hasn't come to rest
    Vec2 _speed;        // units a second
    Vec2 _last;         // where the content was in the last frame
};
}
