/*
 * Pops a snowflake in place: the middle and the remaining arms break together, and the object is
 * destroyed when their effects have ended. Also binds the controller that gives the arms and
 * breaks them one by one.
 */
#include "items/snowflake/snowflake_grid_item_pop_executor.h"

#include "engine/physics/collider.h"
#include "foundation/sound/play_sound.h"
#include "items/grid_items_installer.h"
#include "items/snowflake/snowflake_controller.h"

namespace velmora
{
namespace
{
void InstallSnowflake(Container& container)
{
    container.Bind<SnowflakeController>().As<ILevelInitializable>();
    container.Bind<SnowflakeGridItemPopExecutor>().As<IGridItemPopExecutor>();
}
const RegisterItem SnowflakeKindRegistered("snowflake", InstallSnowflake);
}

Task<> SnowflakeGridItemPopExecutor::ExecuteAsync(GridItemId id, ExecutionContext,
                                                  std::function<void()> syncPartOfGridItemCompleted)
{
    Ref<IBubbleView> view = _bubbleViewsRepository.Get(id);
    auto effect = view->Object().Require<Snowflake>().PlayCenterPopEffectAsync();
    PlaySound(_signalBus, Snowflake::SnowflakeSoundName, MixerGroups::FX);
    view->Pop(false, false);
    view->Object().Require<Collider>().SetEnabled(false);
    // Reported before the effects are awaited, so they don't hold up the synchronous part.
    syncPartOfGridItemCompleted();
    co_await effect;
    if (view)
        view->Object().Destroy();
}
}
