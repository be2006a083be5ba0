#pragma once

#include "animation/projectiles/particle_attractor.h"
#include "animation/projectiles/tween_path_projectile_view.h"
#include "animation/tweens/text_label_counting_effect.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct LevelCompletedWindowProps : WindowProperties
{
};

// The window after a won level: the star and the coins that the player gets. They fly to their counters when the player
// goes on.
class LevelCompletedLantrelWindow : public BaseWindow
{
public:
    static constexpr const char* Id = ScreenIds::LevelCompletedLantrelWindow;
    static void Describe(Fields<LevelCompletedLantrelWindow>& fields);

    // What has flown to its counter.
    Event<> StarAcquireAnimationFinished;
    Event<> CoinsAcquireAnimationFinished;

    // In the world.
    void SetStarsAnimationTarget(Vec2 position) { _starsTarget = position; }
    void SetCoinsAnimationTarget(Vec2 position);
    void SetCoinsCount(int count);
    void SetCoinsActive(bool active) { _coinsContainer->SetActive(active); }
    // For levels that are played for points.
    void SetScore(int score);
    void SetStars(int count);
    // Something else that the player has won here.
    void AddReward(SceneObject& reward, std::optional<int> order = {});
    // Makes room for an ad.
    Effect* SetMrecLayoutEffect() const { return _setMrecLayoutEffect.Get(); }

    // From now on nothing can be pressed. Ends when all has arrived and was seen.
    Task<> WaitForCloseAnimationAndPlayAsync(bool showStarsAnimation);

protected:
    void OnPropertiesSet() override;

private:
    Task<> FlyCoinsAsync(CancellationToken token);
    Task<> FlyStarAsync();

    Ref<Effect> _arrivalEffect; // the star lands
    Ref<Effect> _coinsAnimation;
    Ref<TweenPathProjectileView> _starProjectile;
    int _fadeOutDelayMilliseconds = 300;
    Ref<SceneObject> _coinsContainer;
    Ref<TextLabelCountingEffect> _coinsCounting;
    Ref<ParticleAttractor> _coinsAttractor;
    Ref<TweenPathComponent> _starPath;
    Ref<Label> _scoreText;
    std::vector<Ref<SceneObject>> _scoreStars;
    Ref<SceneObject> _rewardsContainer;
    Ref<Effect> _setMrecLayoutEffect;
    Vec2 _starsTarget;
};
}
