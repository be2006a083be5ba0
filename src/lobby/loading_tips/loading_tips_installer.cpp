/*
 * Binds the model, controller and configuration of the loading tips, provided the feature is
 * enabled.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "lobby/loading_tips/loading_tip_controller.h"

namespace velmora
{
namespace
{
// Puts tips on the way from the lobby into a level.
class LoadingTipsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The feature is asked once, when the bindings are made. If it is off, nothing listens for
        // loading views and no table is read for tips.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::LoadingTips))
            return;
        container.Bind<LoadingTipModel>();
        container.Bind<LoadingTipController>();
        container.Bind<LoadingTipsConfigurationService>();
        // Comes before the services at 0, so the rows can be there before a tip is chosen.
        container.Bind<LoadingTipsConfigurationInitializer>().Order(-1);
    }
};
const RegisterNamed<IInstaller, LoadingTipsInstaller> LoadingTipsInstallerRegistered;
}
}
