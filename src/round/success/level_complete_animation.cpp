/*
 * Starts the shots and the banner clip together and finishes when the clip raises its event, not
 * when the last shot is gone.
 */
#include "round/success/level_complete_animation.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelCompleteAnimation> LevelCompleteAnimationRegistered;
}

void LevelCompleteAnimation::Describe(Fields<LevelCompleteAnimation>& fields)
{
    fields("shots", &LevelCompleteAnimation::_shots)("animator", &LevelCompleteAnimation::_animator);
    fields("animationEventsDelegate", &LevelCompleteAnimation::_animationEventsDelegate);
    fields("particleLifetimeTracker", &LevelCompleteAnimation::_particleLifetimeTracker);
}

Task<> LevelCompleteAnimation::PlayAsync(int shotsLeft, CancellationToken token)
{
    // Four shots left give a rate of 5; with none left it would still be 1.
    _shots->SetRate(static_cast<float>(shotsLeft + 1));
    _shots->Play();
    _animator->Play("Appear");
    return WaiForEventAsync(*_animationEventsDelegate, "idle_sync_part_completed", std::move(token));
}
}
