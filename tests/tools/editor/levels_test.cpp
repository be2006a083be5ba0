#include "engine/outside/files.h"
#include "level/file/bubble_level_vo_writer.h"
#include "tests/tools/editor/maker.h"
#include "tools/editor/check/model_validator.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/model/bubble_editor_setting.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace velmora
{
namespace
{
// The order of cells is the writer's affair.
BubbleLevelVo InOrder(BubbleLevelVo level)
{
    for (auto* cells : {&level.Bubbles, &level.VirtualBubbles})
        std::ranges::sort(*cells, {}, &BubbleVo::Coordinate);
    return level;
}

TEST(EditedLevels, AllThatShipOpenKeepTheRulesAndStayTheSame)
{
    Maker maker;
    maker.EnterEditor();
    int count = 0;
    for (auto& file : std::filesystem::directory_iterator(BubbleEditorConst::LevelsFolderPath()))
    {
        auto name = file.path().filename().string();
        SCOPED_TRACE(name);
        auto level = BubbleEditorModelMapper::ReadLevel(ReadText(file.path()), name);
        BubbleEditorModelMapper::ToEditorModel(level, maker.Level());
        auto saved = WriteLevel(BubbleEditorModelMapper::ToBubbleLevelVo(maker.Level()), 2);
        EXPECT_EQ(WriteLevel(InOrder(BubbleEditorModelMapper::ReadLevel(saved, name))), WriteLevel(InOrder(level)));
        if (name != "gallery.json")
            EXPECT_THAT(maker.Get<ModelValidator>().FindFaults(), testing::IsEmpty());
        count++;
    }
    EXPECT_GT(count, 100);
}
}
}
