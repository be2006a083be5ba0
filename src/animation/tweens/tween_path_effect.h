#pragma once

#include "animation/tweens/transformation_effects.h"

namespace velmora
{
// A way that a designer has drawn, seen from its object.
class TweenPathComponent : public Component
{
public:
    static void Describe(Fields<TweenPathComponent>& fields);

    const TweenPath& Path() const { return _path; }
    std::vector<Vec2> WayPoints() const; // in the world

private:
    TweenPath _path;
};

// An object flies from place to place along a drawn way, which is turned and resized to lead there.
class TweenPathEffect final : public MoveEffect
{
public:
    static void Describe(Fields<TweenPathEffect>& fields);

    const Ref<TweenPathComponent>& TweenPath() const { return _tweenPath; }
    void SetTweenPath(Ref<TweenPathComponent> path) { _tweenPath = path; }
    bool IsLocal() const { return _isLocal; }
    // Each play takes those of the drawn way again.
    void SetWayPoints(std::vector<Vec2> points) { _wps = std::move(points); }

    // From where the drawn way lies, to where it ends.
    void SetCurrentAsFrom() override;
    void SetCurrentAsTo() override;

protected:
    void Awake() override;
    Tween GoTo(const Vec2& place) override;

private:
    Ref<TweenPathComponent> _tweenPath;
    std::vector<Vec2> _wps;
};
}
