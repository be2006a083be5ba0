/*
 * Gives animation clips named calls to play a skeleton's animations and to move a level's water. A
 * throw starts at once, and a separate task returns to idle later. Draining plays its effect and
 * puts the water back in the same call.
 */
#include "animation/behaviours/level_float_behaviour.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelFloatBehaviour> LevelFloatBehaviourRegistered;
}

void LevelFloatBehaviour::Describe(Fields<LevelFloatBehaviour>& fields)
{
    fields("drainEffect", &LevelFloatBehaviour::_drainEffect)("levelUpEffect", &LevelFloatBehaviour::_levelUpEffect);
    fields("waterTransform", &LevelFloatBehaviour::_waterTransform);
    fields("waterZeroLevel", &LevelFloatBehaviour::_waterZeroLevel);
    fields("spine", &LevelFloatBehaviour::_spine)("idleDelay", &LevelFloatBehaviour::_idleDelay);
    fields.Call("PlayRezeSpineAnimation", &LevelFloatBehaviour::PlayRezeSpineAnimation);
    fields.Call("PlaySpineAnimation", &LevelFloatBehaviour::PlaySpineAnimation);
    fields.Call("DrainEffect", &LevelFloatBehaviour::DrainEffect);
    fields.Call("InitLevelUpEffect", &LevelFloatBehaviour::InitLevelUpEffect);
}

void LevelFloatBehaviour::PlayRezeSpineAnimation()
{
    PlaySpineAnimation("Throw bubble");
    // The clip's call returns at once while the way back to idle waits on its own.
    Forget(ReturnToIdleAsync());
}

Task<> LevelFloatBehaviour::ReturnToIdleAsync()
{
    // The token ends the wait together with this component, so the skeleton isn't touched
    // afterwards.
    co_await Delay(_idleDelay, Token());
    PlaySpineAnimation("Idle plotting");
}

void LevelFloatBehaviour::DrainEffect()
{
    // Without a drain effect the water isn't moved either.
    if (!_drainEffect)
        return;
    _drainEffect->Play();
    InitLevelUpEffect();
}

void LevelFloatBehaviour::InitLevelUpEffect()
{
    // The effect isn't played here: its presence alone decides whether the water moves.
    if (_levelUpEffect)
        _waterTransform->SetPosition(_waterZeroLevel);
}
}
