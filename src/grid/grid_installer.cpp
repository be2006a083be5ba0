/*
 * Tells the container which types and settings make up the grid of a level. Settings are looked up
 * by path and bound as instances, and BubbleLevel is taken from the scene. Several classes are
 * bound under an interface, so that their users needn't name the class.
 */
#include "engine/scene/bind_from_scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_level.h"
#include "grid/dynamic_bubble_game_settings.h"
#include "grid/level_resize_config.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_drop_effect_view.h"
#include "grid/views/bubble_fall_animation.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
namespace
{
// Brings the grid into a level: its measures, its bubbles and how they look.
class GridInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.BindInstance(FindSettings<LevelResizeConfig>("level/sizes"));
        container.BindInstance(FindSettings<BubbleGameSettings>("level/bubble_game")).As<IBubbleGameSettings>();
        // Its constructor needs the LevelResizeConfig bound above, to work out the bubble size
        // from the level's width.
        container.Bind<DynamicBubbleGameSettings>().As<IDynamicBubbleGameSettings>();
        container.Bind<BubbleDynamicUtils>().As<IBubbleDynamicUtils>();
        // Bound both as IBubbleContainer and as BubbleLevel itself.
        BindFromScene<BubbleLevel>(container).As<IBubbleContainer>().AsSelf();
        container.Bind<BubbleViewsRepository>();
        container.Bind<BubbleView::Factory>();
        container.Bind<CustomBubbleCreator>().As<IBubbleCreator>();
        container.Bind<PopEffectConfig>();
        container.Bind<PopEffectFactory>();
        container.Bind<PopEffectPool>();
        container.Bind<BubbleFallAnimation>().As<IBubbleFallAnimation>();
        container.Bind<BubbleDropEffectView::Pool>().With(BubbleDropEffectView::TenReady());
    }
};
// Constructing this constant registers the installer; the class is in an unnamed namespace, so no
// other source file can name it.
const RegisterNamed<IInstaller, GridInstaller> GridInstallerRegistered;
}
}
