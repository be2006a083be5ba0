/*
 * Binds the parts of the win streak, one installer for the lobby and one for a level. Both bind
 * nothing while the feature is off. In a level, keeping the streak and showing its outcome are
 * bound even at a streak of 0, but the rewards need a streak to pay for them.
 */
#include "engine/scene/scene_manager.h"
#include "round/win_streak/will_lose_win_streak_tooltip.h"
#include "round/win_streak/win_streak_level_complete_panel.h"
#include "round/win_streak/win_streak_level_controller.h"
#include "round/win_streak/win_streak_rewards_controller.h"
#include "round/win_streak/win_streak_status_panel.h"

namespace velmora
{
namespace
{
// Shows the player of the next level which pot waits there.
class WinStreakLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::WinStreak))
            return;
        container.Bind<WinStreakStatusPanelController>();
        container.Bind<WinStreakInfoPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    }
};

// Lets a level count for the win streak.
class WinStreakLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        // Asks with the level at hand, so the answer may differ from the lobby's.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::WinStreak, &level))
            return;
        container.Bind<WinStreakLevelController>();
        // Decided once, while binding: a streak won in this level brings its rewards in the next.
        // A level with a tutorial begins without them.
        if (container.Resolve<WinStreakModel>().Streak() > 0 && !container.Resolve<LevelsModel>().LevelTutorialVo)
            InstallRewards(container);
        container.Bind<WinStreakLevelCompletePanelController>();
        container.Bind<WillLoseWinStreakTooltipPresenter>().As<IQuitConfirmationTooltipController>().AsSelf();
    }

private:
    // The rewards controller takes the other two by reference, so they belong together.
    static void InstallRewards(Container& container)
    {
        container.Bind<WinStreakPotArrival>();
        container.Bind<WinStreakButterflies>();
        container.Bind<WinStreakRewardsController>();
    }
};
const RegisterNamed<IInstaller, WinStreakLobbyInstaller> WinStreakLobbyInstallerRegistered;
const RegisterNamed<IInstaller, WinStreakLevelInstaller> WinStreakLevelInstallerRegistered;
}
}
