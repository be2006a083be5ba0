/*
 * Binds the level's settings, the panel and popup that show them, and the tracking of that popup.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/settings/game_settings_panel_controller.h"
#include "round/settings/game_settings_popup_analytics_tracker.h"

namespace velmora
{
namespace
{
// Brings into a level its settings, and with them the way out.
class GameSettingsInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<GameSettings>();
        container.Bind<GameSettingsPanelController>();
        // Bound both as a window presenter and under its own type, so it can be asked for either
        // way.
        container.Bind<LevelGameSettingsPopupController>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<GameSettingsPopupAnalyticsTracker>().As<IWindowAnalyticsTracker>();
    }
};
const RegisterNamed<IInstaller, GameSettingsInstaller> GameSettingsInstallerRegistered;
}
}
