#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "round/pre_level_boosters/panel/pre_level_boosters_bottom_panel_controller.h"

namespace velmora
{
namespace
{
// Brings the choice of boosters into a scene with a window that asks for it: the lobby's before a level, a level's
// after it was lost.
class PreLevelBoosterLobbyUIInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::PreLevelBoosters))
            return;
        container.BindInstance(FindSettings<BuyPreLevelBoosterPopupConfig>("buy_pre_level_boosters")).IfFree();
        container.BindInstance(FindSettings<BagOfBlastsSpriteConfig>("bag_of_blasts"));
        container.Bind<PreLevelBoosterInfoPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<PreLevelBoostersConfigInitializer>();
        container.Bind<BuyPreLevelBoosterPopupPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<PreLevelBoostersBottomPanelController>();
    }
};
const RegisterNamed<IInstaller, PreLevelBoosterLobbyUIInstaller> PreLevelBoosterLobbyUIInstallerRegistered;
}
}
