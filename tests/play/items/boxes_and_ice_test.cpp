/*
 * Checks cells that hold several items at once: a bubble or fruit in a box, and a bubble under one
 * or two layers of ice. Levels are drawn as text, and a letter explained below the drawing stands
 * for a stack, listed from the lowest item to the topmost. Shots and executors then change the
 * stack, and the tests read the remaining types, the scale, the place and the active parts. The
 * last test replaces the rat to decide itself when its blowing ends.
 */
#include "grid/bubble_dynamic_utils.h"
#include "grid/scene_names.h"
#include "grid/views/bubble_impact_helper.h"
#include "items/boxes/box_view.h"
#include "items/ice/ice_blocker_grid_item_view.h"
#include "items/ice/ice_executors.h"
#include "tests/play/play_field.h"

// Items that lie over each other in one cell.
namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::IsEmpty;
using enum GridItemType;

class StackedItems : public PlayField
{
protected:
    // The types in the cell from bottom to top, in the same order as in the drawing.
    std::vector<GridItemType> In(int x, int y)
    {
        std::vector<GridItemType> types;
        for (auto* view : Get<BubbleViewsRepository>().Get({x, y}))
            types.push_back(view->Type());
        return types;
    }
    // Index 0 is the lowest item. An index past the top throws, and the indices shift when a layer
    // is gone.
    IBubbleView& Layer(int x, int y, int index) { return *Get<BubbleViewsRepository>().Get({x, y}).at(index); }
};

// The stack lies in cell (1, 1): the blue bubble is layer 0, the opened box layer 1 and the lid
// layer 2.
constexpr auto OneClosedBox = R"(
    R R G G
     . c . .
    c=Blue+RedBoxOpened+RedBoxClosed)";

