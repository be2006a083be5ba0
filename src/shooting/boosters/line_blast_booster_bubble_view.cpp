#include "shooting/boosters/line_blast_booster_bubble_view.h"

#include "engine/scene/destroy_at_end.h"
#include "foundation/animators/animation_events_delegate.h"

#include <cmath>

namespace velmora
{
namespace
{
const RegisterComponent<LineBlastLightningsAnimatorEvent> LineBlastLightningsAnimatorEventRegistered;
const RegisterComponent<LineBlastBoosterBubbleView> LineBlastBoosterBubbleViewRegistered;
}

void LineBlastLightningsAnimatorEvent::Describe(Fields<LineBlastLightningsAnimatorEvent>& fields)
{
    using Events = LineBlastLightningsAnimatorEvent;
    fields.Call("FireLightningsAnimationComplete", &Events::FireLightningsAnimationComplete);
    fields.Call("FireAppearAnimationComplete", &Events::FireAppearAnimationComplete);
}

void LineBlastBoosterBubbleView::Describe(Fields<LineBlastBoosterBubbleView>& fields)
{
    using View = LineBlastBoosterBubbleView;
    fields.Of<BoosterView>()("lineRenderers", &View::_lineRenderers)("endpointEffect", &View::_endpointEffect);
    fields("rotated", &View::_rotated)("shootObject", &View::_shootObject)("shootEffect", &View::_shootEffect);
    fields("shootEvents", &View::_shootEvents);
}

void LineBlastBoosterBubbleView::Awake()
{
    _shootEvents->ShootComplete.Add(this, &LineBlastBoosterBubbleView::OnShootComplete);
    _shootEvents->Appeared.Add(this, &LineBlastBoosterBubbleView::OnAppeared);
}

void LineBlastBoosterBubbleView::OnDestroy()
{
    if (!_isShot && _shootObject)
        _shootObject->Destroy();
}

// Whether its clip has told so or not, it is there then.
Task<> LineBlastBoosterBubbleView::Initialize()
{
    co_await BoosterView::Initialize();
    _appeared = true;
}

Task<> LineBlastBoosterBubbleView::Shoot(Vec2 to, CancellationToken token)
{
    co_await WaitForMomentAsync([this] { return _appeared; }, token);
    token.ThrowIfCancelled();
    _shootObject->SetParent(nullptr);
    PrepareShoot(_shootObject->Position(), to);
    Forget(_shooterAnimator->ShootAsync(Token()));
    Forget(PlayLightningAsync(token));
    co_await WaitForMomentAsync([this] { return _shootComplete; }, token);
    token.ThrowIfCancelled();
}

void LineBlastBoosterBubbleView::PrepareShoot(Vec2 from, Vec2 to)
{
    for (auto& line : _lineRenderers)
        line->SetPositions({from, to});
    _endpointEffect->SetFrom(from);
    _endpointEffect->SetTo(to);
    Vec2 way = to - from;
    _rotated->SetAngle(std::atan2(way.y, way.x) / DegreesToRadians);
}

Task<> LineBlastBoosterBubbleView::PlayLightningAsync(CancellationToken token)
{
    _isShot = true;
    auto ending = DestroyAtEnd(_shootObject);
    _shootObject->SetActive(true);
    co_await _shootEffect->PlayAsync(token);
}
}
