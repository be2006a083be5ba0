/*
 * Checks the steps that make a level's first grid: joining groups of colour, drawing the open
 * colours and swapping colours, first one by one and then together through
 * BuildBubbleLevelInitialGridItems. Chance comes from a generator shared through
 * RandomNumberGeneratorProvider. A ScriptedRandom supplies its numbers in the order of the draws,
 * so a change in that order changes what a script means. Results are compared as the names of the
 * top items in a row.
 */
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "level/initial_grid/clusters_merger.h"
#include "level/initial_grid/random_bubble_generator.h"
#include "tests/actions/scripted_random.h"
#include "tests/grid/picture.h"

#include <gtest/gtest.h>

using namespace velmora;
using enum velmora::GridItemType;

namespace
{
// Each name is followed by a space, the last one too, which is why the expected texts end with
// one.
std::string Row(const BubblesGameFieldRepository& field, int y, int width)
{
    std::string text;
    for (int x = 0; x < width; x++)
        text += std::string(EnumName(field.GetTop({x, y}))) + " ";
    return text;
}

TEST(InitialGrid, GroupsOfColourAreJoinedByRecolouringOneOfThem)
{
    Picture none("");
    {
        Picture grid("R R B G G");
        ScriptedRandom random({0, 1}); // the border of red and blue; red stays
        ClustersMerger(GridItemColorClustersFinder(), 50).MergeClusters(grid.Field, none.Field);
        EXPECT_EQ(Row(grid.Field, 0, 5), "Red Red Red Green Green ") << "half of two borders is one";
    }
    {
        Picture grid("R B G Y");
        ScriptedRandom random({1, 0, 0, 0}); // blue and green: green stays. Then the borders away from it, if any.
        ClustersMerger(GridItemColorClustersFinder(), 50).MergeClusters(grid.Field, none.Field);
        // R B G Y first becomes R G G Y and then G G G Y. The third border, green to yellow, is
        // left.
        EXPECT_EQ(Row(grid.Field, 0, 4), "Green Green Green Yellow ") << "1.5 borders are 2";
    }
    {
        Picture grid("R R B");
        // The marks are a grid of their own, matched by coordinates. This one lies over the second
        // red cell, the one that touches blue, and holds even though the chance is 100.
        Picture marks(". m .\n m=ForbidMerge");
        ClustersMerger(GridItemColorClustersFinder(), 100).MergeClusters(grid.Field, marks.Field);
        EXPECT_EQ(Row(grid.Field, 0, 3), "Red Red Blue ") << "the marked cell keeps the groups apart";
        ClustersMerger(GridItemColorClustersFinder(), 0).MergeClusters(grid.Field, none.Field);
    }
}

TEST(InitialGrid, MergingLeavesAloneWhatHasNoSuchColour)
{
    Picture none("");
    Picture grid("f K\nf=BlueFruit");
    ScriptedRandom random({0, 0}); // the fruit's group is to become pink
    ClustersMerger(GridItemColorClustersFinder(), 100).MergeClusters(grid.Field, none.Field);
    // The only border is sure to be chosen, but a fruit has no pink form, so both cells stay as
    // they were.
    EXPECT_EQ(Row(grid.Field, 0, 2), "BlueFruit Pink ");
}

TEST(InitialGrid, TwoColouredItemsKeepTheirSecondColourApart)
{
    // Every way through: whatever is drawn, no item may end as something that has no name.
    Picture none("");
    for (unsigned seed = 0; seed < 200; seed++)
    {
        Picture grid("R d B e\n G Y d\nd=BlueRed e=YellowGreen");
        // The exchange returns the generator used so far. It is put back after the merge, or later
        // tests would go on drawing from the seeded one.
        auto before = std::exchange(RandomNumberGeneratorProvider::Instance, MakeSystemRandom(seed));
        ClustersMerger(GridItemColorClustersFinder(), 100).MergeClusters(grid.Field, none.Field);
        RandomNumberGeneratorProvider::Instance = before;
        for (auto& item : grid.Field.GetGridItems())
            EXPECT_TRUE((GridItemTypes::Colors | GridItemTypes::MultiColors).Contains(item.Type));
    }
}

TEST(InitialGrid, OpenColoursAreDrawnFromTheActiveOnes)
{
    Picture grid("R ? ! B\n?=RandomColor !=RandomMultiColors");
    auto colors = ActiveColorsProvider::GetActiveColors(grid.Field);
    // The numbers are places in the list red, blue. 1 makes the open cell blue; for the
    // two-coloured item 0 gives red, the next 0 gives red again and is dropped, and 1 gives blue.
    ScriptedRandom random({1, 0, 0, 1}); // the second of two equal colours is drawn again
    RandomBubbleGenerator::Generate(grid.Field, colors);
    EXPECT_EQ(Row(grid.Field, 0, 4), "Red Blue BlueRed Blue ");

    Picture bare("? !\n?=RandomColor !=RandomMultiColors");
    // Here 0 is blue for the single colour, then 0 and 1 are blue and yellow for the double one.
    ScriptedRandom more({0, 0, 1});
    RandomBubbleGenerator::Generate(bare.Field, {});
    EXPECT_EQ(Row(bare.Field, 0, 2), "Blue BlueYellow ") << "without active colours the plain ones fill up";
}

// The record, the luckiness and the recolorer outlive a call of Grid, so a test can set them
// before a build and read afterwards what it left in them.
class Build : public testing::Test
{
protected:
    InMemoryPlayerPrefsRepository preferences;
    LevelsModel record{preferences};
    FailedLevelsModel failed{preferences};
    LuckinessModel luckiness;
    BubbleRecolorer recolorer;
    BubbleLevelVo level;

