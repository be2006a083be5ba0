/*
 * Lets a group of bubbles go with one shared push and leaves the fall to physics. When a view
 * reports that it has reached the bottom, LandAsync follows it a little further down, then shows
 * the splash, tells that the bubble has fallen and destroys it. Views may vanish at several points
 * on the way, which is why they are held as Ref and checked again.
 */
#include "grid/views/bubble_fall_animation.h"

#include "engine/physics/body.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tween.h"
#include "grid/scene_names.h"

namespace velmora
{
namespace
{
constexpr float GravityScale = 2.4f;
// Light enough to hop apart before they drop.
constexpr float BubbleMass = 0.15f;
}

void BubbleFallAnimation::PlayMany(std::vector<Ref<IBubbleView>> views, CancellationToken token)
{
    // Rolled once for the whole group, so its bubbles keep their formation. A forceY of 30 divided
    // by the mass of 0.15 gives an upward push of 200 times FixedDelta.
    auto forceX = static_cast<float>(_random->Next(-10, 10));
    auto forceY = static_cast<float>(_random->Next(25, 35));
    auto extraDistance = static_cast<float>(_random->NextDouble() * 2);
    Tell("Bubbles fall", FallingBubbles, views);
    for (auto& view : views)
    {
        // A view may be gone before its turn comes, and the others still have to fall.
        if (!view)
            continue;
        Tweens::Kill(view->Object()); // it may still sway from the hit
        view->Object().SetLayer(Layers::Detached);
        auto& body = view->Object().Require<Body>();
        // No layer is left as an obstacle, so nothing holds the bubble up on its way down.
        body.SetObstacles(0);
        body.SetGravityScale(GravityScale);
        // The force works for one fixed step.
        body.Push(Vec2{forceX, forceY} * (Time::FixedDelta / BubbleMass));
        view->OnCollider2DEntered.Add(this, [=, this](IBubbleView& landing)
                                      { Forget(LandAsync(landing, extraDistance, token)); });
    }
}

// Not all in one line: some fall a little further.
Task<> BubbleFallAnimation::LandAsync(Ref<IBubbleView> view, float distance, CancellationToken token)
{
    Vec2 last = view->Object().LocalPosition();
    co_await WaitUntil(
        [&]
        {
            // The wait must also end when something else destroys the bubble, or the next line
            // would use an empty Ref.
            if (!view)
                return true;
            Vec2 now = view->Object().LocalPosition();
            // Only steps downwards use up the distance. With 1.5 to go and steps of 0.4, the
            // fourth step brings it to -0.1 and ends the wait.
            distance -= now.y < last.y ? Distance(now, last) : 0;
            last = now;
            return distance <= 0;
        },
        token);
    // The wait also ends for a bubble that is gone, and then there is nothing to splash or tell.
    if (!view)
        co_return;
    // The splash takes its place and parent from the view, and listeners get the view itself, so
    // both come before Destroy.
    Tell("A bubble splashes", [&] { _dropEffects.Create(view->Object().Position(), view->Object()); });
    Tell("A bubble has fallen", BubbleFell, *view);
    view->Object().Destroy();
}
}
