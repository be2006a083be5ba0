/*
 * Checks how clicks on cells, moves of whole rows and columns, and the goal to collect things
 * change the level being edited. Each test has a Maker start the program with its editor, sends
 * clicks or commands, and reads the result back from the editor's model: one cell from below with
 * In, or the taken cells with Occupied. The commands all work on that one model, so the steps of a
 * test build on each other and their order matters.
 */
#include "tests/tools/editor/maker.h"
#include "tools/editor/cells/change_level_goal_editor_command.h"
#include "tools/editor/cells/row_manipulation_controller.h"
#include "tools/editor/file/bubble_editor_model_mapper.h"
#include "tools/editor/model/editor_signals.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using enum GridItemType;
using testing::ElementsAre;

class EditedCells : public testing::Test
{
protected:
    // Green is selected after the painting in Red, so a test can tell whether later commands touch
    // the choice; MoveByRowsAndColumns looks at it in the end.
    void Fill(std::initializer_list<const char*> cells)
    {
        for (auto* cell : cells)
            maker.Paint(cell, Red);
        maker.Level().SelectedPanelGridItem = Green;
    }
    std::string Occupied()
    {
        std::string cells;
        for (auto& cell : maker.Level().EditorBubbles)
            cells += cell.Coordinate + " ";
        return cells;
    }

    Maker maker;
};

TEST_F(EditedCells, HoldOneThingALayer)
{
    // Declared before the subscription that writes into it, and so destroyed after it.
    std::vector<std::string> changes;
    auto heard = maker.Signals().Subscribe<EditorGridBubbleModifiedSignal>(
        [&](auto& signal)
        { changes.push_back(signal.SelectedType ? std::string(EnumName(*signal.SelectedType)) : "-"); });
    maker.Paint("3_2", Red);
    // Blue has the layer of Red and takes its place, which is told as "Blue" alone, with no "-"
    // for the loss. IceFull brings along the IceHalf that belongs beneath it, and both are told.
    maker.Paint("3_2", Blue);
    maker.Paint("3_2", IceFull);
    EXPECT_EQ(maker.In("3_2"), "Blue+IceHalf+IceFull");
    EXPECT_THAT(changes, ElementsAre("Red", "Blue", "IceHalf", "IceFull"));
    EXPECT_EQ(maker.Level().SelectedPanelGridItem, IceFull);

    // Right clicks take them off from the top, and a left one does so when nothing is selected.
    maker.Click("3_2", PointerButton::Right);
    EXPECT_EQ(maker.In("3_2"), "Blue+IceHalf");
    maker.Click("3_2", PointerButton::Middle);
    maker.Level().SelectedPanelGridItem.reset();
    maker.Click("3_2", PointerButton::Left);
    EXPECT_EQ(Occupied(), "");
    // The cell is empty by now, and one more click must not throw.
    maker.Click("3_2", PointerButton::Right);
}

TEST_F(EditedCells, LoseOnlyWhatIsSeen)
{
    maker.Paint("0_0", Red);
    maker.Paint("0_0", RedBoxClosed);
    maker.Paint("0_0", Cloud);
    maker.Signals().Fire(ChangeLayerStateSignal{6000, false});
    maker.Signals().Fire(ChangeLayerStateSignal{2001, false});
    // The hidden Cloud on top is passed over, and one click takes the whole box.
    maker.Click("0_0", PointerButton::Right);
    EXPECT_EQ(maker.In("0_0"), "Red+Cloud") << "a box without its lower half is none";
    maker.Paint("5_5", Cloud);
    maker.Click("0_0", PointerButton::Right);
    EXPECT_EQ(maker.In("0_0"), "Red") << "what is placed is to be seen, and its layer with it";
}

TEST_F(EditedCells, MoveByRowsAndColumns)
{
    auto& rows = InEditor<RowManipulationController>();
    auto& input = InEditor<BubbleEditorInputModel>();
    // Neither call has an answer until the mode is one for rows or columns.
    EXPECT_THROW(rows.Execute({0, 0}, PointerButton::Left), std::out_of_range);
    EXPECT_THROW(input.SwitchColumnsRows(), std::out_of_range);
    // Each case starts from what the one before left. Rows come and go by two, so even rows stay
    // even: at row 3, 0_3 becomes 0_5, then 0_3 again. A new column 5 turns 8_2 into 9_2, while
    // the old 9_2 and 8_3 fall off the sheet.
    struct
    {
        const char* does;
        GridInputHandleMode mode;
        Vec2Int cell;
        PointerButton button;
        const char* left;
    } cases[] = {
        {"two rows come in", GridInputHandleMode::RowEdit, {0, 3}, PointerButton::Left, "0_0 8_2 9_2 0_5 8_5 1_6 "},
        {"and go", GridInputHandleMode::RowEdit, {0, 3}, PointerButton::Right, "0_0 8_2 9_2 0_3 8_3 1_4 "},
        {"a column pushes others off",
         GridInputHandleMode::ColumnEdit,
         {5, 0},
         PointerButton::Left,
         "0_0 9_2 0_3 1_4 "},
        {"two full rows go", GridInputHandleMode::RowEdit, {0, 2}, PointerButton::Right, "0_0 1_2 "},
        {"a column goes", GridInputHandleMode::ColumnEdit, {0, 0}, PointerButton::Right, "0_2 "},
    };
    Fill({"0_0", "8_2", "9_2", "0_3", "8_3", "1_4"});
    auto& lesson = maker.Level().Tutorial.emplace();
    lesson.Items = {"0_0", "8_2", "9_2", "0_3", "8_3", "1_4"};
    for (auto& one : cases)
    {
        input.CurrentMode = one.mode;
        rows.Execute(one.cell, one.button);
        EXPECT_EQ(Occupied(), one.left) << one.does;
        EXPECT_EQ(fmt::format("{} ", fmt::join(lesson.Items, " ")), one.left) << "the lesson points there";
    }
    EXPECT_EQ(maker.Level().SelectedPanelGridItem, Green);
}

TEST_F(EditedCells, SayWhatIsToBeCollected)
{
    ChangeLevelGoalEditorCommand goals(maker.Level());
    auto collect = [&] { goals.Execute(LevelGoalType::CollectBubbles, true); };
    EXPECT_THROW(collect(), std::invalid_argument);
    maker.Paint("1_0", Cloud);
    maker.Paint("1_0", BlueFruit); // lies below, and comes second
    collect();
    // Asking twice must not add the goal twice.
    collect();
    ASSERT_EQ(maker.Level().Goals->size(), 2u) << "with the one that every new level has";
    EXPECT_EQ(maker.Level().Goals->back().GridItemTypes.size(), 5u);
    // Hat takes the place of the fruit, and saving works out the goal's types afresh from the
    // cells, so the five fruits are gone from it.
    maker.Paint("1_0", Hat);
    EXPECT_THAT(BubbleEditorModelMapper::ToBubbleLevelVo(maker.Level()).Goals->back().GridItemTypes, ElementsAre(Hat));
    maker.Paint("1_0", BlueFruit);

    goals.Execute(LevelGoalType::CollectBubbles, false);
    // Fruit and Hat are two kinds, and the refusal comes before a goal is added, so one is left.
    maker.Paint("2_0", Hat);
    try
    {
        collect();
        FAIL();
    }
    catch (const std::exception& error)
    {
        EXPECT_STREQ(error.what(), "Level has wrong items to collect (BlueFruit, YellowFruit, RedFruit, GreenFruit, "
                                   "PurpleFruit, Hat)");
    }
    EXPECT_EQ(maker.Level().Goals->size(), 1u);
}
}
}