    Build()
    {
        level.Bubbles = {{"0_0", {Red}},         {"1_0", {Blue}}, {"2_0", {Green}},
                         {"3_0", {RandomColor}}, {"0_1", {Rock}}, {"1_1", {Red, Cloud}}};
        level.VirtualBubbles = {{"0_0", {ForbidRecolor}}};
    }
    std::string Grid()
    {
        auto items = BuildBubbleLevelInitialGridItems(record, &level, failed, luckiness, recolorer);
        return Row(items.Repository, 0, 4);
    }
};

TEST_F(Build, SwapsTheColoursAndRemembersHow)
{
    // Taken as sort keys, 30, 10 and 20 put red, blue and green into the order blue, green, red,
    // and these are the new colours in turn.
    ScriptedRandom random({1, 30, 10, 20}); // the open cell is blue; red, blue, green become blue, green, red
    EXPECT_EQ(Grid(), "Red Green Red Green ") << "a marked cell keeps its colour";
    EXPECT_EQ(recolorer.TryChangeGridItemType(Red), Blue);
    // A colour the level doesn't use maps to itself, while an item without a colour has no answer
    // at all.
    EXPECT_EQ(recolorer.TryChangeGridItemType(Yellow), Yellow);
    EXPECT_EQ(recolorer.TryChangeGridItemType(Rock), std::nullopt);
}

TEST_F(Build, ATutorialShowsWhatTheFileShows)
{
    record.TutorialSteps = {TutorialStep::Shoot};
    level.MergeClusters.MinCluster = 100;
    // One number is enough, for the open cell: neither merging, in spite of the chance of 100, nor
    // swapping takes place in a tutorial.
    ScriptedRandom random({0});
    EXPECT_EQ(Grid(), "Red Blue Green Red ");
    EXPECT_EQ(recolorer.TryChangeGridItemType(Red), Red);
}

TEST_F(Build, FailingMoreOftenMergesMoreAndASeedRepeatsIt)
{
    level.MergeClusters = {.Complexity = 1, .MinCluster = 0, .MaxCluster = 100};
    auto build = [&](unsigned seed)
    {
        auto before = std::exchange(RandomNumberGeneratorProvider::Instance, MakeSystemRandom(seed));
        auto grid = Grid();
        RandomNumberGeneratorProvider::Instance = before;
        return grid;
    };
    build(1);
    EXPECT_EQ(record.ClusterProbability, 0);
    record.SetLevelIterationsCount(4);
    EXPECT_EQ(build(5), build(5));
    EXPECT_EQ(record.ClusterProbability, 75);
    luckiness.SetLuckinessMultiplier(LuckinessFeatureType::MergeClusters, 2);
    build(5);
    // The multiplier works on the finished chance of 75, so the result may exceed MaxCluster.
    EXPECT_EQ(record.ClusterProbability, 150);
}
}
