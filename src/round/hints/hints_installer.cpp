#include "engine/scene/bind_from_scene.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo.h"
#include "round/hints/boosters_hint.h"
#include "round/hints/chargeable_booster_hint.h"
#include "round/hints/swap_hint.h"

namespace velmora
{
namespace
{
// Brings into a level the hints at what the player could use. It comes after the boosters that they point at.
class HintsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Hints))
            return;
        container.Bind<HintsModel>();
        container.Bind<QuietMoments>();
        container.Bind<SwapHintModel>();
        BindFromScene<SwapHintView>(container);
        container.Bind<SwapHintController>().As<ILevelInitializable>();
        // Where rows come in, shots never run out.
        if (!container.Resolve<BubbleLevelVo>().GenerateRowsConfig && container.Has<InventoryPanelController>() &&
            BindBoosterHintModel(container))
            container.Bind<BoostersHintController>();
        if (!container.Has<IChargeableBoosterModel>())
            return;
        container.Bind<ChargeableBoosterHintModel>();
        BindFromScene<ChargeableBoosterHintView>(container);
        container.Bind<ChargeableBoosterHintController>().As<ILevelInitializable>();
    }

private:
    // The booster that suits the level's goal, if one does.
    static bool BindBoosterHintModel(Container& container)
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        if (level.HasGoal(LevelGoalType::CleaAllBubbles))
            container.Bind<LineBoosterHintModel>().As<IBoosterHintModel>();
        else if (level.HasGoal(LevelGoalType::LeadUp))
            container.Bind<ColumnBoosterHintModel>().As<IBoosterHintModel>();
        else if (level.HasGoal(LevelGoalType::CollectBubbles))
            container.Bind<MultiColorBoosterHintModel>().As<IBoosterHintModel>();
        else
            return false;
        return true;
    }
};
const RegisterNamed<IInstaller, HintsInstaller> HintsInstallerRegistered;
}
}
