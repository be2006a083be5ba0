#pragma once

#include "engine/scene/scene_object.h"
#include "engine/tasks/task.h"
#include "engine/visuals/camera.h"
#include "game.h"

namespace velmora
{
// Even changes in game time, for who has no need of a tween. The first frame shows the beginning.
Task<> LocalScaleRoutine(SceneObject& object, Vec2 scale, float duration);
Task<> MoveRoutine(SceneObject& object, Vec2 position, float duration);
Task<> OrthographicSizeRoutine(Camera& camera, float size, float duration);
}
