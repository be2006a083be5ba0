/*
 * Measures what blasts, rockets, butterflies and other acting items pop, in what order and how far
 * apart in time. The fixture listens to the pop controller and notes the type and time of a pop in
 * two lists, from which the tests read order and pauses. Many tests go through a shot; some later
 * ones drive TargetHold, the execution context and the add executor by hand, so that the order of
 * starts and ends is theirs to choose. The lists fill while frames run, so they are read after a
 * Wait or a Play.
 */
#include "actions/bubble_actions_analyzer.h"
#include "actions/executors/activate_action_executor.h"
#include "actions/executors/add_grid_item_action_executor.h"
#include "engine/animation/animator.h"
#include "engine/loop/frame_loop.h"
#include "engine/tasks/time.h"
#include "grid/views/i_bubble_can_be_activated.h"
#include "items/butterfly/butterfly_grid_item_pop_executor.h"
#include "items/disco_ball/disco_ball_grid_item_pop_executor.h"
#include "items/energy/energy_grid_item_pop_executor.h"
#include "items/projectiles/target_hold.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_pop_controller.h"
#include "shooting/boosters/column_blast_booster_view.h"
#include "shooting/bubble_shooter_model.h"
#include "tests/play/play_field.h"

// Items that blow up others, near or far.
namespace velmora
{
namespace
{
using testing::Each;
using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;
using enum GridItemType;

class ShootingItems : public PlayField
{
protected:
    // Hides the base method in order to listen as well. Removing before adding keeps a single
    // subscription when a test hangs a second picture, otherwise a pop could be noted twice.
    void Hang(std::string_view picture)
    {
        PlayField::Hang(picture);
        Get<IBubblePopController>().BubblePopped.Remove(this, &ShootingItems::OnPopped);
        Get<IBubblePopController>().BubblePopped.Add(this, &ShootingItems::OnPopped);
    }
    void OnPopped(IBubbleView& view, bool)
    {
        if (view.Type() == Pink) // a shot that only sets something off
            return;
        types.push_back(view.Type());
        times.push_back(static_cast<float>(Time::Now));
    }
    // From the first to the second, to the third...
    std::vector<float> Pauses(std::size_t first)
    {
        std::vector<float> pauses;
        // Starts with the gap after times[first], so Pauses(1) leaves out the one between the item
        // that was set off and its first victim. Six pops then give four pauses.
        for (std::size_t i = first + 1; i < times.size(); i++)
            pauses.push_back(times[i] - times[i - 1]);
        return pauses;
    }

