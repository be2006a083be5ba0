#pragma once

#include "engine/outside/ids.h"
#include "tools/editor/model/bubble_editor_model.h"

#include <string_view>

namespace velmora
{
// Between a level's file and the editor. What isn't edited goes through as it was.
struct BubbleEditorModelMapper
{
    static BubbleLevelVo ToBubbleLevelVo(const BubbleEditorModel& model);
    static void ToEditorModel(const BubbleLevelVo& level, BubbleEditorModel& model);

    // The same level as the editor would write it, to tell whether it was changed.
    static BubbleLevelVo AsWritten(const BubbleLevelVo& level);

    static BubbleLevelVo DefaultLevel(std::string id = NewShortId());
    // As its text says, whatever width developers want to see levels in.
    static BubbleLevelVo ReadLevel(std::string_view text, std::string_view fileName);
};
}
