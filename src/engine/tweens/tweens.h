#pragma once

#include "engine/base/math.h"
#include "engine/scene/tinted.h"
#include "engine/tweens/path.h"
#include "engine/tweens/tween.h"

#include <functional>
#include <vector>

// What can be changed little by little. Tween says how: with which ease, how often, after which delay.
namespace engine
{
class SceneObject;

// Where a position or an angle is measured.
enum class Space : int
{
    World,
    Local,
    Anchored // a rectangle's distance from its anchors
};

Tween Move(SceneObject& object, Vec2 to, float seconds, Space space = Space::World);
Tween MoveX(SceneObject& object, float to, float seconds, Space space = Space::World);
Tween MoveY(SceneObject& object, float to, float seconds, Space space = Space::World);
// Starting where the object is.
Tween MoveAlong(SceneObject& object, std::vector<Vec2> points, float seconds, PathKind kind = PathKind::CatmullRom,
                Space space = Space::World);
// By way of places, each given by its distance from where the object is when it begins, in its parent's space. They
// are reached at an even pace, whatever the ease.
Tween MoveThrough(SceneObject& object, std::vector<Vec2> distances, float secondsEach);

Tween Scale(SceneObject& object, Vec2 to, float seconds);
Tween Scale(SceneObject& object, float to, float seconds);
Tween ScaleX(SceneObject& object, float to, float seconds);
Tween ScaleY(SceneObject& object, float to, float seconds);

enum class RotateMode : int
{
    Shortest, // the shorter way round
    Full,     // through all the degrees between: from 0 to 720 are two turns
    Add       // by so many degrees
};
Tween Rotate(SceneObject& object, float degrees, float seconds, RotateMode mode = RotateMode::Shortest,
             Space space = Space::Local);

// Knocks the object out of its place, from where it swings back, `vibrato` times a second (at least once). With an
// elasticity of 1 it swings as far to the other side, with 0 not at all. The ease shapes each swing.
Tween PunchPosition(SceneObject& object, Vec2 by, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchScale(SceneObject& object, Vec2 by, float seconds, int vibrato = 10, float elasticity = 1);
// Jerks the object about, less and less, up to so many degrees away from a straight to and fro.
Tween ShakePosition(SceneObject& object, Vec2 strength, float seconds, int vibrato = 10, float randomness = 90);

Tween Fade(ITinted& target, float alpha, float seconds);
Tween Tint(ITinted& target, Color color, float seconds);

// For whatever else can be set. The owner is who the function needs.
Tween Number(const TweenOwner& owner, float from, float to, float seconds, std::function<void(float)> set);
Tween Count(const TweenOwner& owner, long long from, long long to, float seconds, std::function<void(long long)> set);
}
