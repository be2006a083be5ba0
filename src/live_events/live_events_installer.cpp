/*
 * Binds what tournaments and races share in the lobby, depending on which of the two are enabled.
 */
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "level/features/features_model.h"
#include "live_events/rewards/reward_tooltip_presenter.h"
#include "live_events/rivals/avatar_settings.h"

namespace velmora
{
namespace
{
// Brings into the lobby what its events share, when there are any that need it.
class LiveEventsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Resolved while bindings are still being made, so the features model must be available
        // before this installer runs.
        auto& features = container.Resolve<IFeaturesModel>();
        bool hasTournaments = features.IsFeatureEnabled(FeatureType::Tournaments);
        // With neither feature on, nothing is bound. A race alone gets the tooltip and the avatar
        // settings, but not the avatar initializer.
        if (!hasTournaments && !features.IsFeatureEnabled(FeatureType::RaceEvent))
            return;
        container.Bind<RewardTooltipPresenter>();
        container.BindInstance(FindSettings<AvatarSettings>("avatars"));
        if (hasTournaments)
            container.Bind<AvatarInitializer>();
    }
};
const RegisterNamed<IInstaller, LiveEventsInstaller> LiveEventsInstallerRegistered;
}
}
