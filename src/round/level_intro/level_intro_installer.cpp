/*
 * Registers an installer that binds the intro window's presenter and its helpers, so that the
 * container can build them on request.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/indication/level_popup_indication_panel.h"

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
        container.Bind<LevelCharacterView::Factory>();
        container.Bind<LevelIntroWindowIdProvider>();
        // Found as a window presenter, as the parent of the booster panel and under its own type,
        // for those who need its events.
        container.Bind<LevelIntroPresenter>()
            .As<IUIFrameWindowPresenter, IPreLevelBoosterPanelParentPresenter>()
            .AsSelf();
        container.Bind<LevelPopupIndicationPanelPresenter>();
    }
};
const RegisterNamed<IInstaller, LevelIntroInstaller> LevelIntroInstallerRegistered;
}
}
