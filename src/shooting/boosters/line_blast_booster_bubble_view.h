#pragma once

#include "animation/tweens/transformation_effects.h"
#include "engine/visuals/line_renderer.h"
#include "shooting/boosters/booster_view.h"

namespace velmora
{
// The clips of the line blast tell here how far they are.
class LineBlastLightningsAnimatorEvent : public Component
{
public:
    static void Describe(Fields<LineBlastLightningsAnimatorEvent>& fields);

    Event<> ShootComplete;
    Event<> Appeared;
    void FireLightningsAnimationComplete() { ShootComplete(); }
    void FireAppearAnimationComplete() { Appeared(); }
};

// The line blast strikes with lightning.
class LineBlastBoosterBubbleView : public BoosterView
{
public:
    static void Describe(Fields<LineBlastBoosterBubbleView>& fields);

    Task<> Initialize() override;
    // It comes before it strikes, however early it is fired. Ends when it has struck.
    Task<> Shoot(Vec2 to, CancellationToken token);

protected:
    void Awake() override;
    void OnDestroy() override;

private:
    void OnShootComplete() { _shootComplete = true; }
    void OnAppeared() { _appeared = true; }
    void PrepareShoot(Vec2 from, Vec2 to);
    Task<> PlayLightningAsync(CancellationToken token);

    std::vector<Ref<LineRenderer>> _lineRenderers;
    Ref<MoveEffect> _endpointEffect;
    Ref<SceneObject> _rotated; // turned the way of the lightning
    Ref<SceneObject> _shootObject;
    Ref<Effect> _shootEffect;
    Ref<LineBlastLightningsAnimatorEvent> _shootEvents;
    bool _shootComplete = false;
    bool _appeared = false;
    bool _isShot = false;
};
}
