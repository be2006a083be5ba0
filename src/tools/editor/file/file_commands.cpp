#include "tools/editor/file/file_commands.h"

#include "engine/base/log.h"
#include "engine/events/tell.h"
#include "engine/outside/files.h"
#include "engine/outside/ids.h"
#include "engine/tasks/waits.h"
#include "engine/text/numbers.h"
#include "level/file/bubble_level_vo_writer.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/model/editor_signals.h"

#include <stdexcept>

namespace velmora
{
namespace
{
constexpr int FileIndent = 2;

void WriteLevelFile(const BubbleEditorModel& model, const std::string& path)
{
    WriteFile(path, WriteLevel(BubbleEditorModelMapper::ToBubbleLevelVo(model), FileIndent) + "\n");
}
}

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
    auto before = _hand.Text();
    auto paths = co_await _fileBrowser.WaitForLoadDialogAsync(BubbleEditorConst::LevelsFolderPath().string());
    if (paths.empty() || paths.front().empty())
        co_return;
    // The dialog keeps nobody from working on.
    if (_hand.IsLeft() || _hand.Text() != before)
    {
        LogError("Nothing was opened: the level was changed or left while the file was being chosen.");
        co_return;
    }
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
    _model.Revision = std::to_string(ParseNumber<int>(_model.Revision).value_or(0) + 1);
    if (_model.Id.empty())
        _model.Id = NewShortId();
    if (_model.Version.empty())
        _model.Version = "v1";
    WriteLevelFile(_model, path);
    _hand.NoteSaved();
}

Task<> SaveAsEditorLevelCommand::Execute()
{
    auto paths =
        co_await _fileBrowser.WaitForSaveDialogAsync(false, BubbleEditorConst::LevelsFolderPath().string(), "", "Save");
    if (!paths.empty() && !paths.front().empty())
        Tell("Saving the level", [&] { SaveTo(paths.front()); });
}

void SaveAsEditorLevelCommand::SaveTo(std::string path)
{
    // The file would become that of the level which is edited by now.
    if (_hand.IsLeft())
        throw std::runtime_error("Nothing was saved: the level was left while the file was being chosen.");
    if (!path.contains('.'))
    {
        path += ".json";
        // The dialog asked about the name without its ending.
        if (std::filesystem::exists(path))
            throw std::runtime_error(path + " is there already. Choose the file itself to replace it.");
    }
    _model.Id = NewShortId();
    if (_model.Version.empty())
        _model.Version = "v1";
    _model.Revision = "1";
    WriteLevelFile(_model, path);
    _model.SetLevelConfigFilePath(path);
    _hand.NoteSaved();
}

void SaveEditorLevelToDesktopCommand::Execute()
{
    auto path = _model.LevelConfigFilePath();
    auto name = path.empty() ? TempLevelName : std::filesystem::path(path).filename().string();
    _model.SetLevelConfigFilePath((_setting.FolderForTempLevel() / name).string());
    _signalBus.Fire(SaveEditorLevelSignal{});
}
}
