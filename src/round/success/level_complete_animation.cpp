#include "round/success/level_complete_animation.h"

#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<LevelCompleteAnimation> LevelCompleteAnimationRegistered;
constexpr float BannerSeconds = 0.45f;
constexpr float LingerSeconds = 1; // the last coins arrive
}

void LevelCompleteAnimation::Describe(Fields<LevelCompleteAnimation>& fields)
{
    fields("shots", &LevelCompleteAnimation::_shots)("banner", &LevelCompleteAnimation::_banner);
    fields("particleLifetimeTracker", &LevelCompleteAnimation::_particleLifetimeTracker);
}

Task<> LevelCompleteAnimation::PlayAsync(int shotsLeft, CancellationToken token)
{
    _banner->SetLocalScale(0);
    Scale(*_banner, 1, BannerSeconds).Ease(Ease::OutBack);
    _shots->SetRate(static_cast<float>(shotsLeft + 1));
    _shots->Play();
    co_await Delay(ShootingDuration(), token);
    _shots->Stop();
    co_await Delay(LingerSeconds, token);
    co_await Scale(*_banner, 0, BannerSeconds).Ease(Ease::InBack).AsTask(token);
}
}
