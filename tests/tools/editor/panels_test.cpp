/*
 * Checks that the editor's panels put what is typed or chosen into the level, and what they do
 * with input that is empty, too large or no number. Each test calls a panel's methods as its
 * buttons and fields would and then reads the shared model, or the panel itself where it asks a
 * question first. The last test presses and drags on the sheet of cells, where the handling
 * depends on the mode of input.
 */
#include "grid/grid_item_types.h"
#include "tests/tools/editor/maker.h"
#include "tools/editor/panels/diz_character_configuration_window.h"
#include "tools/editor/panels/features_panel.h"
#include "tools/editor/panels/generate_rows_panel.h"
#include "tools/editor/panels/grid_items_panel.h"
#include "tools/editor/panels/grid_setting_panel.h"
#include "tools/editor/panels/level_fail_conditions_panel.h"
#include "tools/editor/panels/queue_panel.h"
#include "tools/editor/panels/score_star_costs_panel.h"
#include "tools/editor/panels/shots_panel.h"
#include "tools/editor/panels/tutorial_panel.h"
#include "tools/editor/window/bubbles_editor_grid.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;

class EditorPanels : public testing::Test
{
protected:
    Maker maker;
    // Bound once the Maker above has started the editor, so the order of the two matters. It
    // belongs to that one scene: a test here must not restart or reload the editor and go on using
    // it.
    BubbleEditorModel& level = maker.Level();
};

TEST_F(EditorPanels, OfferEverythingThatMayStandInALevel)
{
    auto items = InEditor<GridItemsPanel>().Items();
    using enum GridItemType;
    std::string missing;
    // Gathers the types that the panel leaves out, in the order of All. A type added to the game
    // fails this test until the panel offers it or its name joins the list below.
    for (auto type : GridItemTypes::All)
        if (std::ranges::count(items, type) == 0)
            missing += std::string(EnumName(type)) + " ";
    EXPECT_EQ(missing, "MultiColorBooster LineBlastBooster ColumnBlastBooster BagOfBlastsPriorityCellMarker "
                       "BagOfBlastsForbiddenCellMarker Empty Ceiling ");
}

TEST_F(EditorPanels, ChangeHowALevelEnds)
{
    auto& panel = InEditor<LevelFailConditionsPanel>();
    using enum LevelFailConditionType;
    panel.UpdateCondition(TimeSpan, "180", true);
    // Taken off and put on again, so that it stands behind TimeSpan in the list.
    panel.UpdateCondition(OutOfShots, "", false);
    panel.UpdateCondition(OutOfShots, "", true);
    // A text that is no number still turns the condition on, with its values left at 0.
    panel.UpdateCondition(RowsCountExceeded, "abc", true);
    EXPECT_THAT(*level.FailConditions,
                ElementsAre(LevelFailConditionPayload{TimeSpan, 0, 180}, LevelFailConditionPayload{OutOfShots},
                            LevelFailConditionPayload{RowsCountExceeded}));

    InEditor<ShotsPanel>().ChangeShotsCount("25");
    InEditor<ShotsPanel>().ChangeShotsCount("");
    EXPECT_EQ(level.ShotsCount, 25) << "a number that is being written anew is none yet";
    InEditor<GenerateRowsPanel>().Change(true, "4");
    EXPECT_EQ(level.GenerateRowsConfig->GenerateRowAfterMissedMatchesCount, 4);
    InEditor<GenerateRowsPanel>().Change(false, "4");
    EXPECT_FALSE(level.GenerateRowsConfig);
    // Places count from 0, and the first change makes all three costs, with 0 for the others.
    InEditor<ScoreStarCostsPanel>().Change(1, "300");
    EXPECT_THAT(level.ScoreStarCosts, ElementsAre(0, 300, 0));
}

TEST_F(EditorPanels, CutOffWhatNoLongerFits)
{
    for (auto* cell : {"0_0", "10_0", "8_1", "9_1", "8_2"})
        maker.Paint(cell, GridItemType::Red);
    auto& grid = InEditor<GridSettingPanel>();
    // All five cells fit into a width of 12, so there is nothing to ask.
    grid.Choose({12, false});
    EXPECT_FALSE(grid.IsAsking());
    grid.Choose({9, false});
    EXPECT_TRUE(grid.IsAsking());
    grid.Answer(false);
    EXPECT_EQ(level.EditorBubbles.size(), 5u);
    // A width of 9 leaves columns 0 to 8 in even rows and 0 to 7 in odd ones. So 10_0, 8_1 and 9_1
    // go, but only after a "yes"; the "no" above kept all five.
    grid.Choose({9, false});
    grid.Answer(true);
    EXPECT_EQ(level.EditorBubbles.size(), 2u) << "0_0 and 8_2: odd rows are shorter";
    grid.ChangeAllRowsHasSameWidth(true);
    maker.Paint("8_1", GridItemType::Red);
    // With rows of the same width 8_1 had a place, and now it is cut off again, this time without
    // a question.
    grid.ChangeAllRowsHasSameWidth(false);
    EXPECT_EQ(level.EditorBubbles.size(), 2u);

    auto& sheet = InEditor<BubblesEditorGrid>();
    EXPECT_EQ(sheet.RowsCount(), 60);
    maker.Paint("0_70", GridItemType::Red);
    // The sheet has 60 rows at first and grows with the level: row 70 is the 71st, and two more
    // follow it.
    EXPECT_EQ(sheet.RowsCount(), 73);
}

