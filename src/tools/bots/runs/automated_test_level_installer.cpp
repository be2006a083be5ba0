/*
 * Decides at level setup whether a bot plays and how well it aims. Without a test model, or with
 * no runs left, nothing is bound and the level stays a player's. Otherwise the bot goes into the
 * level's container with all it works with, and its skill picks one target finder.
 */
#include "engine/scene/scene_manager.h"
#include "tools/bots/aiming/top_destroy_aim_target_finder.h"
#include "tools/bots/runs/automated_test_level_controller.h"

namespace velmora
{
namespace
{
// Brings into a level the bot that plays it, while a test runs.
class AutomatedTestLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto* test = container.TryResolve<AutomatedTestModel>();
        if (!test || !test->ShouldRunAutoTest())
            return;
        container.Bind<AutomatedTestLevelLogger>();
        BindAimTargetFinder(container, test->BotSkill);
        container.Bind<BotHands>();
        // Bound twice over: as the interface that has InitializeLevel, and as itself for the run
        // controller, which asks for a Bot.
        container.Bind<Bot>().As<ILevelInitializable>().AsSelf();
        container.Bind<AutomatedTestLevelController>();
        container.Bind<AutomatedTestEdgesCalculator>().As<IAutomatedTestEdgesCalculator>();
    }

private:
    static void BindAimTargetFinder(Container& container, SkillSegmentVariant skill)
    {
        // There is no default: a new variant without a case would bind no finder, and Bot's
        // constructor requires one.
        switch (skill)
        {
        case SkillSegmentVariant::Skilled:
            container.Bind<TopDestroyAimTargetFinder>().As<IAimTargetFinder>();
            break;
        case SkillSegmentVariant::NonSkilled:
            container.Bind<TopDirectMatchAimTargetFinder>().As<IAimTargetFinder>();
            break;
        case SkillSegmentVariant::Normal:
        case SkillSegmentVariant::Empty:
            container.Bind<TopMatchAimTargetFinder>().As<IAimTargetFinder>();
            break;
        }
    }
};
const RegisterNamed<IInstaller, AutomatedTestLevelInstaller> AutomatedTestLevelInstallerRegistered;
}
}
