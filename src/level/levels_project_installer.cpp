/*
 * Binds the project-wide models of levels, features and the player's record. Several bindings are
 * made with IfFree and so yield to one that exists already; replacements must therefore be
 * installed before this runs.
 */
#include "engine/scene/scene_manager.h"
#include "level/difficulty/luckiness_model.h"
#include "level/features/features_initializer.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_config_initializer.h"
#include "level/records/levels_model.h"
#include "level/records/levels_repository.h"
#include "level/records/succeeded_levels_model.h"
#include "level/records/win_streak_model.h"

namespace velmora
{
namespace
{
// Brings into the project which levels and features there are, and how the player did.
class LevelsProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<FeaturesModel>()
            .As<IFeaturesModel, IFeatureSwitches>()
            .With(std::vector<FeatureType>{FeatureType::Tutorials, FeatureType::Notifications})
            .IfFree();
        container.Bind<FeaturesInitializer>();
        // Who brings a catalogue of their own fills it, too.
        container.Bind<LevelsConfigInitializer>().IfFree<ILevelsRepository>();
        // Has to stay after LevelsConfigInitializer, whose condition asks whether
        // ILevelsRepository is still free. Bound the other way round, this repository would take
        // the place itself and the initializer would be left out, so nothing would fill the
        // catalogue.
        container.Bind<LevelsRepository>().As<ILevelsRepository>().IfFree();
        container.Bind<BubbleLevelVoFactory>();
        container.Bind<LevelsModel>().IfFree();
        container.Bind<FailedLevelsModel>();
        container.Bind<SucceededLevelsModel>();
        container.Bind<WinStreakModel>().IfFree();
        container.Bind<LuckinessModel>();
    }
};
const RegisterNamed<IInstaller, LevelsProjectInstaller> LevelsProjectInstallerRegistered;
}
}
