/*
 * Registers what highlighting needs: settings, one highlighter per kind of bubble, the marks with
 * their pool, and the presenter that drives them. The highlighters meet in AimHighlightProvider,
 * which picks one by type.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "shooting/aim/highlight/aim_edge_presenter.h"
#include "shooting/aim/highlight/aim_highlight_provider.h"
#include "shooting/aim/highlight/aim_highlighters.h"
#include "shooting/aim/highlight/column_booster_helper.h"

namespace velmora
{
namespace
{
// Shows in a level what a shot would do. It comes after the rules, which know.
class AimHighlightInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<AimConfig>();
        container.Bind<IgnoreHighlightCachingConfig>();
        container.Bind<AimHighlightProvider>().As<IAimHighlighterProvider, ILevelInitializable>();
        // A new kind of shooter bubble needs a highlighter bound here. The types that these accept
        // must not overlap, or the provider throws when it meets one that two accept.
        container.Bind<ChargeableBoosterHighlighter>().As<IAimHighlighter>();
        container.Bind<SameColorMatchHighlighter>().As<IAimHighlighter>().AsSelf();
        container.Bind<MulticolorSnapHighlighter>().As<IAimHighlighter>();
        container.Bind<LineBlastBoosterHighlighter>().As<IAimHighlighter>();
        container.Bind<ColumnBoosterHighlighter>().As<IAimHighlighter>();
        // Both ColumnBoosterHighlighter and ColumnBoosterMatcher work through this interface, so
        // the preview and the blast follow the same geometry.
        container.Bind<ColumnBoosterHelper>().As<IColumnBoosterHelper>();
        container.Bind<AimEdgeView::Pool>().With(AimEdgeView::TenReady());
        container.Bind<GridItemHighlighter>().As<IGridItemHighlighter>();
        container.Bind<AimEdgePresenter>().As<ILevelInitializable>();
    }
};
const RegisterNamed<IInstaller, AimHighlightInstaller> AimHighlightInstallerRegistered;
}
}
