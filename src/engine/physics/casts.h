#pragma once

#include "engine/base/math.h"

#include <vector>

namespace engine
{
class Collider;

// Where a moving circle, or a ray, meets a collider.
struct CastHit
{
    engine::Collider* collider = nullptr;
    float distance = 0;
    Vec2 centroid; // where the circle's middle is then
    Vec2 normal;   // away from the collider
    explicit operator bool() const { return collider; }
};

// What stands in the way, and what is near. Bit n of a mask stands for the objects of layer n; triggers don't count.
// Answers come nearest first; of equally near ones the one that was there first.
namespace Casts
{
// What the circle touches already and moves away from doesn't stop it.
CastHit Circle(Vec2 origin, float radius, Vec2 direction, float distance, int layers);
CastHit Ray(Vec2 origin, Vec2 direction, float distance, int layers);

std::vector<Collider*> OverlapCircle(Vec2 center, float radius, int layers);
std::vector<Collider*> OverlapBox(const Rect& box, int layers);
}
}
