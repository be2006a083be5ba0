/*
 * Binds the controller that warns players who give up a level, and the quit window only if the
 * level has the Lives feature. The controller is bound either way, because the out of moves window
 * needs it too.
 */
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "round/quit/level_quit_confirmation_tooltip_controller.h"

namespace velmora
{
namespace
{
// Lets players of a level hear what it costs to give it up.
class LevelQuitInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& level = container.Resolve<BubbleLevelVo>();
        if (container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Lives, &level))
            container.Bind<LevelQuitWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<LevelQuitConfirmationTooltipController>();
    }
};
const RegisterNamed<IInstaller, LevelQuitInstaller> LevelQuitInstallerRegistered;
}
}
