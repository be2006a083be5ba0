#include "engine/scene/scene_manager.h"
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
// Brings into a level those who watch it. It comes before the grid's items, since some do more beside a character, and
// after the rules, which say what can spread.
class LevelCharactersInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(FindSettings<LevelCharactersConfig>("level/characters"));
        container.BindInstance(FindSettings<RatAnimationsConfig>("level/rat_animations"));
        auto& level = container.Resolve<BubbleLevelVo>();
        for (auto& character : LevelCharactersModelBuilder::Build(
                 &level, container.Resolve<BubbleLevelInitialGridItems>(), container.Resolve<SpreadGridItemsConfig>()))
            container.BindInstance(character);
        auto characters = container.ResolveAll<LevelCharacterModel>();
        if (HasCharacter(characters, CharacterId::Reze))
            container.Bind<RatController>().As<IRatController>();
        if (auto& diz = level.DizCharacterProgressionConfig;
            diz && !diz->empty() && HasCharacter(characters, CharacterId::Diz))
            DizCharacterProgressionInstaller().InstallBindings(container);
        container.Bind<LevelCharactersController>().As<IAsyncInitializable>();
        BindAsyncInitializableExecutionOrder<LevelCharactersController>(container, -1);
        container.Bind<LevelCharactersReactivateSkillsController>();
    }
};
const RegisterNamed<IInstaller, LevelCharactersInstaller> LevelCharactersInstallerRegistered;
}
}
