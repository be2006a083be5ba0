/*
 * Compares the model's text with the text last taken from or written to a file, and copies it to
 * the game's record and the preferences. Take and NoteSaved set what counts as saved.
 */
#include "tools/editor/file/level_in_hand.h"

#include "engine/outside/files.h"
#include "level/file/bubble_level_vo_writer.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/file/level_file_text.h"

namespace velmora
{
std::string LevelInHand::Text() const
{
    return WriteLevel(BubbleEditorModelMapper::ToBubbleLevelVo(_model));
}

void LevelInHand::Take(const std::string& file)
{
    auto saved = file.empty() ? BubbleEditorModelMapper::DefaultLevel(_model.Id)
                              : BubbleEditorModelMapper::ReadLevel(file, _model.LevelConfigFilePath());
    _saved = WriteLevel(BubbleEditorModelMapper::AsWritten(saved));
    // Put records the model's text, not the file's, so the model must hold the new level before
    // Take is called.
    Put();
}

void LevelInHand::WriteTo(const std::string& path) const
{
    WriteFile(path, WriteLevelFile(BubbleEditorModelMapper::ToBubbleLevelVo(_model)));
}

void LevelInHand::NoteSaved()
{
    _saved = Text();
    Put();
}

void LevelInHand::LetGo()
{
    _known.reset();
    _unsaved.SetValue("");
}

bool LevelInHand::KeepChanges()
{
    auto text = Text();
    bool hasChanges = text != _saved;
    // After LetGo nothing is known, so a level that was let go isn't stored again.
    if (_known)
        _unsaved.SetValue(hasChanges ? text : "");
    return hasChanges;
}

void LevelInHand::Put()
{
    _known = _record.LevelJsonData = Text();
    _record.LevelConfigFilePath = _model.LevelConfigFilePath();
}

// Somebody who has put another level there is about to play that one.
void LevelInHand::Dispose()
{
    KeepChanges();
    if (_known && _record.LevelJsonData == *_known)
        Put();
}
}
