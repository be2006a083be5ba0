#pragma once

#include "animation/projectiles/curves_collection.h"
#include "animation/projectiles/tween_path_propeller_view.h"
#include "grid/bubble_dynamic_utils.h"

namespace velmora
{
// A butterfly that was set free: it flutters about where it is, flies to a cell, and goes there in a burst.
class ButterflyView : public Component
{
public:
    static void Describe(Fields<ButterflyView>& fields);

    // Until the token is cancelled, which ends it without an error.
    Task<> FlyAroundAsync(CancellationToken token);
    Task<> FlyToTargetAsync(CancellationToken token, Vec2Int flyToCoordinate,
                            const IBubbleDynamicUtils& bubbleDynamicUtils);
    Task<> BlowAsync(CancellationToken token);

private:
    float NextRandomPositionInFlightRadius() const;

    Ref<Effect> _flyEffect;
    Ref<Effect> _popEffect;
    Ref<CurvesCollection> _pathCurvesCollection;
    Ref<TweenPathPropellerView> _propellerTemplate;
    float _flyAroundRadius = 0;
    float _flyAroundDuration = 0; // seconds for each hop
};
}
