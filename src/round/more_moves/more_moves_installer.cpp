/*
 * Binds the parts that make up the offer of more moves and registers their installer by name.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "round/more_moves/out_of_moves_window_analytics_tracker.h"
#include "round/more_moves/out_of_moves_window_controller.h"

namespace velmora
{
namespace
{
// Brings into a level the offer of more moves to somebody who has used up theirs.
class MoreMovesInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<OutOfMovesGoodsApplier>();
        // The controller and the tracker ask for the concrete presenter, so it is bound as itself
        // besides its interface.
        container.Bind<OutOfMovesWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<OutOfMovesWindowAnalyticsTracker>().As<IWindowAnalyticsTracker>();
        container.Bind<OutOfMovesWindowController>();
        // The controller finds rows only in the instance that the initializer has filled through
        // SetConfigs.
        container.Bind<MoreMovesConfigService>();
        container.Bind<MoreMovesConfigInitializer>();
    }
};
const RegisterNamed<IInstaller, MoreMovesInstaller> MoreMovesInstallerRegistered;
}
}
