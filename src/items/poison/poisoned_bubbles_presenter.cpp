/*
 * Binds what poison needs in a level and marks the poison that the level begins with as there from
 * the start. The presenter and the executor have separate conditions, so a level can have either
 * one alone.
 */
#include "items/poison/poisoned_bubbles_presenter.h"

#include "actions/matchers/spread_grid_items_config.h"
#include "items/grid_items_installer.h"
#include "items/poison/poison_add_grid_item_executor.h"
#include "items/poison/poison_view.h"
#include "level/characters/level_character_model.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"

namespace velmora
{
namespace
{
void InstallPoison(Container& container)
{
    auto& spreading = container.Resolve<SpreadGridItemsConfig>().SpreadingTypes;
    if (container.Resolve<BubbleLevelInitialGridItems>().Has(spreading))
        container.Bind<PoisonedBubblesPresenter>().As<ILevelInitializable>();
    if (HasCharacter(container.ResolveAll<LevelCharacterModel>(), CharacterId::Reze))
        container.Bind<PoisonAddGridItemExecutor>().As<IAddGridItemExecutor>();
}
const RegisterItem PoisonRegistered("poison", InstallPoison);
}

void PoisonedBubblesPresenter::InitializeLevel()
{
    // Spreading types other than Poisoned can get the presenter bound too; the loop then finds
    // nothing to mark.
    for (auto* view : _bubbleViewsRepository.GetByType(GridItemType::Poisoned))
        view->Object().GetInChildren<PoisonView>(true)->IsExistFromStart = true;
}
}
