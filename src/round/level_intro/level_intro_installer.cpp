#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/level_intro/level_intro_presenter.h"

namespace velmora
{
namespace
{
// Brings into the lobby the window before a level.
class LevelIntroInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<BonusLevelLobbyModel>();
        container.Bind<LevelCharacterView::Factory>();
        container.Bind<LevelIntroWindowIdProvider>();
        container.Bind<LevelIntroPresenter>()
            .As<IUIFrameWindowPresenter, IPreLevelBoosterPanelParentPresenter>()
            .AsSelf();
    }
};
const RegisterNamed<IInstaller, LevelIntroInstaller> LevelIntroInstallerRegistered;
}
}
