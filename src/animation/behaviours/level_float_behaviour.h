#pragma once

#include "animation/composites/composite_effect.h"
#include "engine/animation/skeleton.h"

namespace velmora
{
// The water of a level and Reze who swims in it, for clips to call.
class LevelFloatBehaviour : public Component
{
public:
    static void Describe(Fields<LevelFloatBehaviour>& fields);

    // She throws a bubble and goes back to plotting.
    void PlayRezeSpineAnimation();
    void PlaySpineAnimation(const std::string& animation) { _spine->SetAnimation(animation); }
    void DrainEffect();
    void InitLevelUpEffect();

private:
    Task<> ReturnToIdleAsync();

    Ref<CompositeEffect> _drainEffect;
    Ref<CompositeEffect> _levelUpEffect; // only where there is one the water goes back
    Ref<SceneObject> _waterTransform;
    Vec2 _waterZeroLevel{0, -22.5f};
    Ref<Skeleton> _spine;
    float _idleDelay = 0.5f;
};
}
