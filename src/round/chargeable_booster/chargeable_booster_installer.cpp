/*
 * Adds the chargeable booster to a level's container when the feature is enabled for that level
 * and its jar could be created. Both checks come before the first binding, so a level that fails
 * one gets none of the set. The jar is bound as a reference to the object in the scene, and the
 * model, controllers, sounds and animations are bound after it.
 */
#include "engine/scene/bind_from_scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "engine/scene/template.h"
#include "grid/bubble_level.h"
#include "level/features/features_model.h"
#include "level/file/bubble_level_vo.h"
#include "round/chargeable_booster/chargeable_booster_model.h"
#include "round/chargeable_booster/chargeable_booster_moments.h"

namespace velmora
{
namespace
{
// Brings into a level the booster that fills as bubbles pop. Without its jar the level is played without it.
class ChargeableBoosterComponentInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& features = container.Resolve<IFeaturesModel>();
        // The level's data is passed along, so the answer can differ from level to level.
        if (!features.IsFeatureEnabled(FeatureType::ChargeableBooster, &container.Resolve<BubbleLevelVo>()))
            return;
        Ref<ChargeableBoosterView> jar;
        Tell("Bringing the jar of a level",
             [&]
             {
                 auto place = container.Resolve<BubbleLevel>().ChargeableBooster();
                 jar = Template<ChargeableBoosterView>("BoosterJar").Create(place.Get());
             });
        // The assignment above may not have been reached, which leaves the jar null.
        if (!jar)
            return;
        container.BindInstance(std::ref(*jar));
        container.BindInstance(FindSettings<ChargeableBoosterSoundConfig>("level/chargeable_booster_sounds"));
        container.Bind<ChargeableBoosterSoundEventsProxy>();
        container.BindInstance(FindSettings<ChargeableBoosterSettings>("level/chargeable_booster"))
            .As<IChargeableBoosterSettings>()
            .IfFree();
        BindFromScene<ConsumeShooterBubbleAnimation>(container);
        BindFromScene<AddChargeableBoosterToShooterAnimation>(container);
        container.Bind<ChargeableBoosterModel>().As<IChargeableBoosterModel>().AsSelf();
        container.Bind<ChargeableBoosterController>().As<IChargeableBoosterController>().AsSelf();
        container.Bind<HideChargeableDuringScrollController>();
    }
};
// The class is local to this file, so it is this registration that makes it reachable from
// outside.
const RegisterNamed<IInstaller, ChargeableBoosterComponentInstaller> ChargeableBoosterComponentInstallerRegistered;
}
}
