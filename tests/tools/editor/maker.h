/*
 * Runs the whole program with the level editor for a test and gives it short ways to paint, click
 * and look at cells. A Maker starts the game in a temporary folder, notes the errors that are
 * logged, and steps frames until the editor is there.
 */
#pragma once

#include "engine/base/assets.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "foundation/scenes/scene_loader.h"
#include "program/program.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/temporary_folder.h"
#include "tools/editor/cells/editor_grid_item_clicked_command.h"
#include "tools/editor/model/bubble_editor_model.h"

namespace velmora
{
// Until the level editor is there, from wherever the game was.
inline void WaitForEditor()
{
    // Steps at least once, so that a change just asked for can begin. The name alone is not
    // enough, as the editor can be loaded again over itself. The caller must have asked for the
    // editor, or the loop doesn't end.
    do
        FrameLoop::Step();
    while (SceneManager::ActiveName() != SceneNames::BubbleEditor || SceneManager::IsChanging());
}

// Things are looked up anew in each call, so the result belongs to the scene that is newest at
// that moment.
template <class T>
T& InEditor()
{
    return Scene::Newest().GetContainer()->Resolve<T>();
}

// Somebody who makes levels: the program begins with the editor.
class Maker
{
public:
    // The listener is set up before the start, so errors from the start itself are noted too.
    Maker()
        : _listener(NoteLog(errors, Severity::Error))
    {
        SetAssetsFolder(VELMORA_ASSETS);
        Start();
    }

    void Restart()
    {
        // The old program ends before the next one begins on the same data folder; the noted
        // errors stay.
        _game.reset();
        Start();
    }

    BubbleEditorModel& Level() { return InEditor<BubbleEditorModel>(); }
    SignalBus& Signals() { return InEditor<SignalBus>(); }
    // The type stays selected afterwards, so a later left click paints it again.
    void Paint(const std::string& cell, GridItemType type)
    {
        Level().SelectedPanelGridItem = type;
        Click(cell, PointerButton::Left);
    }
    void Click(const std::string& cell, PointerButton button)
    {
        InEditor<EditorGridItemClickedCommand>().Execute(cell, button);
    }
    // "Red+IceHalf", from below; nothing for an empty cell.
    std::string In(const std::string& cell)
    {
        std::string names;
        if (auto* found = Level().FindCell(cell))
            for (auto type : BubbleEditorVo(*found).ToBubbleVo().Types)
                names += (names.empty() ? "" : "+") + std::string(EnumName(type));
        return names;
    }

    // The order of the members matters: the game is destroyed first, then the listener, then the
    // list it writes to, and the folder last.
    TemporaryFolder folder;
    std::vector<std::string> errors;

private:
    void Start()
    {
        Options options;
        options.agree = true;
        options.data = folder.Path() / "data";
        options.scene = SceneNames::BubbleEditor;
        _game.emplace(options);
        WaitForEditor();
    }

    LogListener _listener;
    std::optional<Game> _game;
};
}
