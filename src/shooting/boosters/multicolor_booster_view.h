#pragma once

#include "animation/tweens/transformation_effects.h"
#include "shooting/boosters/booster_view.h"

namespace velmora
{
// The rainbow bubble sends a ball of light, which bursts where it arrives.
class MulticolorBoosterView : public BoosterView
{
public:
    static void Describe(Fields<MulticolorBoosterView>& fields);

    // The ball's flight.
    Task<> ShootAsync(Vec2 from, Vec2 to);
    // It bursts. The bubble itself may be gone by then.
    Task<> HideAsync();

protected:
    void OnDestroy() override;

private:
    static void DestroyIfThere(const Ref<SceneObject>& object);

    Ref<SceneObject> _energyBallObject;
    Ref<Effect> _energyBallMoveCompositeEffect;
    Ref<MoveEffectTransform> _energyBallMoveTransformEffect; // within that
    Ref<Effect> _energyBallSequenceDeactivationEffect;
    Ref<SceneObject> _explosionObject;
    Ref<Effect> _explosionAppearEffect;
    bool _isHiding = false;
};
}
