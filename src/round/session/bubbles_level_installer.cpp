/*
 * Binds the level's controller, its judge and the delays around its end, under the interfaces the
 * other parts ask for.
 */
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "level/records/levels_model.h"
#include "round/analysis/level_complete_analyzer.h"
#include "round/analysis/level_extra_delay.h"
#include "round/analysis/level_result_grade_analyzer.h"
#include "round/session/bubble_level_controller.h"
#include "round/session/level_initializable_manager.h"

namespace velmora
{
namespace
{
// Brings into a level its course, from the first frame to the verdict.
class BubblesLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<BubbleLevelController>().As<IBubbleLevelController>();
        // Eager because it subscribes to LevelInitialized in its constructor: made too late, it
        // would miss the event and start nothing.
        container.Bind<LevelInitializableManager>().Eager();
        container.Bind<LevelCompleteAnalyzer>().As<ILevelCompleteAnalyzer>();
        container.Bind<LevelResultGradeAnalyzer>();
        // The type is read while installing, so LevelsModel must already know the level. IfFree
        // lets a delay bound earlier win over both.
        if (container.Resolve<LevelsModel>().LevelType == LevelType::Tournaments)
            container.Bind<TournamentLevelExtraDelay>().As<ILevelExtraDelay>().IfFree();
        else
            container.Bind<RegularLevelExtraDelay>().As<ILevelExtraDelay>().IfFree();
    }
};
const RegisterNamed<IInstaller, BubblesLevelInstaller> BubblesLevelInstallerRegistered;
}
}