TEST_F(StackedItems, ABoxOpensThenBreaksAndGivesBackWhatIsInIt)
{
    Hang(OneClosedBox);
    auto& bubble = Layer(1, 1, 0).Object();
    auto& box = Layer(1, 1, 1).Object();
    // While the lid is closed, what lies below it is switched off.
    EXPECT_FALSE(bubble.IsActive());
    EXPECT_FALSE(box.IsActive());

    // Makes three with the red ones of the top row, next to the box, and takes off only the lid.
    Wait(Shoot({0, 1}, Red));
    EXPECT_THAT(In(1, 1), ElementsAre(Blue, RedBoxOpened));
    EXPECT_TRUE(bubble.IsActive());
    EXPECT_TRUE(box.IsActive());
    EXPECT_NEAR(bubble.LocalScale().x, 0.88f, 1e-3);
    auto& view = box.Require<BoxView>();
    // The bubble is drawn between the two halves of the box, so it seems to lie inside it.
    EXPECT_LT(view.Inside().Order(), bubble.GetInChildren<SpriteRenderer>()->Order());
    EXPECT_GT(view.Outside().Order(), bubble.GetInChildren<SpriteRenderer>()->Order());

    // The first match used up the red ones of the top row, so it takes two more shots to break the
    // open box.
    Wait(Shoot({0, 1}, Red));
    Wait(Shoot({0, 2}, Red));
    FrameLoop::Play(1);
    EXPECT_THAT(In(1, 1), ElementsAre(Blue)) << "the green ones hold it";
    EXPECT_EQ(bubble.LocalScale().x, 1);
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(StackedItems, ALidThatGoesWithoutAShowShowsWhatLiesBelow)
{
    Hang(OneClosedBox);
    // Popped directly and not by a shot, so the layers below must appear without the opening being
    // played.
    Layer(1, 1, 2).Pop(true, false);
    EXPECT_TRUE(Layer(1, 1, 0).Object().IsActive());
    EXPECT_TRUE(Layer(1, 1, 1).Object().IsActive());
}

TEST_F(StackedItems, ABoxWhoseClipForgetsToTellOpensAllTheSame)
{
    Hang(OneClosedBox);
    // With its animator off, the lid never reports the end of its opening. The shot must still
    // finish, in less than 11 seconds.
    Layer(1, 1, 2).Object().Require<Animator>().SetEnabled(false);
    EXPECT_LT(Wait(Shoot({0, 1}, Red)), 11);
    EXPECT_THAT(In(1, 1), ElementsAre(Blue, RedBoxOpened));
}

TEST_F(StackedItems, ABoxMovesWithAllThatIsInIt)
{
    Hang(R"(
    R R G . .
     R . . . .
    b . . . .
    b=Blue+GreenBoxOpened)");
    auto& box = Layer(0, 2, 1).Object();
    auto run = Shoot({1, 1}, Red);
    FrameLoop::Play(0.5);
    // Only the green one counts now. The red ones are popped, and the box and its bubble are in
    // flight; once they have landed, the count is 3.
    EXPECT_EQ(CountBubbles(), 1) << "on its way it doesn't belong to the grid";
    EXPECT_TRUE(box.Find("Look/Wings")->IsActive());
    Wait(run);
    FrameLoop::Play(0.5);
    EXPECT_EQ(CountBubbles(), 3);
    // Where it lands is not fixed here, so the cell is asked from the repository, and both items
    // have to be found in that same cell.
    auto cell = Get<BubbleViewsRepository>().GetCoordinate(box.Require<BubbleView>().Id());
    EXPECT_THAT(In(cell.x, cell.y), ElementsAre(Blue, GreenBoxOpened));
    EXPECT_EQ(box.LocalPosition(), Get<IBubbleDynamicUtils>().LocalPositionFromGridCoordinates(cell));
    EXPECT_EQ(box.Layer(), Layers::BubbleGame);
    EXPECT_FALSE(box.Find("Look/Wings")->IsActive());
}

TEST_F(StackedItems, AFruitThatLeavesItsBoxGrowsBackAndStaysWhereItGoes)
{
    Hang(R"(
    R R G . .
     R . . . .
    b . . . .
    b=BlueFruit+RedBoxOpened)");
    auto& fruit = Layer(0, 2, 0);
    constexpr BubbleImpact Push{
        .EffectSize = 8, .Divider = 10, .DurationForward = 0.1f, .DurationToPoint = 0.1f, .Delay = 1};
    // Started before the shot with a delay of one second, so that the push and the flight of the
    // fruit get in each other's way. The push must not pull the fruit back to its old cell.
    Forget(Get<BubbleImpactHelper>().AnimateAsync(fruit.Object().LocalPosition(), {}, fruit.Object(), Push, {}));
    Wait(Shoot({1, 1}, Red));
    FrameLoop::Play(1.5);
    auto cell = Get<BubbleViewsRepository>().GetCoordinate(fruit.Id());
    EXPECT_NE(cell, Vec2Int(0, 2));
    // Compared exactly: at the end the fruit has to sit on the cell's own position and not just
    // near it.
    EXPECT_EQ(fruit.Object().LocalPosition(), Get<IBubbleDynamicUtils>().LocalPositionFromGridCoordinates(cell));
    EXPECT_EQ(fruit.Object().LocalScale().x, 1);
    EXPECT_THAT(errors, IsEmpty());
}

// ---- Ice

TEST_F(StackedItems, AMatchBreaksIceLayerByLayer)
{
    Hang(R"(
    R R i G
    i=Blue+IceHalf+IceFull)");
    // Layer 1 is the half ice, and its view also draws the full ice as long as the upper layer is
    // there.
    auto& ice = Layer(2, 0, 1).Object();
    EXPECT_TRUE(ice.Find("Ice/Full")->IsActive());
    EXPECT_TRUE(ice.Find("Ice/Half")->IsActive());

    // The match ends next to the ice and takes only one layer, so the half remains over the blue
    // bubble.
    Wait(Shoot({0, 1}, Red));
    FrameLoop::Play(0.3);
    EXPECT_THAT(In(2, 0), ElementsAre(Blue, IceHalf));
    EXPECT_FALSE(ice.Find("Ice/Full")->IsActive());
    EXPECT_TRUE(ice.Find("Ice/Half")->IsActive());
    EXPECT_THAT(errors, IsEmpty());
}

struct Rat : IRatController
{
    Vec2 HandThrowPosition() const override { return {0, 5}; }
    Vec2 AimPoint() const override { return {1, 5}; }
    // Stays open until the test sets the result, so the test decides how long the rat blows.
    Task<> BlowGumAsync(CancellationToken) override { return blowing.Task(); }
    Task<> FrostAsync() override { return DoneTask(); }
    CompletionSource<> blowing;
};

TEST_F(StackedItems, NewIceGrowsWhileTheRatBlows)
{
    Hang("R G");
    auto rat = Make<Rat>();
    IceAddGridItemExecutor executor(Get<BubbleViewsRepository>(), *rat);
    auto context =
        std::make_shared<BubbleActionsExecutionContext>(ActionList(), CancellationToken(), CancellationToken());
    auto add = [&](GridItemType type)
    {
        // Shared with the callback, which may be called long after this lambda has returned.
        auto isDone = std::make_shared<bool>();
        auto& view = Get<BubbleSpawner>().CreateAndPlaceBubble({0, 0}, type);
        FrameLoop::Step();
        Forget(executor.ExecuteAsync(view, context, [=] { *isDone = true; }, [] {}));
        return isDone;
    };
    // The half reports itself done at once, although the rat is still blowing.
    EXPECT_TRUE(*add(IceHalf));
    EXPECT_FALSE(Layer(0, 0, 1).Object().Find("Ice/Half")->IsActive()) << "it waits for the other half";
    auto isDone = add(IceFull);
    FrameLoop::Play(1);
    EXPECT_TRUE(Layer(0, 0, 1).Object().Find("Ice/Full")->IsActive());
    // The ice is already visible, but the step is not done before the rat has finished.
    EXPECT_FALSE(*isDone);
    rat->blowing.SetResult();
    // True without another frame, since setting the result continues the waiting code directly.
    EXPECT_TRUE(*isDone);

    GridItemId full = Layer(0, 0, 2).Id();
    Wait(Get<IBubbleActionsExecutor>().ExecuteAsync({std::make_shared<PopBubbleActionVo>(full, full)}, {}, {}));
    // New ice comes while the old layer is still breaking. The end of that breaking must not
    // switch off what has just grown.
    add(IceFull);
    FrameLoop::Play(1.2);
    EXPECT_TRUE(Layer(0, 0, 1).Object().Find("Ice/Full")->IsActive()) << "it has grown again while it still broke";
}
}
}
