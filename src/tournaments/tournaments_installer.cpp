/*
 * Binds the services, models, windows and controllers of the tournaments for the lobby, group by
 * group, when the feature is on. Tables come first, then what has been played, the screen, the
 * rewards and the reports. Some bindings carry an explicit order that overrules their place here,
 * so moving a line or changing a number can change who starts before whom.
 */
#include "engine/scene/scene_manager.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "level/features/features_model.h"
#include "tournaments/debug/tournaments_debug_options_model.h"
#include "tournaments/first/first_tournament.h"
#include "tournaments/first/tournaments_ftue_enter_name_controller.h"
#include "tournaments/played/tournaments_history_timer.h"
#include "tournaments/played/tournaments_status_controller.h"
#include "tournaments/reports/leaderboard_window_analytics_tracker.h"
#include "tournaments/rewards/tournament_rewards_tooltip_controller.h"
#include "tournaments/screen/tournaments_lobby_autoscroll_controller.h"
#include "tournaments/screen/tournaments_lobby_controller.h"
#include "tournaments/screen/tournaments_panel_controller.h"

namespace velmora
{
namespace
{
// Brings the tournaments into the lobby. What is saved is read first, at -1; then the order here counts: who fills the
// list of tournaments comes before who ends the first one and before who tells how far each is.
class TournamentsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // With the feature off none of these types is bound, so code that works without
        // tournaments can't ask the container for them.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tournaments))
            return;
        InstallTables(container);
        InstallPlayed(container);
        InstallScreen(container);
        InstallRewards(container);
        InstallReports(container);
    }

private:
    static void InstallTables(Container& container)
    {
        // IfFree gives way to a binding of the same interface that is already there, so another
        // installer can bring its own.
        container.Bind<TournamentsConfigurationService>().As<ITournamentsConfigurationService>().IfFree();
        // Lower numbers go first, so at -2 the configuration is ready before the saved data is
        // read at -1.
        container.Bind<TournamentsConfigurationInitializer>().Order(-2);
        container.Bind<TournamentsLevelService>();
        container.Bind<RankConfigurationService>().As<IRankConfigurationService>().IfFree();
        container.Bind<RanksCalculator>();
    }

    static void InstallPlayed(Container& container)
    {
        // This one, the history and the recently played level share -1, ahead of everything
        // without a number.
        container.Bind<LeaderboardPayloadService>().Order(-1);
        container.Bind<LeaderboardPayloadGenerator>();
        container.Bind<TournamentActiveLevelModel>().IfFree();
        container.Bind<TournamentEntryFee>();
        container.Bind<TournamentsHistoryModel>().Order(-1);
        container.Bind<TournamentsRecentlyPlayedLevelService>().Order(-1);
        container.Bind<TournamentsModel>();
        container.Bind<TournamentsFtueModel>();
        container.Bind<TournamentsFtueModelInitializer>();
        // Stands above the status controller, which needs the list of tournaments to be filled.
        // Keep that when adding lines.
        container.Bind<TournamentsModelInitializer>();
        container.Bind<TournamentLevelLoader>();
        container.Bind<TournamentsAnalyticsTracker>();
        container.Bind<TournamentFinisher>();
        container.Bind<TournamentFtueHistoryController>();
        container.Bind<TournamentsHistoryTimer>();
        container.Bind<TournamentsFtueEnterNameController>();
        container.Bind<TournamentsStatusModel>();
        container.Bind<TournamentsStatusController>();
    }

    static void InstallScreen(Container& container)
    {
        container.Bind<LeaderboardWindowController>();
        // Windows are bound twice: by the interface, so that they can be found together as
        // windows, and as themselves, because controllers take the exact type.
        // PendingResultsWindowController, for one, takes PendingResultsWindowPresenter.
        container.Bind<LeaderboardWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TournamentsInfoWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TournamentPreviewWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TournamentsRulesWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<OutOfTicketsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TournamentsPanelController>();
        // The lobby gets it as one of its screens, and TournamentsPanelController gets it by its
        // own type.
        container.Bind<TournamentsPanelPresenter>().As<ILobbyScreen>().AsSelf();
        container.Bind<TournamentTicketsProvider>();
        container.Bind<PendingResultsWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<PendingResultsWindowController>();
        container.Bind<TournamentsLobbyController>();
        // Decided once, while installing: the controller exists only if the player came here from
        // a level.
        if (container.Resolve<ISceneLoaderHistory>().CameFrom(SceneNames::Level))
            container.Bind<TournamentsLobbyAutoscrollController>();
        // PendingResultsWindowController adds its entry to this queue in Initialize(). The queue's
        // controller has order 3, after those without a number, so such entries are already in
        // when it starts.
        container.Bind<TournamentsLobbyActionsQueue>();
        container.Bind<TournamentsLobbyActionsQueueController>().Order(3);
    }

    static void InstallRewards(Container& container)
    {
        // Both settings are looked up right here, during installing, and bound as finished
        // objects.
        container.BindInstance(FindSettings<LeaderboardSettings>("leaderboard_trophies"));
        container.BindInstance(FindSettings<TournamentsChestsViewConfig>("tournament_chests"));
        // The panel's presenter takes these too, and hands them to each card for its prize pool.
        container.Bind<TournamentRewardViews>();
        container.Bind<TournamentsRewardsPopupTargetsProvider>();
        container.Bind<TournamentsRewardsPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<TournamentRewardsTooltipController>();
    }

    static void InstallReports(Container& container)
    {
        // Bound by its interface alone, so it can't be resolved by its own type.
        container.Bind<LeaderboardWindowAnalyticsTracker>().As<IWindowAnalyticsTracker>();
        // Debug options are left out of other builds altogether.
        if (EngineCloudBuildInfoConfig::Current().IsDebug)
            container.Bind<TournamentsDebugOptionsModel>();
    }
};
const RegisterNamed<IInstaller, TournamentsInstaller> TournamentsInstallerRegistered;
}
}
