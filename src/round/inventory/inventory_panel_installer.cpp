/*
 * Binds what the booster panel needs: its controller, activator, tutorial, analytics and the
 * purchase popup. The feature check comes first, and when it fails the container stays untouched.
 * The level's data must be bound before this installer runs, since it is resolved at once.
 */
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "level/features/features_model.h"
#include "round/inventory/inventory_panel_tutorial.h"
#include "round/inventory/user_inventory_analytics_tracker.h"

namespace velmora
{
namespace
{
// Brings the player's boosters into a level.
class InventoryPanelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        // The level is handed to the check, so the answer can differ from level to level.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Inventory, &level))
            return;
        container.Bind<InventoryPanelConfiguration>();
        container.Bind<InventoryPanelController>();
        container.Bind<InventoryPanelItemActivator>();
        container.Bind<InventoryPanelTutorialPresenter>();
        container.Bind<UserInventoryAnalyticsTracker>();
        // Both providers share one interface, while the composite below is bound under its own
        // type.
        container.Bind<InventoryBoosterProvider>().As<IBoosterProvider>();
        container.Bind<PurchaseBoosterProvider>().As<IBoosterProvider>();
        container.Bind<CompositeBoosterProvider>();
        container.BindInstance(FindSettings<PersistantBuyBoosterConfig>("buy_boosters"));
        container.Bind<BuyBoosterConfig>();
        container.Bind<BuyBoosterController>();
        container.Bind<BuyBoosterPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
    }
};
const RegisterNamed<IInstaller, InventoryPanelInstaller> InventoryPanelInstallerRegistered;
}
}