    std::vector<GridItemType> types; // of what has popped
    std::vector<float> times;
};

TEST_F(ShootingItems, ARowBlastRunsFasterAndFaster)
{
    Hang(R"(
    a B G Y P R
    a=RowBlast)");
    Wait(Shoot({0, 1}, Pink));
    FrameLoop::Play(1);
    EXPECT_THAT(types, ElementsAre(RowBlast, Blue, Green, Yellow, Purple, Red));
    // The pauses shrink like 0.11 divided by 1, 2, 3 and 4, which gives 0.11, 0.055, 0.037 and
    // 0.0275.
    EXPECT_THAT(Pauses(1), ElementsAre(FloatNear(0.11f, 0.02f), FloatNear(0.055f, 0.02f), FloatNear(0.037f, 0.02f),
                                       FloatNear(0.027f, 0.02f)));
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(ShootingItems, AColumnBlastHitsWhatIsBesideItsWay)
{
    Hang(R"(
    R B G Y
     P R B .
    Y G R .)");
    // The booster isn't launched by the fixture's Shoot here, so the aim points are set by hand,
    // before Analyze runs.
    Get<BubbleShooterModel>().LastShotAimPoints = {{1, 2}, {1, 8}};
    auto& booster = Get<BubbleSpawner>().CreateAndPlaceBubble({1, 2}, ColumnBlastBooster);
    Ref<IBubbleView> shown = booster;
    Vec2 besideBlue = At(1, 0).Object().Position() + Vec2{0.5f, 0};
    booster.Object().Require<ColumnBlastBoosterView>().Shoot({{1, -20}, besideBlue}, {0, 1}, {});
    auto run = Get<IBubbleActionsExecutor>().ExecuteAsync(Get<BubbleActionsAnalyzer>().Analyze(booster.Id()), {}, {});
    // Nothing waits for the run: it is looked at after 0.4, 0.9 and 2 seconds, and the last look
    // must also find it finished.
    FrameLoop::Play(0.4);
    EXPECT_THAT(types, IsEmpty());
    FrameLoop::Play(0.5);
    EXPECT_THAT(types, ElementsAre(Blue)) << "the green one beside it isn't in the column";
    FrameLoop::Play(1.1);
    EXPECT_TRUE(run.IsSuccessful());
    EXPECT_THAT(types, testing::UnorderedElementsAre(Blue, Red, Green));
    EXPECT_FALSE(shown);
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(ShootingItems, ARocketHitsWhatItFliesBy)
{
    Hang(R"(
    B G G P Y r
    r=RocketLeft)");
    Wait(Shoot({5, 1}, Pink));
    FrameLoop::Play(1);
    EXPECT_THAT(types, ElementsAre(RocketLeft, Yellow, Purple, Green, Green, Blue));
    EXPECT_THAT(Pauses(1), Each(FloatNear(0.05f, 0.03f)));
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(ShootingItems, ACannonHitsWhatItAimsAtEvenWhenItsClipsForgetToTell)
{
    for (bool isForgetful : {false, true})
    {
        Hang(R"(
        R B G Y P R
        . . . . . c
        c=Cannon)");
        At(5, 1).Object().Find("Cannon")->Require<Animator>().SetEnabled(!isForgetful);
        // The list outlives a round, so the pops of the first would otherwise be counted in the
        // second.
        types.clear();
        // With its animator off the cannon gets no sign from its clips and takes about ten seconds
        // longer: 11 against 1.1.
        EXPECT_NEAR(Wait(Shoot({4, 1}, Pink), 40), isForgetful ? 11 : 1.1, 0.3);
        FrameLoop::Play(1);
        EXPECT_THAT(types, ElementsAre(Cannon, testing::_, testing::_));
        Clear();
    }
}

TEST_F(ShootingItems, AButterflyIsThereBeforeItsTargetPops)
{
    Hang(R"(
    R R G G Y Y Y Y
     b . . . . . Y .
    b=RedButterfly)");
    std::vector<std::string> diary;
    auto& butterflies = Get<ButterflyGridItemPopExecutor>();
    butterflies.Released.Add(&diary, [&](auto) { diary.emplace_back("released"); });
    butterflies.StartFly.Add(&diary, [&](auto) { diary.emplace_back("flies"); });
    // Four pops come before the arrival: the two red bubbles, the red shot and the butterfly
    // itself. The target's group has to follow, which makes at least six.
    butterflies.Collected.Add(&diary, [&](auto) { diary.push_back(fmt::format("arrives after {}", types.size())); });
    Wait(Shoot({1, 1}, Red));
    FrameLoop::Play(1);
    EXPECT_THAT(diary, ElementsAre("released", "flies", "arrives after 4"));
    EXPECT_GE(types.size(), 6u) << "the group that it reaches pops";
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(ShootingItems, ADiscoBallPopsAllOfAColourAtOnce)
{
    Hang(R"(
    Y G Y B R Y G Y
     d . . . . . . .
    d=ThreeButterfly)");
    int beams = 0, isOver = 0;
    Get<DiscoBallGridItemPopExecutor>().StartFly.Add(&beams, [&](auto) { beams++; });
    Get<DiscoBallGridItemPopExecutor>().Collected.Add(&beams, [&](auto) { isOver++; });
    Wait(Shoot({1, 1}, Yellow));
    FrameLoop::Play(1);
    EXPECT_THAT(types, ElementsAre(ThreeButterfly, Yellow, Yellow, Yellow, Yellow, Yellow));
    EXPECT_THAT(Pauses(1), Each(FloatNear(0, 0.001f)));
    // Four yellow bubbles hang in the row and the shot is the fifth. They pop in the same instant,
    // and the end is told once, not once for each beam.
    EXPECT_EQ(beams, 5);
    EXPECT_EQ(isOver, 1);
    EXPECT_THAT(errors, IsEmpty());
}

// All throws hand out the same arrival, so a single SetResult lands the balls together. Until then
// the bubbles they aim at must stay.
struct LazyVodid : IVodidCharacterView
{
    Task<> ThrowPowerBallAsync(Vec2, SceneObject&) override
    {
        throws++;
        return arrival.Task();
    }
    int throws = 0;
    CompletionSource<> arrival;
};

TEST_F(ShootingItems, EnergyBubblesShootThemselvesOrLetVodidThrow)
{
    constexpr auto picture = R"(
    R R G G Y Y B B
     e . . . . . . .
    e=EnergyBubbleRed)";
    Hang(picture);
    Wait(Shoot({1, 1}, Red));
    FrameLoop::Play(1);
    // The red match leaves three pairs, which is 6 bubbles. With two balls on one pair, two pairs
    // go: 6 - 4 = 2.
    EXPECT_EQ(CountBubbles(), 2) << "two of the three balls fly at the same group";

    Clear();
    Hang(picture);
    auto vodid = Make<LazyVodid>();
    // Bound before the shot, so that the energy bubble finds a thrower and leaves the balls to it.
    Scene::Newest().GetContainer()->BindInstance(vodid).As<ICharacterView>().Id(CharacterId::Vodid);
    auto shot = Shoot({1, 1}, Red);
    FrameLoop::Play(2);
    EXPECT_EQ(vodid->throws, 3);
    EXPECT_EQ(CountBubbles(), 6) << "they wait for the balls";
    vodid->arrival.SetResult();
    Wait(shot);
    FrameLoop::Play(1);
    EXPECT_EQ(CountBubbles(), 2);
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(ShootingItems, NobodyWaitsForATargetThatNeverPops)
{
    Hang("R G B");
    auto hit = std::make_shared<PopBubbleActionVo>(At(0, 0).Id(), At(1, 0).Id());
    auto context =
        std::make_shared<BubbleActionsExecutionContext>(ActionList{hit}, CancellationToken(), CancellationToken());
    // Cell (2, 0) holds the blue bubble, which the action doesn't hit, so there is nothing to wait
    // for. The second hold is on (1, 0), the target itself. That one stays, and the hold gives up
    // after 10 seconds.
    TargetHold nothing(context, Get<BubbleViewsRepository>(), {2, 0}, {hit});
    EXPECT_TRUE(nothing.WaitTargetReadyAsync().IsDone()) << "nothing of what it hits is there";
    TargetHold hold(context, Get<BubbleViewsRepository>(), {1, 0}, {hit});
    EXPECT_NEAR(Wait(hold.WaitTargetReadyAsync()), 10, 0.1);
}

// Does no work of its own. The test hands it to the context to mark bubbles as started or
// completed under a given action type.
struct Worker : IBubbleActionExecutor
{
    explicit Worker(BubbleActionType type)
        : type(type)
    {
    }
    BubbleActionType ActionType() const override { return type; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo>, ExecutionContext) override { return DoneTask(); }
    BubbleActionType type;
};

TEST_F(ShootingItems, ATargetMayComeBeforeItIsHit)
{
    Hang("R G B");
    auto& target = At(1, 0);
    auto way = std::make_shared<RelocateGroupActionVo>(GridItemIdList{At(0, 0).Id()}, GridItemIdList{target.Id()},
                                                       Vec2Int(2, 0));
    auto hit = std::make_shared<PopBubbleActionVo>(At(0, 0).Id(), target.Id());
    auto context =
        std::make_shared<BubbleActionsExecutionContext>(ActionList{way, hit}, CancellationToken(), CancellationToken());
    auto& views = Get<BubbleViewsRepository>();
    // The hold is made for (2, 0) while the blue bubble is still there and the target stands at
    // (1, 0). The relocate action in the context is what links the target to this cell.
    TargetHold hold(context, views, {2, 0}, {hit});
    auto ready = hold.WaitTargetReadyAsync();

    Worker moving(BubbleActionType::RelocateGroup), popping(BubbleActionType::Pop);
    context->AddStartedExecutionGridItem(At(2, 0).Id(), popping); // makes room
    context->AddStartedExecutionGridItem(target.Id(), moving);
    EXPECT_TRUE(context->IsDependentGridExecutionsCompleted(target.Id(), moving)) << "nobody holds it up";
    views.Remove(target.Id());
    views.Add(target, {5, 0}); // it had to go elsewhere
    context->AddCompletedGridItem(target.Id(), moving);

    context->AddStartedExecutionGridItem(target.Id(), popping);
    EXPECT_FALSE(context->IsDependentGridExecutionsCompleted(target.Id(), popping));
    EXPECT_LT(Wait(ready), 0.1);
    // The target ended at (5, 0), not in the cell of the hold, and has to be found all the same,
    // so a lookup by cell alone wouldn't do.
    EXPECT_THAT(hold.FindTargets(), ElementsAre(&target));
}

TEST_F(ShootingItems, ShotsAreAddedAtOnceAndShownWhenTheyArrive)
{
    Hang(R"(
    R R G
     . a .
    a=AddThreeShots)");
    auto& level = Get<BubbleLevelModel>();
    level.Init(10, 0, {});
    std::vector<int> shown;
    level.ShotsLeftChangeUnlocked.Add(&shown, [&](int shots) { shown.push_back(shots); });
    Wait(Shoot({0, 1}, Blue));
    // This is 10 + 3: the model has the new shots at once, and the shot just made isn't taken off
    // here. Listeners hear of the number later, when the shots arrive.
    EXPECT_EQ(level.ShotsLeft(), 13);
    EXPECT_THAT(shown, IsEmpty());
    FrameLoop::Play(2);
    EXPECT_THAT(shown, ElementsAre(13));
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(ShootingItems, CollectedItemsAreOnTheirWayWhenThePlayerGoesOn)
{
    Hang(R"(
    f G
     c .
    f=RedFruit c=RedCreature)");
    EXPECT_LT(Wait(Shoot({1, 1}, Red)), 0.3);
    EXPECT_EQ(CountBubbles(), 1);
    EXPECT_EQ(ArrivedAtGoal(), 0);
    FrameLoop::Play(2);
    EXPECT_EQ(ArrivedAtGoal(), 2);
    EXPECT_THAT(errors, IsEmpty());
}

// ---- Items that come, and items that act

struct SlowArrival : IAddGridItemExecutor
{
    const GridItemTypeSet& SupportedGridItemTypes() const override { return types; }
    Task<> ExecuteAsync(IBubbleView&, ExecutionContext, std::function<void()>, std::function<void()>) override
    {
        // Stays open until the test sets the result, so the state between two items of a cell can
        // be looked at.
        return arrival.Task();
    }
    GridItemTypeSet types{Cloud};
    CompletionSource<> arrival;
};

TEST_F(ShootingItems, NewItemsOfACellComeOneAfterAnother)
{
    Hang("R");
    auto context =
        std::make_shared<BubbleActionsExecutionContext>(ActionList(), CancellationToken(), CancellationToken());
    SlowArrival clouds;
    DefaultAddGridItemExecutor others;
    AddGridItemActionExecutor executor({&others, &clouds}, others, Get<BubbleSpawner>());
    auto add = executor.ExecuteAsync(
        std::make_shared<AddGridItemActionVo>(
            GridItemIdList(), std::vector<AddGridItemPayload>{{{1, 0}, {Cloud, Red}}, {{2, 0}, {Blue, Green}}}),
        context);
    // The first cell stops at Cloud, and Red has to wait for its arrival. The second cell isn't
    // held up by that and has already gone through Blue to Green.
    EXPECT_EQ(At(1, 0).Type(), Cloud);
    EXPECT_EQ(At(2, 0).Type(), Green);
    clouds.arrival.SetResult();
    EXPECT_TRUE(add.IsSuccessful());
    EXPECT_EQ(At(1, 0).Type(), Red);

    // Two executors for Cloud leave no clear choice, and the task has to fail with the type and
    // the executor's name instead of picking one.
    AddGridItemActionExecutor unsure({&others, &clouds, &clouds}, others, Get<BubbleSpawner>());
    auto failed = unsure.ExecuteAsync(
        std::make_shared<AddGridItemActionVo>(GridItemIdList(), std::vector<AddGridItemPayload>{{{3, 0}, {Cloud}}}),
        context);
    EXPECT_THAT(failed.ErrorMessage(), testing::HasSubstr("gridItemType=\"Cloud\", addBubbleExecutor=SlowArrival,"));
}
}
}
