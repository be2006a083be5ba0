/*
 * Fills a level's container with the rules that work out a shot, the executors that show it, and
 * the analyzer, runner and tracker around them. InstallBindings hands the container from one
 * helper to the next and keeps no state of its own. Executors are bound under shared interfaces,
 * so the order of the lines matters wherever two of them answer to the same type. SavedValues must
 * be resolvable when this runs.
 */
#include "actions/bubble_action_installer.h"

#include "actions/bubble_actions_execution_tracker.h"
#include "actions/diagnostics/bubble_actions_diagnostics_configuration.h"
#include "actions/diagnostics/bubble_actions_performance_diagnostics.h"
#include "actions/diagnostics/bubble_actions_state_diagnostics.h"
#include "actions/executors/activate_action_executor.h"
#include "actions/executors/add_grid_item_action_executor.h"
#include "actions/executors/bubble_pop_action_executor.h"
#include "actions/executors/change_executors.h"
#include "actions/executors/default_add_grid_item_executor.h"
#include "actions/executors/default_grid_item_pop_executor.h"
#include "actions/executors/falling_bubble_action_executor.h"
#include "actions/executors/projectile_movement_bubble_action_executor.h"
#include "actions/executors/relocation_executors.h"
#include "actions/executors/sequential_bubble_pop_action_executor.h"
#include "actions/executors/trigger_bubble_action_executor.h"
#include "actions/matchers/bubble_matchers_installer.h"
#include "actions/views_game_field_source.h"

namespace velmora
{
namespace
{
// Exists for the effect of its constructor, which runs during static initialisation. Nothing here
// refers to it by name, yet without it the installer would not be registered.
const RegisterNamed<IInstaller, BubbleActionInstaller> BubbleActionInstallerRegistered;

// Of several that play one type of action, the first does.
void BindActionExecutors(Container& container)
{
    container.Bind<SequentialBubblePopActionExecutorConfig>();
    container.Bind<TriggerBubblesConfig>();
    // Has two roles: it plays actions like the others, and through IBubblePopActionExecutor it
    // pops a plain list of ids for another action. Moving it below the next line would change who
    // plays a type that both answer to.
    container.Bind<BubblePopActionExecutor>().As<IBubblePopActionExecutor, IBubbleActionExecutor>();
    container.Bind<SequentialBubblePopActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<FallingBubbleActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<TriggerBubbleActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<RelocateBubbleActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<RelocateGroupActionExecutor>().As<IBubbleActionExecutor>();
    // AsSelf keeps the concrete class available beside the interface, for code that asks for this
    // very executor.
    container.Bind<ChangeGridItemTypeActionExecutor>().As<IBubbleActionExecutor>().AsSelf();
    container.Bind<ChangeGridItemColorActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<UncoverBubbleActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<ProjectileMovementBubbleActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<AddGridItemActionExecutor>().As<IBubbleActionExecutor>();
    container.Bind<ActivateActionExecutor>().As<IBubbleActionExecutor>().AsSelf();
}

void BindGridItemPopExecutors(Container& container)
{
    // The second interface adds an overload that takes an id and a token, so an item can be popped
    // without an execution context.
    container.Bind<DefaultGridItemPopExecutor>().As<IDefaultGridItemPopExecutor, IGridItemPopExecutor>();
    container.Bind<BubbleImpactHelper>();
    container.Bind<DefaultAddGridItemExecutor>().As<IAddGridItemExecutor>().AsSelf();
}

void BindDiagnostics(Container& container)
{
    // Built by hand, since its answers are needed while the bindings are still being made. The two
    // switches are independent: either, both or neither may bring its diagnostics in.
    BubbleActionsDiagnosticsConfiguration configuration(container.Resolve<SavedValues>());
    if (configuration.PerformanceDiagnosticsEnabled())
        container.Bind<BubbleActionsPerformanceDiagnostics>();
    if (configuration.ActionsStateDiagnosticsEnabled())
        container.Bind<BubbleActionsStateDiagnostics>();
}
}

void BubbleActionInstaller::InstallBindings(Container& container)
{
    BubbleMatchersInstaller().InstallBindings(container);
    BindActionExecutors(container);
    BindGridItemPopExecutors(container);
    BindDiagnostics(container);
    container.Bind<ViewsGameFieldSource>().As<IGameFieldSource>();
    container.Bind<BubbleActionsAnalyzerConfig>();
    container.Bind<BubbleActionsAnalyzer>();
    container.Bind<BubbleActionsContextAnalyzer>();
    container.Bind<BubbleActionsExecutor>().As<IBubbleActionsExecutor>();
    container.Bind<BubbleActionsExecutionTracker>().As<IBubbleActionsExecutionTracker>().IfFree();
}
}
