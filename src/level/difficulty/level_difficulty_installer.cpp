#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/difficulty/bubble_level_challenge_controller.h"
#include "level/difficulty/option_selector.h"
#include "level/features/features_model.h"

namespace velmora
{
namespace
{
// Brings luck into a level, which helps those who fall behind.
class LevelDifficultyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<ChallengeModel>();
        // It judges a shot by the level's record, so it hears of each after the level itself.
        container.Bind<BubbleLevelChallengeController>().Order(1);
        auto& level = container.Resolve<BubbleLevelVo>();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AdaptiveUserChallenge, &level))
            container.Bind<LuckinessOptionSelector>().As<IOptionSelector>().IfFree();
        else
            container.Bind<RandomOptionSelector>().As<IOptionSelector>().IfFree();
    }
};
const RegisterNamed<IInstaller, LevelDifficultyInstaller> LevelDifficultyInstallerRegistered;
}
}
