#include "economy/goods/goods_appliers.h"
#include "economy/goods/goods_bundle_configuration.h"
#include "economy/rewards/gift_presenter.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "level/features/features_model.h"

namespace velmora
{
namespace
{
// Brings into a scene the ways in which players get and spend what they own, and how that looks.
class GoodsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<CoinsProvider>().As<IGoodsProvider>().AsSelf();
        container.Bind<GoodsService>();
        container.Bind<GridItemTypeGoodsApplier>().As<IGoodsApplier>();
        container.Bind<CoinsGoodsApplier>().As<IGoodsApplier>();
        container.Bind<UnlimitedLivesGoodsApplier>().As<IGoodsApplier>();
        container.Bind<AlbumCollectionsCardsPackGoodsApplier>().As<IGoodsApplier>();
        container.Bind<TournamentTicketsGoodsApplier>().As<IGoodsApplier>();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::PreLevelBoosters))
            container.Bind<PreLevelBoosterGoodsApplier>().As<IGoodsApplier>();
        container.Bind<GoodsBundleConfigurationService>().As<IGoodsBundleConfigurationService>().IfFree();
        container.Bind<GoodsBundleConfigurationInitializer>().Order(-2);
        container.Bind<TasksProgressionRewardItemViewProvider>().As<ITasksProgressionRewardItemViewProvider>().With(
            FindSettings<RewardItemViews>("reward_item_views")->Entries);
        container.Bind<GiftParts>();
    }
};
const RegisterNamed<IInstaller, GoodsInstaller> GoodsInstallerRegistered;
}
}
