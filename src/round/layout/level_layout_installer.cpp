/*
 * Binds what a level needs to place, scroll and fill its grid. Most bindings are shared by all
 * levels; two things depend on the level. Generated rows leave out the top edge controller, and a
 * LeadUp goal hands over to LeadUpLevelTypeInstaller, which brings its own target and intro scroll
 * providers.
 */
#include "engine/scene/bind_from_scene.h"
#include "engine/scene/scene_manager.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/bubble_spawner.h"
#include "level/records/levels_model.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/intro/bubble_level_intro_presenter.h"
#include "round/layout/bubble_level_presenter.h"
#include "round/layout/bubble_replacer.h"
#include "round/layout/grid_item_type_changed_controller.h"
#include "round/layout/grid_target_provider.h"
#include "round/layout/level_top_edge_indication.h"
#include "round/lead_up/lead_up_level_type_installer.h"
#include "shooting/bubble_shooter_controller.h"

namespace velmora
{
namespace
{
// Brings into a level where its grid hangs, and how it gets there.
class LevelLayoutInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<GridItemTypeChangedController>().As<ILevelInitializable>();
        container.Bind<BubbleViewsContainerPresenter>();
        container.Bind<BubbleLevelInitialBubblesPlacer>();
        container.Bind<BubbleSpawner>();
        container.Bind<BubbleReplacer>();
        container.Bind<BubbleCreator>().As<IBubbleCreator>().OnlyFor<BubbleShooterController>();
        container.Bind<BubbleLevelContainerController>().As<IBubbleLevelContainerController, ILevelAnimation>();
        container.Bind<BubbleLevelPresenter>().Order(2);
        BindFromScene<LevelTopEdgeIndicationView>(container);
        // With generated rows nothing switches the top edge view on or copies its shift, so the
        // model below keeps its default of 0.
        if (!container.Resolve<BubbleLevelVo>().GenerateRowsConfig)
            container.Bind<LevelTopEdgeIndicationController>();
        // Bound in both cases, because SimpleTargetProvider reads it whether or not a controller
        // has filled it.
        container.Bind<LevelTopEdgeIndicationModel>();
        BindFromScene<LevelIntroScroll>(container).As<ILevelAnimation>().AsSelf();
        // Once the grid has its place.
        container.Bind<BubbleLevelIntroPresenter>().As<IBubbleLevelIntroPresenter>().Order(3);
        // Returns early so that the two default providers below aren't bound next to the ones of
        // the other installer, which serve the same interfaces.
        if (container.Resolve<LevelsModel>().LevelGoalType == LevelGoalType::LeadUp)
            return LeadUpLevelTypeInstaller().InstallBindings(container);
        container.Bind<SimpleTargetProvider>().As<IGirdTargetProvider>();
        container.Bind<DefaultIntroScrollPositionProvider>().As<IIntroScrollPositionProvider>();
    }
};
// The class is local to this source file, so other code gets at it through this registration.
const RegisterNamed<IInstaller, LevelLayoutInstaller> LevelLayoutInstallerRegistered;
}
}
