/*
 * Starts, opens and saves levels for the editor. New and open let go of the present level, fill
 * the LevelsModel record and load the editor scene; the opened text is put into that record. Save
 * and save-as write through LevelInHand and call NoteSaved only after the write has returned.
 * Saving to the desktop just changes the path and fires the signal to save.
 */
#include "tools/editor/file/file_commands.h"

#include "engine/base/log.h"
#include "engine/events/tell.h"
#include "engine/outside/files.h"
#include "engine/outside/ids.h"
#include "engine/text/numbers.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/model/editor_signals.h"

#include <tuple>

namespace velmora
{
Task<> NewEditorLevelCommand::ExecuteAsync()
{
    _hand.LetGo();
    _model.Clear();
    _record.LevelConfigFilePath.clear();
    _record.LevelJsonData.clear();
    _record.EditorScrollPosition = 0;
    co_await _sceneLoader.ExecuteAsync(SceneNames::BubbleEditor);
}

Task<> OpenEditorLevelCommand::ExecuteAsync()
{
    auto paths = co_await _fileBrowser.WaitForLoadDialogAsync(BubbleEditorConst::LevelsFolderPath().string());
    // No choice, or an empty one, ends the command with nothing changed.
    if (paths.empty() || paths.front().empty())
        co_return;
    try
    {
        Open(paths.front());
    }
    catch (const std::exception& error)
    {
        LogError("The level can't be opened: {}", error.what());
        co_return;
    }
    co_await _sceneLoader.ExecuteAsync(SceneNames::BubbleEditor);
}

void OpenEditorLevelCommand::Open(const std::filesystem::path& path)
{
    // What can't be read leaves the present level where it is.
    auto text = ReadText(path);
    // The result is dropped: parsing is done for its exception, which must come before the changes
    // below.
    BubbleEditorModelMapper::ReadLevel(text, path.string());
    _hand.LetGo();
    _record.EditorScrollPosition = 0;
    _record.LevelName = path.stem().string();
    _record.LevelJsonData = std::move(text);
    _record.LevelConfigFilePath = path.string();
}

void SaveEditorLevelCommand::Execute()
{
    auto path = _model.LevelConfigFilePath();
    if (path.empty())
        return _signalBus.Fire(SaveAsLevelEditorSignal{});
    // "7" becomes "8"; a revision that can't be parsed counts as 0 and becomes "1".
    _model.Revision = std::to_string(ParseNumber<int>(_model.Revision).value_or(0) + 1);
    if (_model.Id.empty())
        _model.Id = NewShortId();
    if (_model.Version.empty())
        _model.Version = "v1";
    _hand.WriteTo(path);
    _hand.NoteSaved();
}

Task<> SaveAsEditorLevelCommand::Execute()
{
    std::filesystem::path present = _model.LevelConfigFilePath();
    auto folder = present.empty() ? BubbleEditorConst::LevelsFolderPath() : present.parent_path();
    auto paths = co_await _fileBrowser.WaitForSaveDialogAsync(false, folder, present.filename(), "Save");
    if (!paths.empty() && !paths.front().empty())
        Tell("Saving the level", [&] { SaveTo(paths.front()); });
}

void SaveAsEditorLevelCommand::SaveTo(const std::string& path)
{
    // Kept so that a failed write can put all three back.
    auto before = std::tuple(_model.Id, _model.Version, _model.Revision);
    _model.Id = NewShortId();
    if (_model.Version.empty())
        _model.Version = "v1";
    _model.Revision = "1";
    try
    {
        _hand.WriteTo(path);
    }
    catch (...)
    {
        // There is no other level: this one stays itself.
        std::tie(_model.Id, _model.Version, _model.Revision) = before;
        throw;
    }
    // The path changes only after the write, so a failure leaves the level tied to its old file.
    _model.SetLevelConfigFilePath(path);
    _hand.NoteSaved();
}

void SaveEditorLevelToDesktopCommand::Execute()
{
    auto path = _model.LevelConfigFilePath();
    auto name = path.empty() ? TempLevelName : std::filesystem::path(path).filename().string();
    // Set before the signal, because SaveEditorLevelCommand takes the path from the model. A level
    // that has a file keeps its file name in the new folder.
    _model.SetLevelConfigFilePath((_setting.FolderForTempLevel() / name).string());
    _signalBus.Fire(SaveEditorLevelSignal{});
}
}
