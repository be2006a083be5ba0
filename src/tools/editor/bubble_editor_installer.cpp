/*
 * Binds what the level editor's scene is made of and ties the editor's signals to the commands
 * that carry them out. Models, windows and panels are bound by type, and the container puts them
 * together. The signals come from the project's installer, so the bus has to be there before this
 * one runs. At the end, the installer registers itself under its interface.
 */
#include "engine/scene/scene_manager.h"
#include "engine/scene/settings.h"
#include "tools/editor/bubble_editor_bootstrapper.h"
#include "tools/editor/cells/change_level_goal_editor_command.h"
#include "tools/editor/cells/editor_grid_item_clicked_command.h"
#include "tools/editor/model/editor_signals.h"
#include "tools/editor/panels/active_layers_panel.h"
#include "tools/editor/panels/features_panel.h"
#include "tools/editor/panels/generate_rows_panel.h"
#include "tools/editor/panels/goals_panel.h"
#include "tools/editor/panels/grid_setting_panel.h"
#include "tools/editor/panels/level_characters_panel.h"
#include "tools/editor/panels/level_fail_conditions_panel.h"
#include "tools/editor/panels/merge_clusters_panel.h"
#include "tools/editor/panels/queue_panel.h"
#include "tools/editor/panels/score_star_costs_panel.h"
#include "tools/editor/panels/shots_panel.h"
#include "tools/editor/trial/play_level_from_editor_command.h"
#include "tools/editor/window/editor_screen.h"
#include "tools/editor/window/grid_click_controller.h"

namespace velmora
{
namespace
{
// The level editor: its scene has nothing else.
class BubbleEditorInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // The settings are looked up right here, while the bindings are made, and are handed out
        // through their interface.
        container.BindInstance(FindSettings<BubbleGameSettings>("level/bubble_game")).As<IBubbleGameSettings>();
        container.Bind<BubbleEditorSetting>().As<IBubbleEditorSetting>().IfFree();
        container.Bind<BubbleEditorModel>();
        container.Bind<BubbleEditorLayerModel>();
        container.Bind<BubbleEditorInputModel>();
        container.Bind<LevelInHand>();
        // Bound under both types, so that users of the interface and users of the window itself
        // can ask for it.
        container.Bind<FileWindow>().As<IFileBrowser>().AsSelf();
        InstallValidator(container);
        InstallCommands(container);
        InstallPanels(container);
        container.Bind<ItemPictures>();
        container.Bind<EditorLogger>();
        container.Bind<BubblesEditorGrid>();
        container.Bind<GridClickController>();
        container.Bind<BubbleEditorWindow>();
        // Comes before the screen, 1 against 2, because its Initialize fills the model, the hand
        // and the grid's scroll position.
        container.Bind<BubbleEditorBootstrapper>().Order(1);
        container.Bind<EditorScreen>().Order(2);
    }

private:
    static void InstallCommands(Container& container)
    {
        // These commands and helpers are bound to be asked for by type. New, open and clear have
        // no signal below, so whoever needs them has to call them directly.
        container.Bind<CustomSetter>();
        container.Bind<EditorGridItemClickedCommand>();
        container.Bind<RowManipulationController>();
        container.Bind<NewEditorLevelCommand>();
        container.Bind<OpenEditorLevelCommand>();
        container.Bind<ClearEditorLevelCommand>();

        // Needs a SignalBus that is already bound, here or further up.
        auto& signals = container.Resolve<SignalBus>();
        // The three ways to save carry no data to their commands, so they need no lambda.
        signals.Answer<SaveEditorLevelSignal, SaveEditorLevelCommand>();
        signals.Answer<SaveAsLevelEditorSignal, SaveAsEditorLevelCommand>();
        signals.Answer<SaveEditorLevelToDesktopSignal, SaveEditorLevelToDesktopCommand>();
        // A signal with data needs a lambda that hands its fields to Execute, in the order of the
        // command's parameters.
        signals.Answer<PlayEditorLevelSignal, PlayLevelFromEditorCommand>(
            [](auto& command, auto& signal) { command.Execute(signal.ScrollPosition, signal.IsBagOfBlastsEnabled); });
        signals.Answer<GridBubbleButtonClickedSignal, EditorGridItemClickedCommand>(
            [](auto& command, auto& signal) { command.Execute(signal.GridItemId, signal.InputButton); });
        signals.Answer<EditorPanelBubbleClickedSignal, EditorPanelBubbleClickedCommand>(
            [](auto& command, auto& signal) { command.Execute(signal.SelectedType); });
        // For example, a signal with CollectBubbles and true ends in Execute(CollectBubbles,
        // true), which adds that goal if the level lacks it.
        signals.Answer<ChangeLevelGoalEditorSignal, ChangeLevelGoalEditorCommand>(
            [](auto& command, auto& signal) { command.Execute(signal.LevelGoalType, signal.IsActive); });
        signals.Answer<QueuesUpdatedSignal, UpdateQueuesCommand>([](auto& command, auto& signal)
                                                                 { command.Execute(signal.Buckets); });
        signals.Answer<ChangeLayerStateSignal, ChangeLayerStateCommand>(
            [](auto& command, auto& signal) { command.Execute(signal.LayerIndex, signal.State); });
        signals.Answer<ModelValidationFailedSignal, ModelValidatorFailedCommand>([](auto& command, auto& signal)
                                                                                 { command.Execute(signal.Message); });
    }

    // The right side of the window, from top to bottom.
    static void InstallPanels(Container& container)
    {
        // The file menu, the grid's items and the character window are not bound as EditorPanel,
        // so they are not among the panels asked for by that type.
        container.Bind<FileMenuController>();
        container.Bind<FileMenuPanel>();
        container.Bind<GridItemsPanel>();
        container.Bind<DizCharacterConfigurationWindow>();
        // From here on the order of the lines is the order of the panels, so a new panel goes
        // where it should appear. AsSelf is added where a panel can also be asked for by its own
        // type; the layers, goals and merge panels go by EditorPanel alone.
        container.Bind<ShotsPanel>().As<EditorPanel>().AsSelf();
        container.Bind<ActiveLayersPanel>().As<EditorPanel>();
        container.Bind<GoalsPanel>().As<EditorPanel>();
        container.Bind<LevelFailConditionsPanel>().As<EditorPanel>().AsSelf();
        container.Bind<QueuePanel>().As<EditorPanel>().AsSelf();
        container.Bind<GridSettingPanel>().As<EditorPanel>().AsSelf();
        container.Bind<LevelCharactersPanel>().As<EditorPanel>().AsSelf();
        container.Bind<TutorialPanel>().As<EditorPanel>().AsSelf();
        container.Bind<MergeClustersPanel>().As<EditorPanel>();
        container.Bind<BagOfBlastsPanel>().As<EditorPanel>().AsSelf();
        container.Bind<GenerateRowsPanel>().As<EditorPanel>().AsSelf();
        container.Bind<FeaturesPanel>().As<EditorPanel>().AsSelf();
        container.Bind<ScoreStarCostsPanel>().As<EditorPanel>().AsSelf();
    }
};
// The class has no name outside this source file, so this constant is its one link to the program.
// It is built during static initialization. In a static library, a linker may leave out an object
// file that nothing refers to, and the editor's bindings with it.
const RegisterNamed<IInstaller, BubbleEditorInstaller> BubbleEditorInstallerRegistered;
}
}
