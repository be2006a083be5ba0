#include "grid/views/bubble_drop_effect_view.h"

#include "engine/tasks/waits.h"
#include "engine/visuals/particle_system.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<BubbleDropEffectView> Registered;
}

void BubbleDropEffectView::OnSpawned(Vec2 position, SceneObject& bubble, Pool& pool)
{
    Object().SetParent(bubble.Parent());
    Object().SetPosition(position);
    Forget(PlayAsync(pool));
}

Task<> BubbleDropEffectView::PlayAsync(Pool& pool)
{
    auto drops = Object().GetAllInChildren<ParticleSystem>();
    co_await WaitUntil([=] { return std::ranges::none_of(drops, &ParticleSystem::IsAlive); }, Token());
    pool.Despawn(*this);
}
}
