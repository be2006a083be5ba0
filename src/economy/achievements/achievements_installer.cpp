/*
 * Two installers are registered here to fill a container with the achievements classes.
 * InstallBindings asks the features model first and hands over to the virtual Install only when
 * achievements are enabled, so one check guards both installers. The level version adds its own
 * binding to those of the base.
 */
#include "economy/achievements/achievements_service.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"

namespace velmora
{
namespace
{
// Brings into a scene what players can reach.
class AchievementsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Achievements))
            Install(container);
    }

protected:
    virtual void Install(Container& container)
    {
        container.Bind<AchievementsConfigurationService>().As<IAchievementsConfigurationService>().IfFree();
        container.Bind<AchievementsConfigurationInitializer>().Order(-10);
        container.Bind<UserAchievementsModel>().As<IUserAchievementsModel>().IfFree();
        container.Bind<AchievementsService>();
        container.Bind<AchievementsAutoCollector>();
    }
};

class LevelAchievementsInstaller : public AchievementsInstaller
{
    void Install(Container& container) override
    {
        // The base call brings the configuration service and the user's model, both of which the
        // unlocker takes in its constructor.
        AchievementsInstaller::Install(container);
        container.Bind<StartLevelAchievementUnlocker>();
    }
};
const RegisterNamed<IInstaller, AchievementsInstaller> AchievementsInstallerRegistered;
const RegisterNamed<IInstaller, LevelAchievementsInstaller> LevelAchievementsInstallerRegistered;
}
}
