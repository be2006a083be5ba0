#pragma once

#include "engine/scene/component_type.h"

#include <optional>
#include <vector>

namespace engine
{
class Body;

// What gives an object a shape that casts and flying bodies meet. It is where its object is, at any moment.
class Collider : public Component
{
public:
    // All that work, in the order in which they began to.
    static const std::vector<Collider*>& All();
    static void Describe(Fields<Collider>& fields);

    // Bodies fly through a trigger and tell that they have entered it; casts don't see it.
    bool IsTrigger() const { return _isTrigger; }
    // The point of the shape that is nearest: the point itself when it lies inside.
    virtual Vec2 ClosestTo(Vec2 world) const = 0;
    // How far a moving circle gets until it meets the shape. It begins outside and comes nearer. Infinite when it
    // misses.
    virtual float DistanceTo(Vec2 origin, float radius, Vec2 direction) const = 0;
    // Quick answers that leave out most of what is far away. They may say yes to what is missed by a hair.
    virtual bool MayBeMetBy(Vec2 origin, float radius, Vec2 direction) const
    {
        static_cast<void>(origin), static_cast<void>(radius), static_cast<void>(direction);
        return true;
    }
    virtual bool MayBeWithin(Vec2 center, float radius) const
    {
        static_cast<void>(center), static_cast<void>(radius);
        return true;
    }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    bool _isTrigger = false;
};

class CircleCollider : public Collider
{
public:
    static void Describe(Fields<CircleCollider>& fields);

    // In the object's own space.
    float Radius() const { return _radius; }
    void SetRadius(float radius);
    float WorldRadius() const { return InWorld().radius; }

    Vec2 ClosestTo(Vec2 world) const override;
    float DistanceTo(Vec2 origin, float radius, Vec2 direction) const override;
    bool MayBeMetBy(Vec2 origin, float radius, Vec2 direction) const override;
    bool MayBeWithin(Vec2 center, float radius) const override;

private:
    struct Disc
    {
        Vec2 center;
        float radius = 0;
    };
    const Disc& InWorld() const;

    float _radius = 0.5f;
    // Hundreds are asked again and again, and most of them stand still.
    mutable Disc _inWorld;
    mutable std::optional<unsigned> _placement;
};

// Always upright, whatever its object's angle.
class BoxCollider : public Collider
{
public:
    static void Describe(Fields<BoxCollider>& fields);

    Vec2 Size() const { return _size; }
    void SetSize(Vec2 size) { _size = size; }
    Rect Bounds() const;

    Vec2 ClosestTo(Vec2 world) const override;
    float DistanceTo(Vec2 origin, float radius, Vec2 direction) const override;

private:
    Vec2 _size{1, 1};
};
}
