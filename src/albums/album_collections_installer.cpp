/*
 * Binds the services of the card album into the container of the lobby or of a level, provided the
 * feature is enabled there. Both installers share InstallAlbum, which brings the settings, the
 * event models and the badge for winning a level. The lobby adds the popups, the opening of packs,
 * the rewards and the analytics. Most of the meaning lies in the order of the calls, because
 * services begin in the order in which they are bound unless an explicit order says otherwise.
 */
#include "albums/completion/album_collections_completed_controllers.h"
#include "albums/debug/album_collections_debug_options.h"
#include "albums/lobby/album_collections_controller.h"
#include "albums/packs/album_collections_level_win_badge.h"
#include "albums/packs/album_collections_pack_sources.h"
#include "albums/reports/album_collections_analytics.h"
#include "albums/reveal/album_collections_cards_reveal_controller.h"
#include "albums/reveal/album_collections_room_completer_cards_reveal_controller.h"
#include "albums/reveal/album_collections_tournaments_screen_cards_reveal_controller.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "level/features/features_model.h"

namespace velmora
{
namespace
{
// Which album there is to fill, and what the player has of it. Tables are read first.
void InstallAlbum(Container& container)
{
    // Bound as a ready instance, so the settings are looked up during installation and not when a
    // pack is first drawn.
    container.BindInstance(FindSettings<AlbumCollectionsCardsPackViewConfig>("albums/cards_packs"));
    container.Bind<AlbumCollectionsConfigService>();
    // The lowest order given here. It puts the reading of the tables ahead of
    // AlbumCollectionsController, which has -1, although the lobby binds that controller first.
    container.Bind<AlbumCollectionsConfigInitializer>().Order(-2);
    container.Bind<AlbumCollectionsActiveEventController>();
    container.Bind<AlbumCollectionsEventModel>();
    container.Bind<AlbumCollectionsActiveEventModel>();
    // Reachable as an ILevelWinBadge and not by its own type.
    container.Bind<AlbumCollectionsLevelWinBadge>().As<ILevelWinBadge>();
}

// Brings the album into the lobby. Its services begin in the order in which they are bound: the event must be known
// before packs are given and opened.
class AlbumCollectionsLobbyInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Asked before anything is bound, so a disabled feature leaves nothing of the album in the
        // container. IFeaturesModel must therefore be bound before this installer runs.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AlbumCollections))
            return;
        container.Bind<AlbumCollectionsController>().Order(-1);
        InstallAlbum(container);
        container.BindInstance(FindSettings<AlbumCollectionsSetsConfig>("albums/sets"));
        container.Bind<AlbumCollectionsCompletedSetsService>();
        container.Bind<AlbumCollectionsAlbumCompletedService>();
        container.Bind<AlbumCollectionsNextAlbum>();
        // Such presenters are bound twice over: under the interface by which the UI gathers them,
        // and under their own type for services that need this very one.
        container.Bind<AlbumCollectionsEventStatusPanelPresenter>().As<ILobbyHidableUIPresenter>().AsSelf();
        container.Bind<AlbumCollectionsEventEndPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<AlbumCollectionsMainPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<AlbumCollectionsTurns>();
        // Packs come after the event models of InstallAlbum and before the rewards for completed
        // sets. Moving this call changes the order in which these services begin.
        InstallPacks(container);
        InstallRewards(container);
        container.Bind<AlbumCollectionsAnalyticsTracker>();
        container.Bind<AlbumCollectionsCardsRevealPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();
        container.Bind<AlbumCollectionsCompletedFlowDebugOptionsModel>();
    }

private:
    static void InstallPacks(Container& container)
    {
        container.Bind<AlbumCollectionsCardsPackExtractor>();
        container.Bind<AlbumCollectionsCardsRevealPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<AlbumCollectionsCardsRevealController>();
        // The controller is bound only where there is a RoomCompleter to work with. The question
        // is asked now, so a RoomCompleter bound later goes unnoticed and its controller is left
        // out. The tournaments queue below follows the same rule.
        if (container.Has<RoomCompleter>())
            container.Bind<AlbumCollectionsRoomCompleterCardsRevealController>();
        if (container.Has<TournamentsLobbyActionsQueue>())
            container.Bind<AlbumCollectionsTournamentsScreenCardsRevealController>();
        container.Bind<AlbumCollectionsFtueModel>();
        container.Bind<AlbumCollectionsLevelCompleteRewardsController>();
        container.Bind<AlbumCollectionsFtueRewardController>();
    }

    static void InstallRewards(Container& container)
    {
        container.Bind<AlbumCollectionsSetCompletedPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<AlbumCollectionsSetCompletedController>();
        container.Bind<AlbumCollectionsAlbumCompletedPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<AlbumCollectionsAlbumCompletedController>();
    }
};

// In a level the album only tells what winning it is worth.
class AlbumCollectionsLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The level is passed along because the answer may depend on it, while the lobby asks
        // about the feature alone. It must be bound before this installer runs.
        auto& level = container.Resolve<BubbleLevelVo>();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::AlbumCollections, &level))
            InstallAlbum(container);
    }
};
const RegisterNamed<IInstaller, AlbumCollectionsLobbyInstaller> AlbumCollectionsLobbyInstallerRegistered;
const RegisterNamed<IInstaller, AlbumCollectionsLevelInstaller> AlbumCollectionsLevelInstallerRegistered;
}
}
