/*
 * Tests what the shooter gets next: the queue of waiting bubbles, the cleaner that replaces
 * colours gone from the grid, and the generators that choose new ones. A generator that has
 * nothing to offer returns nothing, and the composite then asks the next: buckets, luck, the
 * colours on the grid, the colours the level began with. Random draws are scripted, so their order
 * in a test is the order in which the code uses them.
 */
#include "engine/scene/scene.h"
#include "grid/views/bubble_view.h"
#include "shooting/queue/composite_grid_item_generator.h"
#include "shooting/queue/inactive_grid_item_type_queue_cleaner.h"
#include "tests/actions/scripted_random.h"
#include "tests/grid/test_level.h"
#include "tests/shooting/listed_generator.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;
using enum GridItemType;

namespace
{
// Stands for an empty slot or a generator's refusal, since the expected lists hold plain types.
constexpr auto Nothing = Empty;

// What the player can hit, as the test says it.
struct KnownColors : IActualColorsAnalyzer
{
    // The set is read anew at each Analyze, so a test can change the grid's colours between two
    // bubbles.
    GridItemTypeSet Colors;
    GridItemTypeSet Analyze() const override { return Colors; }
};

std::vector<GridItemType> TypesIn(const GridItemTypeQueue& queue)
{
    std::vector<GridItemType> types;
    for (auto& slot : queue.Items())
        types.push_back(slot ? slot->Type : Nothing);
    return types;
}

// Asks exactly count times and goes on after a refusal, so the list also shows when a generator
// had nothing to give.
std::vector<GridItemType> Generated(IGridItemGenerator& generator, int count)
{
    std::vector<GridItemType> types;
    for (int i = 0; i < count; i++)
    {
        auto item = generator.Generate();
        types.push_back(item ? item->Type : Nothing);
    }
    return types;
}

GridItemTypeQueue QueueOf(std::vector<GridItemType> types)
{
    GridItemTypeQueue queue;
    for (auto type : types)
        queue.Enqueue(type == Nothing ? GridItemTypeQueue::Slot() : NewGridItem(type));
    return queue;
}

TEST(ShooterQueue, SwapsTakesAndMovesUp)
{
    auto queue = QueueOf({Red, Blue, Green});
    // The first three move round by one: the front goes to the third place and the others move up.
    queue.Swap(3);
    EXPECT_THAT(TypesIn(queue), ElementsAre(Blue, Green, Red));
    EXPECT_EQ(queue.Take()->Type, Blue);
    EXPECT_THAT(TypesIn(queue), ElementsAre(Nothing, Green, Red)) << "the slot stays while its bubble flies";
    EXPECT_FALSE(queue.Take());
    // Take empties the front slot but leaves it in place; Dequeue removes the slot. It returns
    // nothing here because the slot was empty already, and only now does Green move up.
    EXPECT_FALSE(queue.Dequeue());
    EXPECT_EQ(queue.First()->Type, Green);
    // Two are left, so index 2 is past the end, which gives nothing instead of failing.
    EXPECT_FALSE(queue.ElementAt(2));
    EXPECT_FALSE(GridItemTypeQueue().Dequeue());
}

TEST(ShooterQueue, ColorsGoneFromTheGridLeave)
{
    struct Case
    {
        std::vector<GridItemType> before, after;
        bool cleaned;
    };
    // Only Blue is left on the grid. A Red leaves, those behind it move up, and new bubbles join
    // at the end. An empty front slot keeps its place, for its bubble is still flying. Boosters
    // and bubbles of two colours stay, even though neither Red nor Green is on the grid.
    for (auto& [before, after, cleaned] : {
             Case{{Red, Blue}, {Blue, Green}, true},
             Case{{Nothing, Red}, {Nothing, Green}, true},
             Case{{Red, Red}, {Green, Yellow}, true},
             Case{{LineBlastBooster, RedGreen, Blue}, {LineBlastBooster, RedGreen, Blue}, false},
         })
    {
        auto queue = QueueOf(before);
        KnownColors colors;
        colors.Colors = {Blue};
        ListedGenerator generator;
        generator.Types = {Green, Yellow};
        EXPECT_EQ(InactiveGridItemTypeQueueCleaner(queue, colors, generator).Clean(), cleaned);
        EXPECT_EQ(TypesIn(queue), after);
    }
}

TEST(ShooterColors, BucketsServeTheirShots)
{
    struct Case
    {
        const char* what;
        std::vector<BucketVo> buckets;
        std::vector<GridItemType> types;
        std::deque<double> draws;
    };
    // A bucket is a number of shots and the weights of Blue, Yellow and Red, in that order.
    // Weights 1, 2, 1 put the ends of the shares at 0.25, 0.75 and 1, and an end belongs to its
    // own share: 0.75 is still Yellow, 0.76 is Red. A bucket below zero never runs out. One with
    // no shots or no weights gives nothing, uses no draw and keeps the next bucket from being
    // reached in these cases.
    for (auto& [what, buckets, types, draws] : {
             Case{
                 "one after the other", {{2, {0, 5}}, {1, {1, 0, 1}}}, {Yellow, Yellow, Red, Nothing}, {0.3, 0.9, 0.6}},
             Case{"the first whose share is reached", {{3, {1, 2, 1}}}, {Blue, Yellow, Red}, {0.25, 0.75, 0.76}},
             Case{"below zero: all", {{-1, {1}}, {1, {0, 1}}}, {Blue, Blue, Blue}, {0, 0, 0}},
             Case{"no shots: silence", {{0, {1}}, {1, {1}}}, {Nothing, Nothing}, {}},
             Case{"no weights: silence", {{2, {0, 0}}, {1, {1}}}, {Nothing, Nothing}, {}},
             Case{"no buckets", {}, {Nothing}, {}},
         })
    {
        SCOPED_TRACE(what);
        BubbleLevelVo level;
        level.Buckets = buckets;
        BubbleRecolorer recolorer;
        BucketGridItemGenerator generator(level, recolorer);
        generator.InitializeLevel();
        ScriptedRandom random(draws);
        EXPECT_EQ(Generated(generator, static_cast<int>(types.size())), types);
    }
}

TEST(ShooterColors, TheLongerAColorIsAwayTheMoreLikelyItComes)
{
    // Six keys put the colours in order, from Pink to Blue.
    ScriptedRandom random({6, 5, 4, 3, 2, 1, /* all weights are 0 */ 0.9, /* Green 1, Blue 1 */ 0.6,
                           /* Red 2, Green 1, Blue 0: the new colour weighs all that came before */ 0.7});
    KnownColors colors;
    ActualColorsGridItemGenerator generator(colors);
    colors.Colors = {Green, Blue};
    EXPECT_EQ(generator.Generate()->Type, Green);
    EXPECT_EQ(generator.Generate()->Type, Blue);
    // Green comes before Red in the drawn order, so of the 3 in all Green's share ends at a third
    // and Red's at 1, and 0.7 falls to Red. Blue has just come and weighs nothing.
    colors.Colors = {Green, Blue, Red};
    EXPECT_EQ(generator.Generate()->Type, Red);
    colors.Colors = {};
    EXPECT_FALSE(generator.Generate());
}

TEST(ShooterColors, WhatTheLevelBeganWithIsTheLastResort)
{
    struct Case
    {
        std::vector<GridItemType> grid;
        double draw;
        GridItemType type;
    };
    // RedFruit counts as Red, BlueYellow as both its colours and Rock as none. The first grid thus
    // offers three colours, and draw 2 takes the third. A grid without any colour falls back to
    // Blue.
    for (auto& [grid, draw, type] : {Case{{RedFruit, Rock, BlueYellow}, 2, Red}, Case{{Green}, 0, Green},
                                     Case{{Rock}, 0, Blue}, Case{{}, 0, Blue}})
    {
        BubbleLevelModel level;
        for (auto one : grid)
            level.UpdateTypeTotals(one, 1);
        InitialLevelColorsGridItemGenerator generator(level);
        generator.InitializeLevel();
        ScriptedRandom random({draw});
        EXPECT_EQ(generator.Generate()->Type, type);
    }
}

class ShooterLuck : public testing::Test
{
protected:
    ShooterLuck() { scene.Run(); }
    // Each bubble gets the next column of row 1. The count runs on between calls, so later ones
    // join those already shown.
    void Show(std::vector<GridItemType> types)
    {
        for (auto type : types)
        {
            auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
            view.Construct({.Type = type}, GridItemIdFactory::Generate());
            views.Add(view, {count++, 1});
        }
    }

