/*
 * Checks that levels pass from file to editor and back without loss. The mapper reads a text into
 * a BubbleLevelVo, turns that into the editor's model and back, and the writer makes a text of it
 * again; the tests compare the two ends of this path or look at single values on the way. They
 * cover the levels that ship, the layout of the written text, and files that leave things out or
 * say them in an unusual way.
 */
#include "engine/outside/files.h"
#include "engine/text/text.h"
#include "level/file/bubble_level_vo_writer.h"
#include "tests/tools/editor/maker.h"
#include "tools/editor/check/model_validator.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/file/level_file_text.h"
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
    // Coordinates are sorted as text, which is enough here, since both sides of a comparison get
    // the same order. The level was taken by value, so the caller's own stays as it was.
    for (auto* cells : {&level.Bubbles, &level.VirtualBubbles})
        std::ranges::sort(*cells, {}, &BubbleVo::Coordinate);
    return level;
}

TEST(EditedLevels, AllThatShipOpenKeepTheRulesAndStayTheSame)
{
    // One editor serves for all the files, so each level must wholly replace the one before it;
    // anything left over would show up as a difference in the next file.
    Maker maker;
    int count = 0;
    for (auto& file : std::filesystem::directory_iterator(BubbleEditorConst::LevelsFolderPath()))
    {
        auto name = file.path().filename().string();
        SCOPED_TRACE(name);
        auto level = BubbleEditorModelMapper::ReadLevel(ReadText(file.path()), name);
        // Has to come before both the saving and the check of the rules, as each of them works on
        // the model that is filled here.
        BubbleEditorModelMapper::ToEditorModel(level, maker.Level());
        auto saved = WriteLevelFile(BubbleEditorModelMapper::ToBubbleLevelVo(maker.Level()));
        EXPECT_EQ(WriteLevel(InOrder(BubbleEditorModelMapper::ReadLevel(saved, name))), WriteLevel(InOrder(level)));
        if (name != "gallery.json")
            EXPECT_THAT(InEditor<ModelValidator>().FindFaults(), testing::IsEmpty());
        count++;
    }
    // Without this, a folder with hardly any levels in it would pass unnoticed, as the loop would
    // have little or nothing to check.
    EXPECT_GT(count, 100);
}

TEST(EditedLevels, ShowInTheirFilesWhatWasChanged)
{
    auto write = [](const std::string& bubbles)
    {
        auto level = BubbleEditorModelMapper::ReadLevel(R"({"shotsCount": 5, "bubbles": ")" + bubbles + "\"}", "test");
        return WriteLevelFile(BubbleEditorModelMapper::AsWritten(level));
    };
    // In the short form, commas part the cells and semicolons the types within one. Two empty
    // places after 0_0 make the next cell 3_0, with three types.
    auto before = write("0,,,2;39;38");
    EXPECT_THAT(before, testing::HasSubstr(R"(
  "bubbles": [
    {"id": "0_0", "types": [0]},
    {"id": "3_0", "types": [2, 39, 38]}
  ],
  "virtual_bubbles": [],
  "buckets": [],
  "goals": [{"LevelGoalType": "CleaAllBubbles"}],
  "characterIds": null,
)"));
    // Each bubble has a line of its own, so a new one at 1_0 adds one line and leaves the others
    // as they were.
    EXPECT_EQ(write("0,1,,2;39;38"), ReplaceAll(before, "[0]},\n", "[0]},\n    {\"id\": \"1_0\", \"types\": [1]},\n"));
}

// What a file says in another way, or twice, and what only the editor leaves out.
TEST(EditedLevels, KeepWhatTheyHaveInTheirOwnWay)
{
    Maker maker;
    auto open = [&](const std::string& json)
    { BubbleEditorModelMapper::ToEditorModel(BubbleEditorModelMapper::ReadLevel(json, "test"), maker.Level()); };
    auto save = [&] { return BubbleEditorModelMapper::ToBubbleLevelVo(maker.Level()); };

    // Four buckets go in and two come out: one has no shots and one has only zero weights, so both
    // are dropped. The one with -1 shots stays even without weights. The star costs have a zero
    // among them and are dropped as a whole.
    open(R"({"shotsCount": 5, "width": 12,
        "bubbles": [{"id": "2_0", "types": [2]}, {"id": "10_3", "types": [38, 39, 0]}, {"id": "3_1", "types": [3]}],
        "virtual_bubbles": [{"id": "2_0", "types": [90]}], "characterIds": ["Vodid", "Diz"],
        "dizCharacterProgressionConfig": {"checkpoints": []}, "scoreStarCosts": [100, 0, 300],
        "buckets": [{"shotsCount": 0, "weights": [1]}, {"shotsCount": 3, "weights": [0, 0]},
                    {"shotsCount": 2, "weights": [0, 5]}, {"shotsCount": -1, "weights": []}]})");
    EXPECT_EQ(maker.In("2_0"), "Red+ForbidRecolor") << "a cell and its mark are one";
    auto saved = save();
    // The mark on 2_0 shares a cell with Red in the editor, but goes back to the virtual bubbles
    // when saved, so three bubbles remain.
    ASSERT_EQ(saved.Bubbles.size(), 3u);
    // Cells are written in the order of their text, where "10_3" comes before "2_0", and the types
    // of a cell from below, whatever order the file had.
    EXPECT_EQ(saved.Bubbles[0].Coordinate + " " + saved.Bubbles[1].Coordinate + " " + saved.Bubbles[2].Coordinate,
              "10_3 2_0 3_1");
    using enum GridItemType;
    EXPECT_THAT(saved.Bubbles[0].Types, testing::ElementsAre(Blue, BlueBoxOpened, BlueBoxClosed));
    EXPECT_THAT(saved.VirtualBubbles, testing::ElementsAre(BubbleVo("2_0", {ForbidRecolor})));
    EXPECT_THAT(saved.CharacterIds, testing::ElementsAre("Vodid", "Diz"));
    EXPECT_TRUE(saved.DizCharacterProgressionConfig);
    EXPECT_THAT(saved.ScoreStarCosts, testing::IsEmpty());
    ASSERT_EQ(saved.Buckets.size(), 2u);
    EXPECT_EQ(saved.Buckets[0].ShotsCount, 2);
    EXPECT_EQ(saved.Buckets[1].ShotsCount, -1) << "the rest of the level";
    EXPECT_TRUE(saved.HasGoal(LevelGoalType::CleaAllBubbles));
    EXPECT_EQ(saved.FailConditions->size(), 1u) << "what the game does without any";

    maker.Level().SetCharacterId("Reze");
    EXPECT_THAT(save().CharacterIds, testing::ElementsAre("Reze"));
    // The checkpoints belong to Diz and are not saved once another character has taken the place
    // of both.
    EXPECT_FALSE(save().DizCharacterProgressionConfig);

    // The first goal says what kind of level it is, whenever it was chosen.
    maker.Level().Goals = {{LevelGoalType::CleaAllBubbles}, {LevelGoalType::LeadUp}};
    EXPECT_EQ(save().Goals->front().LevelGoalType, LevelGoalType::LeadUp);

    // A wish of developers for how they see levels is no part of them.
    InEditor<IPlayerPrefsRepository>().SetInt("LvlWidth", 8);
    open(R"({"shotsCount": 5, "width": 11, "bubbles": []})");
    EXPECT_EQ(save().Width(), 11);
}
}
}
