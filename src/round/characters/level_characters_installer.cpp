/*
 * Binds the characters of a level and whatever acts for them. The models come first, because the
 * checks for Reze and Diz resolve them from the container. InstallBindings adds views and
 * animations on top, while InstallCore stops at the models, the skill controller and Diz's
 * progression.
 */
#include "round/characters/level_characters_installer.h"

#include "engine/scene/settings.h"
#include "round/characters/diz/diz_character_progression_installer.h"
#include "round/characters/level_characters_controller.h"
#include "round/characters/level_characters_model_builder.h"
#include "round/characters/level_characters_reactivate_skills_controller.h"
#include "round/characters/reze/rat_animations_config.h"
#include "round/characters/reze/rat_controller.h"

namespace velmora
{
namespace
{
// Exists for its constructor, which registers the installer under its type; nothing refers to it
// by name.
const RegisterNamed<IInstaller, LevelCharactersInstaller> LevelCharactersInstallerRegistered;

// Diz needs both a non-empty list of checkpoints and a place among the level's characters. Call it
// after InstallModels, or his model is not there to be found.
bool IsDizAtWork(Container& container)
{
    auto& diz = container.Resolve<BubbleLevelVo>().DizCharacterProgressionConfig;
    return diz && !diz->empty() && HasCharacter(container.ResolveAll<LevelCharacterModel>(), CharacterId::Diz);
}

void InstallModels(Container& container)
{
    container.BindInstance(FindSettings<LevelCharactersConfig>("level/characters"));
    auto& level = container.Resolve<BubbleLevelVo>();
    // The level is a reference here, so the builder's case for a null level does not arise.
    for (auto& character : LevelCharactersModelBuilder::Build(&level, container.Resolve<BubbleLevelInitialGridItems>(),
                                                              container.Resolve<SpreadGridItemsConfig>()))
        container.BindInstance(character);
    container.Bind<LevelCharactersReactivateSkillsController>();
}
}

void LevelCharactersInstaller::InstallBindings(Container& container)
{
    InstallModels(container);
    container.BindInstance(FindSettings<RatAnimationsConfig>("level/rat_animations"));
    // RatController's constructor dereferences its search for Reze's model, so it may be bound
    // only when that model exists.
    if (HasCharacter(container.ResolveAll<LevelCharacterModel>(), CharacterId::Reze))
        container.Bind<RatController>().As<IRatController>();
    if (IsDizAtWork(container))
        DizCharacterProgressionInstaller().InstallBindings(container);
    container.Bind<LevelCharactersController>().As<IAsyncInitializable>();
    BindAsyncInitializableExecutionOrder<LevelCharactersController>(container, -1);
}

void LevelCharactersInstaller::InstallCore(Container& container)
{
    // RatController and LevelCharactersController are left out, as both work with views.
    InstallModels(container);
    if (IsDizAtWork(container))
        DizCharacterProgressionInstaller::InstallCore(container);
}
}
