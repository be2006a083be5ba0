/*
 * Follows things that fly from one place to another or reach into neighboring cells: poison from
 * the rat's hand, a rocket over its cells, cheese to the rat, and the arms of a snowflake. Several
 * executors are called directly, with an empty action context and a rat with fixed points, so that
 * a test can look at a flight between its start and its end. Where the grid has to react, the
 * tests shoot, pop or replace bubbles and then play some frames.
 */
#include "items/poison/poison_add_grid_item_executor.h"
#include "items/poison/poison_view.h"
#include "items/potions/cheese_view.h"
#include "items/potions/potion_executors.h"
#include "items/rocket/rocket_view.h"
#include "items/snowflake/snowflake.h"
#include "round/layout/bubble_replacer.h"
#include "tests/play/play_field.h"

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::IsEmpty;
using enum GridItemType;

// The hand and the aim point lie three apart, so a flight to or from the wrong one shows. Its
// tasks are done at once, and eating counts the frosts, which tells a test when the hit came.
struct BusyRat : IRatController
{
    Vec2 HandThrowPosition() const override { return {0, 5}; }
    Vec2 AimPoint() const override { return {3, 5}; }
    Task<> BlowGumAsync(CancellationToken) override { return DoneTask(); }
    Task<> FrostAsync() override { return eating++, DoneTask(); }
    int eating = 0;
};

class FlyingItems : public PlayField
{
protected:
    ExecutionContext context =
        std::make_shared<BubbleActionsExecutionContext>(ActionList(), CancellationToken(), CancellationToken());
    std::shared_ptr<BusyRat> rat = Make<BusyRat>();
};

TEST_F(FlyingItems, PoisonIsThereOrIsThrown)
{
    Hang(R"(
    R p G
    p=Blue+Poisoned)");
    EXPECT_TRUE(At(1, 0).Object().Find("Poison/Slime")->IsActive());

    auto& thrown = Get<BubbleSpawner>().CreateAndPlaceBubble({2, 0}, Poisoned);
    Vec2 home = thrown.Object().LocalPosition();
    bool isDone = false;
    PoisonAddGridItemExecutor executor(*rat);
    auto flight = executor.ExecuteAsync(thrown, context, [&] { isDone = true; }, [] {});
    // These hold before another frame has run: the call itself has put the bubble at the hand,
    // with no slime yet. Later it must be back exactly at home, and the slime shows within half a
    // second of landing.
    EXPECT_FALSE(thrown.Object().Find("Poison/Slime")->IsActive());
    EXPECT_NEAR(Distance(thrown.Object().Position(), {0, 5}), 0, 0.1);
    EXPECT_NEAR(Wait(flight), 0.6, 0.1);
    EXPECT_TRUE(isDone);
    EXPECT_EQ(thrown.Object().LocalPosition(), home);
    FrameLoop::Play(0.5);
    EXPECT_TRUE(thrown.Object().Find("Poison/Slime")->IsActive());

    // It shows its own end, and what it lay on stays. A clip that forgets to tell holds nothing up for long.
    EXPECT_LT(Wait(Shoot({1, 1}, Blue)), 0.1);
    auto& poison = thrown.Object().Find("Poison")->Require<PoisonView>();
    EXPECT_NEAR(Wait(poison.AnimatePopAsync()), 0.27, 0.1);
    // Without its clips nothing tells of the end, and the wait is given up after 10 seconds
    // instead of ending after 0.27.
    thrown.Object().Find("Poison/Clips")->SetActive(false);
    EXPECT_NEAR(Wait(poison.AnimatePopAsync()), 10, 0.1);
}

TEST_F(FlyingItems, ARocketTellsOfEveryCell)
{
    Hang(R"(
    R r G
    r=RocketTopLeft)");
    auto& view = At(1, 0).Object();
    auto& rocket = view.Require<RocketView>();
    EXPECT_LT(Wait(rocket.ExplodeAsync({})), 0.4);
    std::vector<Vec2Int> cells;
    std::vector<float> ways;
    Vec2 start = view.Position();
    rocket.CoordinateReached.Add(&cells,
                                 [&](Vec2Int cell)
                                 {
                                     cells.push_back(cell);
                                     // Measured inside the callback, this ties the reports to the
                                     // rocket's way: the first comes at the start, the next ones
                                     // after about 1 and 2 units. Rounding takes out the part of a
                                     // step that a frame adds.
                                     ways.push_back(std::round(Distance(view.Find("Turn/Rocket")->Position(), start)));
                                 });
    EXPECT_NEAR(Wait(rocket.FlyAsync({{5, 5}, {4, 4}, {4, 3}}, {})), 0.4, 0.05);
    EXPECT_THAT(cells, ElementsAre(Vec2Int(5, 5), Vec2Int(4, 4), Vec2Int(4, 3)));
    EXPECT_THAT(ways, ElementsAre(0, 1, 2));
    FrameLoop::Step();
    EXPECT_EQ(CountBubbles(), 2);
}

TEST_F(FlyingItems, AFrostPotionFeedsTheRat)
{
    Hang(R"(
    R p G
    p=FrostPotion)");
    Ref<IBubbleView> potion = At(1, 0);
    Vec2 cheese;
    FrostPotionGridItemPopExecutor executor(Get<BubbleViewsRepository>(), *rat);
    auto pop = executor.ExecuteAsync(potion->Id(), context, [] {});
    EXPECT_EQ(CountBubbles(), 2) << "nobody waits for the throw";
    // The place is kept before each step, so after the loop it is that of the last frame before
    // the rat was frosted.
    while (rat->eating == 0)
    {
        cheese = potion->Object().Find("Cheese")->Position();
        FrameLoop::Step();
    }
    EXPECT_NEAR(Distance(cheese, rat->AimPoint()), 0, 0.1);
    Wait(pop);
    EXPECT_FALSE(potion);
}

TEST_F(FlyingItems, ASnowflakeHasAnArmForEachNeighbor)
{
    Hang(R"(
    R R G G
     s . . s
    . . . .
    s=Snowflake)");
    auto arms = [&](int x)
    {
        // An arm counts if it and its crystal are both on. The first two signs belong to (0, 0)
        // and (1, 0), the red ones above, so popping (0, 0) turns "**...." into ".*....".
        std::string shown;
        for (auto& arm : At(x, 1).Object().Require<velmora::Snowflake>().Sections())
            shown += arm->IsActive() && arm->Find("Crystal")->IsActive() ? '*' : '.';
        return shown;
    };
    EXPECT_EQ(arms(0), "**....");
    Wait(Shoot({0, 2}, Blue));
    EXPECT_EQ(arms(0), "**....") << "what comes later isn't held by an arm";
    At(0, 0).Pop(true, false);
    FrameLoop::Play(0.5);
    EXPECT_EQ(arms(0), ".*....");
    auto& replacer = Get<BubbleReplacer>();
    replacer.Replace(At(1, 0), replacer.CreateReplacementBubble(CircleBlast), {1, 0});
    FrameLoop::Play(0.5);
    EXPECT_EQ(arms(0), ".*....") << "it holds the blast that took the bubble's place";
    EXPECT_THAT(errors, IsEmpty());
}
}
}
