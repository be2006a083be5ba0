/*
 * Tells the container which classes stand for the player's inventories, boosters, tickets, card
 * packs and lives, along with their configs, reporters and notifications. Some are bound to an
 * interface as well, so that the code using them needn't know the concrete model.
 */
#include "economy/cards_packs/album_collections_cards_pack_inventory_model.h"
#include "economy/inventory/user_inventory_model.h"
#include "economy/lives/lives_analytics_reporter.h"
#include "economy/lives/lives_notification_controller.h"
#include "economy/pre_level_boosters/buy_pre_level_booster_config.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_analytics_tracker.h"
#include "economy/pre_level_boosters/pre_level_boosters_config_service.h"
#include "economy/tickets/tournament_tickets_inventory_model.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"

namespace velmora
{
namespace
{
// Brings into the project what the player owns.
class EconomyProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<UserInventoryModel>().As<IUserInventoryModel>().IfFree();
        container.Bind<PreLevelBoosterModel>().IfFree();
        container.Bind<PreLevelBoostersInventoryModel>().IfFree();
        container.Bind<PreLevelBoostersAnalyticsTracker>();
        container.Bind<PreLevelBoostersConfigService>().IfFree();
        container.Bind<BuyPreLevelBoosterConfig>().IfFree();
        container.Bind<TournamentTicketsInventoryModel>();
        container.Bind<AlbumCollectionsCardsPackInventoryModel>().IfFree();
        // Unlike its neighbours this is bound as a ready object: the settings are looked up by the
        // name "lives" while the bindings are installed, so they have to be available by then.
        container.BindInstance(FindSettings<PersistantLivesConfig>("lives"));
        container.Bind<LivesConfig>().As<ILivesConfig>().IfFree();
        container.Bind<LivesModel>().As<ILivesModel>().IfFree();
        container.Bind<LivesAnalyticsReporter>();
        container.Bind<RefillLivesModel>().As<IRefillLivesModel>().IfFree();
        container.Bind<LivesNotificationController>();
    }
};
// Constructing this constant registers the installer at program start. No code here calls it by
// name, so this unit must be linked into the program for the bindings to exist.
const RegisterNamed<IInstaller, EconomyProjectInstaller> EconomyProjectInstallerRegistered;
}
}
