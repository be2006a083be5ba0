/*
 * Declares the editor's signals and binds the objects for trying a level, apart from the editor's
 * own scene. The commands that answer the signals are tied to them by the editor's installer, so
 * without that scene a signal may have no listener.
 */
#include "engine/events/signal_bus.h"
#include "engine/scene/scene_manager.h"
#include "tools/editor/model/editor_signals.h"
#include "tools/editor/trial/level_trial.h"

namespace velmora
{
namespace
{
// What the editor needs in other scenes: its signals, and the levels that are tried.
class BubbleEditorProjectInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        auto& signals = container.Resolve<SignalBus>();
        // Each signal is marked as one that may go unheard. ClearedEditorLevelSignal and
        // EditorGridBubbleModifiedSignal get no command from the editor's installer either.
        signals.Declare<PlayEditorLevelSignal>().MayBeUnheard();
        signals.Declare<SaveEditorLevelSignal>().MayBeUnheard();
        signals.Declare<SaveAsLevelEditorSignal>().MayBeUnheard();
        signals.Declare<SaveEditorLevelToDesktopSignal>().MayBeUnheard();
        signals.Declare<ClearedEditorLevelSignal>().MayBeUnheard();
        signals.Declare<GridBubbleButtonClickedSignal>().MayBeUnheard();
        signals.Declare<EditorGridBubbleModifiedSignal>().MayBeUnheard();
        signals.Declare<EditorPanelBubbleClickedSignal>().MayBeUnheard();
        signals.Declare<ChangeLevelGoalEditorSignal>().MayBeUnheard();
        signals.Declare<QueuesUpdatedSignal>().MayBeUnheard();
        signals.Declare<ChangeLayerStateSignal>().MayBeUnheard();
        signals.Declare<ModelValidationFailedSignal>().MayBeUnheard();
        // Bound here and not with the editor, as a trial goes on in another scene.
        container.Bind<TrialConditions>();
        container.Bind<LevelTrial>();
    }
};
const RegisterNamed<IInstaller, BubbleEditorProjectInstaller> BubbleEditorProjectInstallerRegistered;
}
}
