#include "tools/editor/file/level_in_hand.h"

#include "level/file/bubble_level_vo_writer.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"

namespace velmora
{
std::string LevelInHand::Text() const
{
    return WriteLevel(BubbleEditorModelMapper::ToBubbleLevelVo(_model));
}

void LevelInHand::Take(const BubbleLevelVo& inFile)
{
    _saved = WriteLevel(BubbleEditorModelMapper::AsWritten(inFile));
    Put();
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
    _isLeft = true;
    KeepChanges();
    if (_known && _record.LevelJsonData == *_known)
        Put();
}
}
