/*
 * Picks the level the editor starts with and puts it into the model. Choose returns a text and a
 * path, and Initialize reads the text or stays with the default level. The hand then gets what the
 * file holds, which can differ from the text being edited.
 */
#include "tools/editor/bubble_editor_bootstrapper.h"

#include "engine/base/log.h"
#include "engine/outside/files.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"

namespace velmora
{
BubbleEditorBootstrapper::Choice BubbleEditorBootstrapper::FromFile(const std::string& path)
{
    // A missing file gives no text but keeps its path, so a new level opens under that path.
    bool isThere = !path.empty() && std::filesystem::exists(path);
    return {isThere ? ReadText(path) : "", path};
}

BubbleEditorBootstrapper::Choice BubbleEditorBootstrapper::Choose() const
{
    if (auto unsaved = _hand.Unsaved(); !unsaved.empty())
        return {unsaved, _model.LevelConfigFilePath()};
    // An absolute path replaces the levels folder when joined to it, so names and full paths both
    // work below.
    auto& path = _record.LevelConfigFilePath;
    if (_record.LevelJsonData.empty())
        return _setting.ReopenLastOpenedFile() ? FromFile(_model.LevelConfigFilePath()) : Choice();
    // The game knows its levels by their names alone, and what it played may be older than the file.
    if (!path.empty())
        if (auto file = BubbleEditorConst::LevelsFolderPath() / path; std::filesystem::exists(file))
            return FromFile(file.string());
    return {_record.LevelJsonData, IsPlainName(path) ? "" : path};
}

std::string BubbleEditorBootstrapper::FindSaved(const std::string& path)
{
    try
    {
        auto file = FromFile(path);
        // Read just to see whether it throws; the text is what counts.
        if (!file.text.empty())
            BubbleEditorModelMapper::ReadLevel(file.text, path);
        return file.text;
    }
    catch (const std::exception& error)
    {
        LogWarning("The level's file has no level any more: {}", error.what());
        return {};
    }
}

void BubbleEditorBootstrapper::Initialize()
{
    auto level = BubbleEditorModelMapper::DefaultLevel();
    std::string path;
    try
    {
        auto choice = Choose();
        if (!choice.text.empty())
            level = BubbleEditorModelMapper::ReadLevel(choice.text, choice.path);
        // Set after reading, so a level that can't be read leaves the default level without a
        // path, and the broken file is not tied to it.
        path = choice.path;
    }
    catch (const std::exception& error)
    {
        LogError("The level can't be opened: {}", error.what());
    }
    BubbleEditorModelMapper::ToEditorModel(level, _model);
    _model.SetLevelConfigFilePath(path);
    // Comes after Choose, which asks the hand for unsaved changes.
    _hand.Take(FindSaved(path));
    _grid.SetScrollPosition(_record.EditorScrollPosition);
    _model.ChooseLastItem();
}
}
