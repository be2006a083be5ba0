/*
 * Binds what lives need, once for the lobby and once for a level. Both installers first ask
 * whether the feature is on and share InstallLives for the refill windows and the start command;
 * then each adds its own part: the counter in the lobby, the life at stake in a level.
 */
#include "economy/lives/lives_top_panel.h"
#include "economy/lives/refill_lives_controller.h"
#include "engine/scene/scene_manager.h"
#include "round/lives/level_start_command.h"
#include "round/lives/lives_level_controller.h"
#include "round/lives/refill_actions_providers.h"

namespace velmora
{
namespace
{
// What brings lost lives back, and asks for them before a level.
void InstallLives(Container& container)
{
    container.Bind<LivesFullWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    container.Bind<RefillLivesWindowPresenter>().As<IUIFrameWindowPresenter, IRefillLivesWindowController>().AsSelf();
    container.Bind<RefillLivesController>();
    // Bound only as the interface, so users depend on the question whether a level may start and
    // not on lives.
    container.Bind<LevelStartCommand>().As<ILevelStartCommand>();
}

// Brings lives into the lobby, with their counter.
class LivesLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // With the feature off nothing is bound here, the start command included.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Lives))
            return;
        InstallLives(container);
        container.Bind<LivesTopPanelController>().As<ILobbyHidableUIPresenter>().AsSelf();
        container.Bind<LobbyRefillActionsProvider>();
    }
};

// Lets a level cost one.
class LivesLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        // The level is passed along, so the answer can differ from one level to another and from
        // the lobby's.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Lives, &level))
            return;
        InstallLives(container);
        container.Bind<LivesLevelModel>();
        // Listens to the level and tells the model above when to take the life or give it back.
        container.Bind<LivesLevelController>();
        container.Bind<BubbleRefillActionsProvider>();
    }
};
const RegisterNamed<IInstaller, LivesLobbyInstaller> LivesLobbyInstallerRegistered;
const RegisterNamed<IInstaller, LivesLevelInstaller> LivesLevelInstallerRegistered;
}
}
