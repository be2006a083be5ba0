/*
 * Creates a power ball, sends it along a curve and leaves a hit effect where it lands.
 */
#include "items/energy/power_ball_view.h"

#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<PowerBallView> PowerBallViewRegistered;
}

void PowerBallView::Describe(Fields<PowerBallView>& fields)
{
    fields("projectile", &PowerBallView::_projectile);
    fields("curves", &PowerBallView::_curves);
    fields("hitEffect", &PowerBallView::_hitEffect);
}

Task<> PowerBallView::ThrowAsync(SceneObject& parent, Vec2 from, Vec2 to)
{
    Ref<SceneObject> container = parent;
    Ref<PowerBallView> ball = Template<PowerBallView>("PowerBall").Create(&parent);
    ball->Object().SetLocalPosition(from);
    // The curve is chosen by the length of the throw: from (0, 0) to (3, 4) it is looked up for 5.
    auto [wps, path] = ball->_curves->GetCurveWpsByMagnitude(Distance(from, to));
    ball->_projectile->Effect()->SetTweenPath(path);
    co_await ball->_projectile->PlayPowerEffectAsync(wps, from, to);
    // Either may have been destroyed during the flight, which a Ref shows and the plain reference
    // to the parent doesn't.
    if (!ball || !container)
        co_return;
    // Created in the container, not in the ball, which is destroyed right below.
    auto& hit = ball->_hitEffect.Create(container.Get());
    hit.Object().SetLocalPosition(to);
    Forget(hit.PlayAsync({}));
    ball->Object().Destroy();
}
}
