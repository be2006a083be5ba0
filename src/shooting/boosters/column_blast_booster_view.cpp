#include "shooting/boosters/column_blast_booster_view.h"

#include "engine/tasks/waits.h"
#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

#include <cmath>

namespace velmora
{
namespace
{
const RegisterComponent<ColumnBoosterAnimator> ColumnBoosterAnimatorRegistered;
const RegisterComponent<ColumnBlastBoosterView> ColumnBlastBoosterViewRegistered;
const RegisterComponent<ColumnShooterRotator> ColumnShooterRotatorRegistered;

constexpr float FlySeconds = 1;
constexpr float TurnBackSeconds = 0.2f;

// Of something that points upwards.
float AngleOf(Vec2 heading)
{
    return std::atan2(heading.y, heading.x) / DegreesToRadians - 90;
}
}

// ---- The flight

void ColumnBoosterAnimator::Describe(Fields<ColumnBoosterAnimator>& fields)
{
    fields("moveTransform", &ColumnBoosterAnimator::_moveTransform);
    fields("rotateTransform", &ColumnBoosterAnimator::_rotateTransform);
    fields("prepareEffect", &ColumnBoosterAnimator::_prepareEffect);
}

void ColumnBoosterAnimator::Shoot(const std::vector<Vec2>& translatePoints, CancellationToken token, float flyDuration)
{
    _moveTransform->SetActive(true);
    Forget(_prepareEffect->PlayAsync(token));
    Sequence flight(*this);
    for (Vec2 point : translatePoints)
        flight.Call([this, point] { Tell("The column blast flies", CoordinateReached, point); })
            .Append(Move(*_moveTransform, point, flyDuration / static_cast<float>(translatePoints.size()))
                        .Ease(Ease::Linear));
    _activeAnimation = flight.AsTask(token, OnCancel::CompleteAndGoOn);
}

// ---- The bubble

void ColumnBlastBoosterView::Describe(Fields<ColumnBlastBoosterView>& fields)
{
    fields.Of<BoosterView>()("boosterAnimator", &ColumnBlastBoosterView::_boosterAnimator);
}

void ColumnBlastBoosterView::Shoot(const std::vector<Vec2>& translatePoints, Vec2 heading, CancellationToken token)
{
    for (SceneObject* object : {&_shooterAnimator->Object(), &_boosterAnimator->Object()})
        object->SetParent(Object().Parent());
    Forget(_shooterAnimator->ShootAsync(token));
    _boosterAnimator->RotateTransform().SetAngle(AngleOf(heading));
    _boosterAnimator->Shoot(translatePoints, std::move(token), FlySeconds);
    Forget(EndAsync(_boosterAnimator, _shooterAnimator));
}

Task<> ColumnBlastBoosterView::EndAsync(Ref<ColumnBoosterAnimator> flight, Ref<BoosterShooterAnimator> shooter)
{
    co_await WasCancelled(flight->ActiveAnimation());
    if (flight)
        flight->Object().Destroy();
    if (shooter)
        shooter->Object().Destroy();
}

// ---- The aim

void ColumnShooterRotator::Construct(AimHelper* helper, IBubbleShooterView* shooter, IAimModel* aim)
{
    _helper = shooter && aim ? helper : nullptr;
    _shooter = shooter;
    _aim = aim;
}

void ColumnShooterRotator::OnEnable()
{
    if (!_helper)
        return;
    _helper->Moved.Add(this, &ColumnShooterRotator::OnMoved);
    _helper->AimingFinished.Add(this, &ColumnShooterRotator::OnAimingFinished);
}

void ColumnShooterRotator::OnDisable()
{
    if (!_helper)
        return;
    _helper->Moved.Remove(this, &ColumnShooterRotator::OnMoved);
    _helper->AimingFinished.Remove(this, &ColumnShooterRotator::OnAimingFinished);
}

void ColumnShooterRotator::OnMoved()
{
    if ((Object().Position() - _shooter->FrontBubbleTransform().Position()).SquaredLength() >= 1e-10f)
        return;
    auto& points = _aim->Points();
    Vec2 heading = points.size() == 2 ? (points.back() - points.front()).Normalized() : Vec2();
    Object().SetAngle(AngleOf(heading));
}

void ColumnShooterRotator::OnAimingFinished()
{
    Rotate(Object(), 0, TurnBackSeconds);
}
}
