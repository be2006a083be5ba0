/*
 * Plays a splash from a pool: a spawned effect moves next to the bubble, starts its sound if it
 * has one, and goes back to the pool once its particles are gone. The pool's setup creates the
 * effects from a template under one common object.
 */
#include "grid/views/bubble_drop_effect_view.h"

#include "engine/scene/template.h"
#include "engine/sound/audio_source.h"
#include "engine/tasks/waits.h"
#include "engine/visuals/particle_system.h"

#include <algorithm>

namespace velmora
{
namespace
{
const RegisterComponent<BubbleDropEffectView> BubbleDropEffectViewRegistered;
}

PoolSetup<BubbleDropEffectView> BubbleDropEffectView::TenReady()
{
    // The lambda is mutable because it keeps the group between calls. The first effect creates it,
    // and so does a later one if the group has been destroyed meanwhile.
    return {10, [group = Ref<SceneObject>()](Container& container) mutable -> Ref<BubbleDropEffectView>
            {
                if (!group)
                    group = SceneObject::Create("BubbleDropEffectView");
                return Template<BubbleDropEffectView>("BubbleDrop").Create(group.Get(), &container);
            }};
}

void BubbleDropEffectView::OnSpawned(Vec2 position, SceneObject& bubble, Pool& pool)
{
    // The parent comes first, so that the position set next holds whatever the new parent's own
    // place is.
    Object().SetParent(bubble.Parent());
    Object().SetPosition(position);
    if (auto* sound = Object().Get<AudioSource>())
        sound->Play();
    Forget(PlayAsync(pool));
}

Task<> BubbleDropEffectView::PlayAsync(Pool& pool)
{
    // Collected once and copied into the condition. With no particle systems the wait is over at
    // once, and the length of the sound doesn't count.
    auto drops = Object().GetAllInChildren<ParticleSystem>();
    co_await WaitUntil([=] { return std::ranges::none_of(drops, &ParticleSystem::IsAlive); }, Token());
    pool.Despawn(*this);
}
}
