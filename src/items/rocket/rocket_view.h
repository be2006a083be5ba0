#pragma once

#include "engine/animation/clip_player.h"
#include "engine/visuals/renderer.h"
#include "engine/visuals/sorting_group.h"
#include "foundation/animators/animation_events_delegate.h"

namespace velmora
{
// A rocket that flies out of its cell, the way it points.
class RocketView : public Component
{
public:
    static void Describe(Fields<RocketView>& fields);

    Event<Vec2Int> CoordinateReached;

    // It ignites, until it is ready to fly.
    Task<> ExplodeAsync(CancellationToken token);
    // Through these cells, one after another. Then it is gone.
    Task<> FlyAsync(std::vector<Vec2Int> directionCoordinates, CancellationToken token);

private:
    Ref<SceneObject> _translateTransform;
    Ref<AnimationEventsDelegate> _animationEventsDelegate;
    std::string _explodedEvenState;
    float _flyDuration = 0.5f;
    SortingLayer _launchSortingLayer;
    std::vector<Ref<Renderer>> _renderers;
    Ref<SortingGroup> _fireSortingGroup;
    Ref<ClipPlayer> _animation;
    Clip _launch;
};
}
