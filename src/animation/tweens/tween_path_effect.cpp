/*
 * Moves a target along a drawn way. The component keeps the points as seen from its object and
 * turns them into world points on request. The effect stores those on Awake, then replaces them in
 * GoTo by the drawn points fitted between From() and the goal.
 */
#include "animation/tweens/tween_path_effect.h"

#include "animation/tweens/path_scaler.h"

namespace velmora
{
namespace
{
const RegisterComponent<TweenPathComponent> TweenPathComponentRegistered;
const RegisterComponent<TweenPathEffect> TweenPathEffectRegistered;
}

// ---- TweenPathComponent

void TweenPathComponent::Describe(Fields<TweenPathComponent>& fields)
{
    fields("path", &TweenPathComponent::_path);
}

std::vector<Vec2> TweenPathComponent::WayPoints() const
{
    // This is a copy, so the drawn points stay as they are and can be converted again after the
    // object has moved.
    auto points = _path.points;
    for (Vec2& point : points)
        point = Object().ToWorld(point);
    return points;
}

// ---- TweenPathEffect

void TweenPathEffect::Describe(Fields<TweenPathEffect>& fields)
{
    fields.Of<MoveEffect>()("tweenPath", &TweenPathEffect::_tweenPath);
}

void TweenPathEffect::Awake()
{
    MoveEffect::Awake();
    if (_tweenPath)
        SetWayPoints(_tweenPath->WayPoints());
}

Tween TweenPathEffect::GoTo(const Vec2& place)
{
    // As it was drawn: what the way lies on may be turned, or shrunk to nothing just now.
    auto& [points, kind] = _tweenPath->Path();
    SetWayPoints(PathScaler::ScalePathFromToWithRotation(points, From(), place));
    return MoveAlong(*_target, _wps, DurationSeconds(), kind, _isLocal ? Space::Local : Space::World);
}

void TweenPathEffect::SetCurrentAsFrom()
{
    if (_tweenPath)
        SetFrom(_tweenPath->Object().Position());
    else
        Report(Severity::Error, "Invalid target value.");
}

void TweenPathEffect::SetCurrentAsTo()
{
    // An empty way has no last point to read, so it is reported just like a missing one.
    if (_tweenPath && !_tweenPath->WayPoints().empty())
        SetTo(_tweenPath->WayPoints().back());
    else
        Report(Severity::Error, "Invalid target value.");
}
}
