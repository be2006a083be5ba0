#pragma once

#include "engine/container/pool.h"
#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// The splash where a falling bubble has landed. There are many at once, so they are used again and again.
class BubbleDropEffectView : public Component
{
public:
    using Pool = engine::Pool<BubbleDropEffectView, Vec2, SceneObject&>;
    static PoolSetup<BubbleDropEffectView> TenReady();

    // Beside the bubble in the scene.
    void OnSpawned(Vec2 position, SceneObject& bubble, Pool& pool);

private:
    Task<> PlayAsync(Pool& pool);
};
}
