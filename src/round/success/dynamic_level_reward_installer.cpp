/*
 * Adds the parts that turn leftover shots into coins to a level's container, if the feature is on
 * for that level. Otherwise it binds nothing and leaves the coins model undecorated.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "round/goals/goal_to_coins_presenter.h"
#include "round/goals/level_complete_coins_model.h"
#include "round/success/coins_particle_controller.h"

namespace velmora
{
namespace
{
// Gives coins for the shots that are left, where this is switched on.
class DynamicLevelRewardInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Resolved during installation, so the level must be bound before this installer runs.
        auto& level = container.Resolve<BubbleLevelVo>();
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::DynamicLevelReward, &level))
            return;
        container.Bind<LevelCompleteShotsKeeper>();
        container.Bind<CoinsParticleController>();
        container.Bind<GoalToCoinsPresenter>();
        // Whoever asks for ILevelCompleteCoinsModel goes through the decorator and needs no
        // change.
        container.Decorate<ILevelCompleteCoinsModel, LevelCompleteDynamicCoinsModelDecorator>();
    }
};
const RegisterNamed<IInstaller, DynamicLevelRewardInstaller> DynamicLevelRewardInstallerRegistered;
}
}
