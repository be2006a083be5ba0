/*
 * Carries out the pop of two kinds of potion. The frost potion is handled here from start to end:
 * pop, throw, frost, fading particles, last pop. The sink potion only sets the water going and
 * leaves its pop to the default executor.
 */
#include "items/potions/potion_executors.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/physics/collider.h"
#include "items/grid_items_installer.h"
#include "items/potions/cheese_view.h"
#include "level/characters/level_character_model.h"

namespace velmora
{
namespace
{
void InstallPotions(Container& container)
{
    if (HasCharacter(container.ResolveAll<LevelCharacterModel>(), CharacterId::Reze))
        container.Bind<FrostPotionGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem PotionsRegistered("potions", InstallPotions);
}

Task<> FrostPotionGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                                    std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    // Reported before the first wait, so the throw doesn't hold up whoever waits for the
    // synchronous part.
    syncPartOfGridItemCompleted();
    view->Pop(false, true);
    view->Object().Require<Collider>().SetEnabled(false);
    auto& cheese = view->Object().Require<CheeseView>();
    auto token = context->CancellationToken();
    co_await cheese.ThrowAsync(_rat->AimPoint(), token);
    // Comes after the burst has ended, and nothing waits for it, so the particles fade meanwhile.
    // A throw that ends in an exception never gets here.
    Forget(_rat->FrostAsync());
    co_await cheese.PlayParticlesFadeEffect(token);
    // The view may have been destroyed during the waits, so the Ref is tested first.
    if (view)
        view->Pop(true, false);
}

Task<> SinkPotionPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext context,
                                           std::function<void()> syncPartOfGridItemCompleted)
{
    // Not awaited, so the pop doesn't wait for the water.
    Forget(_water.TryDrainWaterAsync());
    _water.MarkPopped();
    return _defaultGridItemPopExecutor.ExecuteAsync(id, std::move(context), std::move(syncPartOfGridItemCompleted));
}
}