    // Tells what it was asked and takes the last.
    struct : IOptionSelector
    {
        // It keeps the last question until the next one, so it stays empty only as long as nobody
        // has asked.
        std::vector<float> Asked;
        int ChooseOption(const std::vector<float>& goodness, LuckinessFeatureType) override
        {
            Asked = goodness;
            return static_cast<int>(goodness.size()) - 1;
        }
    } selector;
    TestLevel level;
    int count = 0;
    Scene scene{"Level"};
    BubbleViewsRepository views{level};
    LuckinessModel luckiness;
    GridItemTypeQueue queue;
    LuckinessGridItemGenerator generator{selector, luckiness, views, queue};
};

TEST_F(ShooterLuck, KnowsWhichColorsHelp)
{
    EXPECT_FALSE(generator.Generate()) << "nothing on the grid";
    Show({Rock, Red});
    EXPECT_EQ(generator.Generate()->Type, Red);
    EXPECT_TRUE(selector.Asked.empty()) << "one colour leaves no choice";
    Show({Blue});
    generator.Generate();
    // Red and Blue are there once each and none is waiting in the queue, so neither is better than
    // the other.
    EXPECT_THAT(selector.Asked, ElementsAre(0, 0));
    Show({Blue, BlueGreen, Green, Green, Green, Green, Yellow});
    queue = QueueOf({Nothing, Yellow});
    EXPECT_EQ(generator.Generate()->Type, Yellow);
    // More bubbles on the grid make a colour better: Red is there once, Blue twice and Green four
    // times, besides one BlueGreen. Yellow is there once like Red, but it already waits in the
    // queue and so comes out 0.15 lower.
    EXPECT_THAT(selector.Asked, ElementsAre(-0.7f, 0.7f, 0.85f, -0.85f)) << "red, blue, green, yellow";
    // A multiplier of 0 turns luck off: the generator gives nothing though there are colours to
    // choose from.
    luckiness.SetLuckinessMultiplier(LuckinessFeatureType::ShooterBubbles, 0);
    EXPECT_FALSE(generator.Generate());
}

TEST_F(ShooterLuck, GeneratorsAreAskedInTurn)
{
    ScriptedRandom random({1, 2, 3, 4, 5, 6, /* the bucket */ 0, /* the colours on the grid */ 0.5, /* the first */ 0});
    BubbleLevelVo file;
    // One shot and a weight for the third colour alone make a single Red, after which the buckets
    // are empty.
    file.Buckets = {{1, {0, 0, 1}}};
    BubbleRecolorer recolorer;
    BucketGridItemGenerator buckets(file, recolorer);
    KnownColors colors;
    colors.Colors = {Green};
    ActualColorsGridItemGenerator actual(colors);
    BubbleLevelModel model;
    InitialLevelColorsGridItemGenerator initial(model);
    buckets.InitializeLevel();
    initial.InitializeLevel();
    Show({Yellow});

    CompositeGridItemGenerator all(buckets, &generator, actual, initial);
    // Yellow is the only colour on the grid, so luck gives it without asking the selector and uses
    // none of the draws.
    EXPECT_THAT(Generated(all, 2), ElementsAre(Red, Yellow));
    // The generators are shared with the composite above, so the bucket's one shot is already
    // spent, and with no luck to ask the grid's colours are next.
    CompositeGridItemGenerator withoutLuck(buckets, nullptr, actual, initial);
    EXPECT_THAT(Generated(withoutLuck, 1), ElementsAre(Green));
    colors.Colors = {};
    // With no colours to hit the last generator is asked. Its model has counted no bubbles, so it
    // gives Blue.
    EXPECT_THAT(Generated(withoutLuck, 1), ElementsAre(Blue));
}
}
