#pragma once

#include "actions/shoot_effect_template_provider.h"
#include "animation/projectiles/curves_collection.h"
#include "animation/projectiles/tween_path_propeller_view.h"
#include "grid/bubble_dynamic_utils.h"

namespace velmora
{
// A butterfly that was set free: it flutters about where it is, flies to a cell, and goes there in a burst.
class ButterflyView : public Component
{
public:
    // Makes the one that belongs to a type of items.
    class Factory
    {
    public:
        Factory(Container& container, const ShootEffectTemplateProvider& templates)
            : _container(container)
            , _templates(templates)
        {
        }
        ButterflyView& Create(GridItemType type, Vec2 position, SceneObject& parent) const;

    private:
        Container& _container;
        const ShootEffectTemplateProvider& _templates;
    };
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
