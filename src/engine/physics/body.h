#pragma once

#include "engine/events/event.h"
#include "engine/scene/component_type.h"
#include "engine/scene/layer_mask.h"

#include <optional>

namespace engine
{
class Collider;

// Lets an object with a circle collider fly: straight on or falling, off walls like light off a mirror. It rests until
// it is pushed.
class Body : public Component
{
public:
    static constexpr float Gravity = 9.81f;

    static void Describe(Fields<Body>& fields);

    // It has met an obstacle and bounces off, unless a listener stops it.
    Event<Collider&> Collided;
    // It has flown into a trigger.
    Event<Collider&> TriggerEntered;

    // In world units a second.
    void Push(Vec2 velocity);
    void Stop();
    bool IsFlying() const { return _velocity.has_value(); }
    Vec2 Velocity() const { return _velocity.value_or(Vec2{}); }

    float GravityScale() const { return _gravityScale; }
    void SetGravityScale(float scale) { _gravityScale = scale; }
    // Bit n stands for the objects of layer n. All others it flies through.
    int Obstacles() const { return _obstacles.bits; }
    void SetObstacles(int layers) { _obstacles.bits = layers; }

protected:
    void Update() override;

private:
    void Fly(Vec2 way);
    void EnterTriggers(Vec2 from);

    std::optional<Vec2> _velocity;
    std::optional<Vec2> _last; // where this flight had come to; what it hangs on may have moved it since
    float _gravityScale = 0;
    LayerMask _obstacles;
};
}
