#pragma once

#include "animation/tweens/from_to_effect.h"

namespace velmora
{
// Moves, turns or resizes an object.
template <class Value>
class PlacementEffect : public TargetEffect<Value, SceneObject>
{
public:
    void SetTarget(Ref<SceneObject> target) { this->_target = target; }
    // For who composes effects: as the target is now.
    virtual void SetCurrentAsFrom();
    virtual void SetCurrentAsTo();

protected:
    std::string Name() const override { return "Tween Effect"; }
    virtual Value Current() const = 0;
};
using TransformationTweenEffect = PlacementEffect<Vec2>;

class ScaleEffect final : public TransformationTweenEffect
{
public:
    static void Describe(Fields<ScaleEffect>& fields);

protected:
    void Put(const Vec2& scale) override { _target->SetLocalScale(scale); }
    Tween GoTo(const Vec2& scale) override { return Scale(*_target, scale, DurationSeconds()); }
    Vec2 Current() const override { return _target->LocalScale(); }
};

// From place to place, as seen from the target's parent or in the world.
class MoveEffect : public TransformationTweenEffect
{
public:
    static void Describe(Fields<MoveEffect>& fields);

protected:
    void Put(const Vec2& place) override;
    Tween GoTo(const Vec2& place) override;
    Vec2 Current() const override { return _target->LocalPosition(); }

    bool _isLocal = true;
};

// From one object to another, where they are as it begins. It stays there.
class MoveEffectTransform final : public MoveEffect
{
public:
    static void Describe(Fields<MoveEffectTransform>& fields);

    const Ref<SceneObject>& FromTransform() const { return _fromTransform; }
    const Ref<SceneObject>& ToTransform() const { return _toTransform; }
    void SetToTransform(Ref<SceneObject> object) { _toTransform = object; }

protected:
    Tween Create() override;
    void OnCompleted() override {}

private:
    Vec2 PlaceOf(const SceneObject& object) const;

    Ref<SceneObject> _fromTransform;
    Ref<SceneObject> _toTransform;
};

// By a distance, `to`. Once completed, the next play goes on from there.
class MoveByEffect final : public MoveEffect
{
public:
    static void Describe(Fields<MoveByEffect>& fields);

protected:
    Tween GoTo(const Vec2& distance) override { return MoveEffect::GoTo(From() + distance); }
    void OnCompleted() override;
};

// Moves a widget by its distance from its anchors.
class MoveEffectRectTransform final : public MoveEffect
{
public:
    static void Describe(Fields<MoveEffectRectTransform>& fields);

protected:
    Tween Create() override;

private:
    bool _isRelative = false; // by a distance, `to`, from where it is
};

// From angle to angle, in degrees.
class RotationEffect final : public PlacementEffect<float>
{
public:
    static void Describe(Fields<RotationEffect>& fields);

protected:
    void Put(const float& angle) override;
    Tween GoTo(const float& angle) override;
    void OnCompleted() override { Put(RewindOnComplete() ? From() : To()); }
    float Current() const override { return _target->LocalAngle(); }

private:
    RotateMode _rotationMode = RotateMode::Shortest;
    bool _isLocal = true;
};
}
