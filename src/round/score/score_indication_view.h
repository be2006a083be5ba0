#pragma once

#include "animation/effect.h"
#include "engine/container/pool.h"
#include "engine/visuals/text_renderer.h"

namespace velmora
{
// The points, or anything else that counts, that rise where they were earned. There are many at once, so the labels are
// used again and again.
class ScoreIndicationView : public Component
{
public:
    using Pool = engine::Pool<ScoreIndicationView, int, Vec2, SceneObject*>;
    static PoolSetup<ScoreIndicationView> TenReady(std::string templateName = "ScoreIndicationView");
    static void Describe(Fields<ScoreIndicationView>& fields);

    // At a place in the world, beside the item that has earned them if there is one.
    void OnSpawned(int value, Vec2 position, SceneObject* parent, Pool& pool);
    void OnDespawned() { _pool = nullptr; }
    // Back to its pool, if it isn't there.
    void Dispose();

private:
    Task<> PlaySpawnEffect();

    Ref<Effect> _spawnEffect;
    Ref<TextRenderer> _scoreIndicationText;
    std::string _prefix;
    Pool* _pool = nullptr;
};
}
