#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "lobby/levels_milestone/levels_milestone_notifications.h"
#include "lobby/levels_milestone/levels_milestone_panel.h"

namespace velmora
{
namespace
{
// Whether the player is to reach for milestones. The table is read before anybody looks into it.
bool InstallMilestones(Container& container)
{
    if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::LevelsMilestone))
        return false;
    container.Bind<LevelsMilestoneConfigurationService>().As<ILevelsMilestoneConfigurationService>().IfFree();
    container.Bind<LevelsMilestoneConfigInitializer>();
    container.Bind<LevelsMilestonePanelPresenter>();
    return true;
}

class LevelsMilestoneLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!InstallMilestones(container))
            return;
        container.Bind<LevelsMilestoneModel>();
        container.Bind<LevelsMilestoneRewardsController>();
        container.Bind<LevelsMilestoneRewardsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        if (container.Has<INotificationsController>())
            container.Bind<LevelsMilestoneLobbyNotificationController>();
    }
};

class LevelsMilestoneLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (InstallMilestones(container) && container.Has<INotificationsController>())
            container.Bind<LevelsMilestoneLevelNotificationController>();
    }
};
const RegisterNamed<IInstaller, LevelsMilestoneLobbyInstaller> LevelsMilestoneLobbyInstallerRegistered;
const RegisterNamed<IInstaller, LevelsMilestoneLevelInstaller> LevelsMilestoneLevelInstallerRegistered;
}
}
