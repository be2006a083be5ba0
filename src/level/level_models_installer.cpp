/*
 * Binds the objects that hold the state of a level being played, each in the level's container.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/lead_up/lead_up_model.h"
#include "level/search/root_navigator.h"
#include "level/session/bubble_level_interaction_model.h"
#include "level/session/bubble_level_model.h"
#include "level/session/level_animation_model.h"
#include "level/session/out_of_moves_model.h"

namespace velmora
{
namespace
{
// Brings into a level what is known of it while it is played.
class LevelModelsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Gives way to a BubbleLevelModel that is already bound, so a replacement has to be
        // installed earlier.
        container.Bind<BubbleLevelModel>().IfFree();
        container.Bind<BubbleLevelInteractionModel>();
        container.Bind<OutOfMovesModel>();
        container.Bind<LevelAnimationModel>();
        // Bound under the interface as well, so that it is found among the ILevelInitializable
        // objects and can still be asked for by its own type.
        container.Bind<LevelAnimationManager>().As<ILevelInitializable>().AsSelf();
        container.Bind<LeadUpModel>();
        container.Bind<RootNavigator>();
    }
};
const RegisterNamed<IInstaller, LevelModelsInstaller> LevelModelsInstallerRegistered;
}
}
