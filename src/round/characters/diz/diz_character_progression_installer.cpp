/*
 * Binds Diz's progression into a container in two layers. InstallCore brings the rules: the model,
 * the controller, the matchers and their configs. InstallBindings adds the presenter and the
 * executor, which need his view.
 */
#include "round/characters/diz/diz_character_progression_installer.h"

#include "round/characters/diz/diz_character_progression_controller.h"
#include "round/characters/diz/diz_character_progression_grid_items_matcher.h"
#include "round/characters/diz/diz_character_progression_model.h"
#include "round/characters/diz/diz_character_progression_presenter.h"
#include "round/characters/diz/diz_character_throw_grid_item_action_executor.h"

namespace velmora
{
void DizCharacterProgressionInstaller::InstallBindings(Container& container)
{
    InstallCore(container);
    container.Bind<DizCharacterProgressionPresenter>();
    // This executor also consumes the full row after a throw, which the bindings of InstallCore
    // don't do.
    container.Bind<DizCharacterThrowGridItemActionExecutor>().As<IBubbleActionExecutor>();
}

void DizCharacterProgressionInstaller::InstallCore(Container& container)
{
    container.Bind<DizCharacterProgressionModel>().As<IDizCharacterProgressionModel>();
    container.Bind<DizCharacterProgressionController>();
    container.Bind<DizCharacterProgressionGridItemsMatcher>().As<IBubbleMatcher>();
    // Depends on the matcher bound above, as it reacts only to the throw which that one adds.
    container.Bind<UncoverDizCharacterProgressionGridItemsMatcher>().As<IBubbleMatcher>();
    container.Bind<DizCharacterProgressionGridItemsConfig>();
    container.Bind<UncoverDizCharacterProgressionGridItemsConfig>();
}
}
