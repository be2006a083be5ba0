#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "level/records/levels_model.h"
#include "round/pre_level_boosters/bag_of_blasts_pre_level_booster_controller.h"
#include "round/pre_level_boosters/extra_swap_pre_level_booster_controller.h"
#include "round/pre_level_boosters/pre_level_boosters_controller.h"
#include "round/pre_level_boosters/super_charge_pre_level_booster_controller.h"

namespace velmora
{
namespace
{
// Lets a level begin with the boosters that were chosen for it. It comes after all that puts the grid in place: they
// choose among the bubbles that hang there.
class PreLevelBoosterInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::PreLevelBoosters, &level))
            return;
        // What was chosen for a level isn't meant for a tournament, which is played without boosters.
        if (container.Resolve<LevelsModel>().LevelType == LevelType::Tournaments)
            container.Resolve<PreLevelBoosterModel>().SelectedPreLevelBoosters.clear();
        if (container.Has<IChargeableBoosterModel>())
            container.Bind<SuperChargePreLevelBoosterController>().As<IPreLevelBoosterController>();
        container.Bind<BagOfBlastsPreLevelBoosterController>().As<IPreLevelBoosterController>();
        container.Bind<ExtraSwapPreLevelBoosterController>().As<IPreLevelBoosterController>();
        container.Bind<PreLevelBoostersController>();
    }
};
const RegisterNamed<IInstaller, PreLevelBoosterInstaller> PreLevelBoosterInstallerRegistered;
}
}