TEST_F(EditorPanels, ChangeTheQueue)
{
    auto& queue = InEditor<QueuePanel>();
    EXPECT_EQ(queue.Buckets().size(), 1u) << "there is always one to begin with";
    queue.ChangeShotsCount(0, "12");
    queue.ChangeWeight(0, 2, 5);
    // The new bucket goes in front, so the one with the weight of 5 moves from place 0 to 1.
    queue.Insert(0);
    // A count below one doesn't get into the level, and the bucket has 1.
    queue.ChangeShotsCount(0, "-3");
    ASSERT_EQ(level.Buckets.size(), 2u);
    EXPECT_EQ(level.Buckets[0].ShotsCount, 1);
    EXPECT_THAT(level.Buckets[1].Weights, ElementsAre(0, 0, 5, 0, 0, 0));
    queue.Delete(0);
    // Only one bucket is left by now, and the last one can't be deleted.
    queue.Delete(0);
    EXPECT_EQ(level.Buckets.size(), 1u);
}

TEST_F(EditorPanels, ChangeLessonsHelpersAndFeatures)
{
    auto& lesson = InEditor<TutorialPanel>();
    EXPECT_FALSE(lesson.TryAddCell("1_0"));
    lesson.SetEnabled(true);
    EXPECT_TRUE(lesson.TryAddCell("1_0"));
    // Adding a cell again is no failure, but it must not stand there twice: one removal takes it
    // away for good.
    EXPECT_TRUE(lesson.TryAddCell("1_0"));
    EXPECT_TRUE(lesson.TryAddCell("2_0"));
    lesson.RemoveCell("1_0");
    EXPECT_THAT(level.Tutorial->Items, ElementsAre("2_0"));
    lesson.SetPickingCells(false);
    EXPECT_FALSE(lesson.TryAddCell("3_0"));

    auto& diz = InEditor<DizCharacterConfigurationWindow>();
    diz.Open(level.DizCharacterProgressionConfig);
    // With nothing set up yet, the window offers one row to begin with.
    ASSERT_EQ(diz.Rows().size(), 1u);
    // The amount of 99 is brought down to 10 on confirming, and the row without a type is left
    // out.
    diz.Rows() = {{2, GridItemType::CircleBlast, 99}, {3, std::nullopt, 1}, {4, GridItemType::Paint, 1}};
    diz.Confirm();
    ASSERT_EQ(level.DizCharacterProgressionConfig->size(), 2u) << "one without a type is none";
    EXPECT_EQ(level.DizCharacterProgressionConfig->front().GridItemTypeAmount, 10);
    diz.Open(level.DizCharacterProgressionConfig);
    // The window works on rows of its own, so what is done to them reaches the level only through
    // Confirm.
    diz.Rows().clear();
    diz.Cancel();
    EXPECT_EQ(level.DizCharacterProgressionConfig->size(), 2u);

    auto& features = InEditor<FeaturesPanel>();
    features.Change(FeatureType::Lives, true, true);
    // The first flag says whether the level names the feature at all, the second whether it is on.
    // Lives is already there, so its entry changes and no second one is added.
    features.Change(FeatureType::Lives, true, false);
    ASSERT_EQ(level.Features.size(), 1u);
    EXPECT_FALSE(level.Features[0].IsEnabled);
    features.Change(FeatureType::Lives, false, false);
    EXPECT_TRUE(level.Features.empty());
}

TEST_F(EditorPanels, TellOfEachCellThatAHeldButtonComesToOnce)
{
    auto& grid = InEditor<BubblesEditorGrid>();
    maker.Paint("0_0", GridItemType::Red);
    maker.Paint("0_0", GridItemType::Cloud);
    maker.Paint("1_0", GridItemType::Red);
    // The press takes Cloud off. The way then leads over 0_0, 1_0 and 0_0 again, but a cell counts
    // once until the next press, so Red stays in 0_0.
    grid.Press({0, 0}, PointerButton::Right);
    for (Vec2Int cell : {Vec2Int{0, 0}, Vec2Int{1, 0}, Vec2Int{0, 0}})
        grid.MoveTo(cell);
    EXPECT_EQ(maker.In("0_0"), "Red");
    EXPECT_EQ(maker.In("1_0"), "");

    // Rows move once a press.
    InEditor<BubbleEditorInputModel>().CurrentMode = GridInputHandleMode::RowEdit;
    grid.Press({0, 0}, PointerButton::Left);
    // The press brought in two rows and moved 0_0 to 0_2. Were this move to count as well, the
    // bubble would be at 0_4.
    grid.MoveTo({0, 1});
    EXPECT_EQ(maker.In("0_2"), "Red");
}
}
}
