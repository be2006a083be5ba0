#pragma once

#include "engine/animation/skeleton.h"
#include "grid/views/relocation.h"

// How the guests of a grid change places when they have nothing to hold on to.
namespace velmora
{
class RelocateFruitAnimation : public Component, public IRelocateAnimation
{
public:
    Task<> RelocateAsync(Ref<SceneObject> target, Vec2 localPosition) override
    {
        return velmora::RelocateAsync(target, localPosition);
    }
};

// A creature flies there by itself.
class RelocateCreature : public Component, public IRelocateAnimation
{
public:
    static void Describe(Fields<RelocateCreature>& fields);
    Task<> RelocateAsync(Ref<SceneObject> target, Vec2 localPosition) override;

private:
    void OnStartAction();
    void OnCompleteAction();

    int _trackIndex = 0;
    std::string _relocateAnimationName;
    std::string _idleAnimationName;
    Ref<SceneObject> _relocateAnimationSceneObject; // seen only while it moves
    Ref<SceneObject> _idleAnimationSceneObject;     // seen only while it rests
    Ref<Skeleton> _skeletonAnimation;
    float _relocateDurationSec = 0.7f;
};
}
