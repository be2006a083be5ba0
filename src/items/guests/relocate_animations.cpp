/*
 * Moves a creature to a new local position and changes its look for the time of the move.
 * RelocateAsync switches to the moving animation and object, waits for the tween, then switches
 * back to the idle ones. The fruit's variant has its work in the header and is just registered
 * here.
 */
#include "items/guests/relocate_animations.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<RelocateFruitAnimation> RelocateFruitAnimationRegistered;
const RegisterComponent<RelocateCreature> RelocateCreatureRegistered;

// A creature may have no separate object for one of its looks; an empty part is skipped.
void Show(const Ref<SceneObject>& part, bool isShown)
{
    if (part)
        part->SetActive(isShown);
}
}

void RelocateCreature::Describe(Fields<RelocateCreature>& fields)
{
    fields("trackIndex", &RelocateCreature::_trackIndex);
    fields("relocateAnimationName", &RelocateCreature::_relocateAnimationName);
    fields("idleAnimationName", &RelocateCreature::_idleAnimationName);
    fields("relocateAnimationSceneObject", &RelocateCreature::_relocateAnimationSceneObject);
    fields("idleAnimationSceneObject", &RelocateCreature::_idleAnimationSceneObject);
    fields("skeletonAnimation", &RelocateCreature::_skeletonAnimation);
    fields("relocateDurationSec", &RelocateCreature::_relocateDurationSec);
}

Task<> RelocateCreature::RelocateAsync(Ref<SceneObject> target, Vec2 localPosition)
{
    OnStartAction();
    // The interface passes no token, so the tween takes the component's own.
    co_await Move(*target, localPosition, _relocateDurationSec, Space::Local).Ease(Ease::InOutQuad).AsTask(Token());
    OnCompleteAction();
}

void RelocateCreature::OnStartAction()
{
    Show(_relocateAnimationSceneObject, true);
    Show(_idleAnimationSceneObject, false);
    _skeletonAnimation->SetAnimation(_trackIndex, _relocateAnimationName, true);
}

void RelocateCreature::OnCompleteAction()
{
    _skeletonAnimation->SetAnimation(_trackIndex, _idleAnimationName, true);
    Show(_relocateAnimationSceneObject, false);
    Show(_idleAnimationSceneObject, true);
}
}
