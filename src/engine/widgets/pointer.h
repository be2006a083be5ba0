#pragma once

#include "engine/scene/ref.h"
#include "engine/widgets/pointer_handlers.h"

#include <vector>

namespace engine
{
class Camera;
class SceneObject;

// Something under a point of the screen.
struct PointerHit
{
    SceneObject* object = nullptr;
    bool isWidget = false; // it lies on a canvas; otherwise it is a thing of the scene, such as a bubble
    Camera* camera = nullptr;
};

// The one finger on the screen, or the mouse with a button held: tells widgets and scene things what it does. The
// frame loop feeds it from the input. Screen points are pixels from the lower left corner.
class Pointer
{
public:
    // Everything there, front first.
    static std::vector<PointerHit> Hits(Vec2 screen);
    // Whether a widget is among them, for who asks in each frame.
    static bool IsOverWidget(Vec2 screen);

    static void Press(Vec2 screen, PointerButton button = PointerButton::Left);
    static void Move(Vec2 screen);
    static void Release(Vec2 screen);
    // The touch came to nothing, as when the game goes to the background: no click follows.
    static void Cancel();
    static void TurnWheel(Vec2 screen, Vec2 steps);

    static bool IsDown() { return Now.isDown; }
    // Whether the touch means what lies under it. Who clicks twice in one place means one thing: what came up there in
    // between, or was uncovered, couldn't be seen yet and hears nothing for a moment.
    static bool IsMeant();
    // When, in game time, the first came of the touches that follow at once upon each other, wherever they are: who
    // hammers on means what they saw when they began.
    static double RowBeganAt() { return Last.rowBeganAt; }

private:
    struct State
    {
        bool isDown = false;
        bool isDragging = false;
        PointerButton button = PointerButton::Left;
        Vec2 start, last; // on the screen
        Ref<Camera> camera;
        Ref<SceneObject> touched;
        Ref<SceneObject> up, click, drag; // who hears of each
    };
    static PointerEvent MakeEvent(Vec2 screen);
    static void EndDrag(const PointerEvent& event);
    static void LiftFrom(const PointerEvent& event);

    // What the last press met, and from when on players know of it.
    struct Sight
    {
        Vec2 place;
        bool isWidget = false;
        Ref<SceneObject> target; // gone, perhaps: that isn't the same as none
        double pressedAt = -1, seenFrom = 0;
        double rowBeganAt = 0;
    };
    static void Look(Vec2 screen, SceneObject* target);

    static State Now;
    static Sight Last;
};
}
