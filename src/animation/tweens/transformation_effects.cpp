/*
 * Scales, moves and turns scene objects, by values given outright or read from other objects. Put
 * places the target at once and GoTo builds the tween; effects that must first work out where they
 * begin or end do so in Create, just before the tween is made. MoveByEffect carries its place over
 * from one play to the next through From().
 */
#include "animation/tweens/transformation_effects.h"

namespace velmora
{
namespace
{
const RegisterComponent<ScaleEffect> ScaleEffectRegistered;
const RegisterComponent<MoveEffect> MoveEffectRegistered;
const RegisterComponent<MoveEffectTransform> MoveEffectTransformRegistered;
const RegisterComponent<MoveByEffect> MoveByEffectRegistered;
const RegisterComponent<MoveEffectRectTransform> MoveEffectRectTransformRegistered;
const RegisterComponent<RotationEffect> RotationEffectRegistered;
}

template <class Value>
void PlacementEffect<Value>::SetCurrentAsFrom()
{
    // Current() reads through the target, so it may only be called once there is one; without it
    // the old value stays and an error is reported.
    if (this->_target)
        this->SetFrom(Current());
    else
        this->Report(Severity::Error, "Invalid target value.");
}

template <class Value>
void PlacementEffect<Value>::SetCurrentAsTo()
{
    if (this->_target)
        this->SetTo(Current());
    else
        this->Report(Severity::Error, "Invalid target value.");
}

// The two methods above are defined here and not in the header, so other sources link to these
// instances. Another Value type needs its own line.
template class PlacementEffect<Vec2>;
template class PlacementEffect<float>;

// ---- ScaleEffect

void ScaleEffect::Describe(Fields<ScaleEffect>& fields)
{
    fields.Of<TargetEffect<Vec2, SceneObject>>();
}

// ---- MoveEffect

void MoveEffect::Describe(Fields<MoveEffect>& fields)
{
    fields.Of<TargetEffect<Vec2, SceneObject>>()("isLocal", &MoveEffect::_isLocal);
}

void MoveEffect::Put(const Vec2& place)
{
    if (_isLocal)
        _target->SetLocalPosition(place);
    else
        _target->SetPosition(place);
}

Tween MoveEffect::GoTo(const Vec2& place)
{
    return Move(*_target, place, DurationSeconds(), _isLocal ? Space::Local : Space::World);
}

// ---- MoveEffectTransform

void MoveEffectTransform::Describe(Fields<MoveEffectTransform>& fields)
{
    fields.Of<MoveEffect>()("fromTransform", &MoveEffectTransform::_fromTransform);
    fields("toTransform", &MoveEffectTransform::_toTransform);
}

Tween MoveEffectTransform::Create()
{
    // Places are read anew each time a tween is created, so objects that have moved since count
    // where they are now. An empty reference leaves the value that was set before.
    if (_fromTransform)
        SetFrom(PlaceOf(*_fromTransform));
    if (_toTransform)
        SetTo(PlaceOf(*_toTransform));
    return MoveEffect::Create();
}

// In the space in which the target moves.
Vec2 MoveEffectTransform::PlaceOf(const SceneObject& object) const
{
    // A local move needs the place as the target's parent sees it. Without a parent, or for a move
    // in the world, the world position serves as it is.
    SceneObject* parent = _target->Parent();
    return _isLocal && parent ? parent->ToLocal(object.Position()) : object.Position();
}

// ---- MoveByEffect

void MoveByEffect::Describe(Fields<MoveByEffect>& fields)
{
    fields.Of<MoveEffect>();
}

void MoveByEffect::OnCompleted()
{
    // The place reached becomes the next start: from (1, 0) by (3, 0) ends at (4, 0), and the next
    // play leads to (7, 0).
    SetFrom(_isLocal ? _target->LocalPosition() : _target->Position());
}

// ---- MoveEffectRectTransform

void MoveEffectRectTransform::Describe(Fields<MoveEffectRectTransform>& fields)
{
    fields.Of<MoveEffect>()("isRelative", &MoveEffectRectTransform::_isRelative);
}

Tween MoveEffectRectTransform::Create()
{
    // A relative move starts where the target is, so nothing has to be put in place; otherwise the
    // target jumps to From() first. With a start of (10, 0) and To() of (5, 0), the relative move
    // leads to (15, 0), the other to (5, 0).
    if (_isRelative)
        SetFrom(_isLocal ? _target->LocalPosition() : _target->Position());
    else
        Put(From());
    return Move(*_target, _isRelative ? From() + To() : To(), DurationSeconds(), Space::Anchored);
}

// ---- RotationEffect

void RotationEffect::Describe(Fields<RotationEffect>& fields)
{
    fields.Of<TargetEffect<float, SceneObject>>()("isLocal", &RotationEffect::_isLocal);
    fields("rotationMode", &RotationEffect::_rotationMode);
}

void RotationEffect::Put(const float& angle)
{
    if (_isLocal)
        _target->SetLocalAngle(angle);
    else
        _target->SetAngle(angle);
}

Tween RotationEffect::GoTo(const float& angle)
{
    return Rotate(*_target, angle, DurationSeconds(), _rotationMode, _isLocal ? Space::Local : Space::World);
}
}
