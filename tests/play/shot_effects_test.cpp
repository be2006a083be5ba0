/*
 * Shoots at hung grids and checks what pops, falls and sways, and that a shot ends even when a
 * bubble, an effect or a listener fails. Shoot starts a shot and returns a task, and the tests
 * step frames or wait for it while they look at positions and count events. A shot is done before
 * its bubbles have landed, so the final counts are taken after some more time. The last test
 * creates single bubbles without shooting.
 */
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/i_bubble_fall_animation.h"
#include "level/session/i_bubble_pop_controller.h"
#include "tests/engine/test_window.h"
#include "tests/play/play_field.h"

namespace velmora
{
namespace
{
using testing::HasSubstr;
using testing::IsEmpty;

// Two groups hang on the six red ones in the middle.
const auto SixtyBubbles = R"(
    R B B Y Y G G P P K
     R B Y Y G G a P K
    B b B Y G G Y P K K
     . . R R R . . P K
    . . . R c . . . K K
     . Y G B B Y . . .
    . Y G G a B Y . . .
     . P P K K Y . . .
    . . P d G K . . . .
     . . Y Y . . . . .
    a=PurpleBlue b=BlueYellow c=RedGreen d=PinkYellow)";
// Column and row, both from 0: the empty cell to the right of c in the fifth row.
constexpr Vec2Int BesideTheReds{5, 4};
// Three reds hang in the fourth row, and one red and the half red c in the fifth. The five rows
// below hold 5 + 6 + 5 + 4 + 2 = 22 bubbles with no other hold. After the shot 60 - 5 - 22 = 33
// remain. The yellows are the group that a yellow shot at {3, 3} then meets.
constexpr int Reds = 5, HungOnThem = 22, Yellows = 5;

TEST_F(PlayField, AShotPopsItsGroupAndWhatHungOnItFalls)
{
    Hang(SixtyBubbles);
    FrameLoop::Step();
    KeepPicture("grid");
    int popped = 0, forced = 0, landed = 0;
    // A forced pop is one of a bubble that lost its hold. The shot bubble pops with its group, so
    // the unforced ones are one more than the reds.
    Get<IBubblePopController>().BubblePopped.Add(&popped,
                                                 [&](auto&, bool isForced) { isForced ? forced++ : popped++; });
    Get<IBubbleFallAnimation>().BubbleFell.Add(&landed, [&](auto&) { landed++; });

    auto run = Shoot(BesideTheReds, GridItemType::Red);
    for (int frame = 1; frame <= 60; frame++)
    {
        FrameLoop::Step();
        // Keeps a picture at frames 8, 20, 32, 44 and 56. The number has two digits so that the
        // names sort in order.
        if (frame % 12 == 8)
            KeepPicture(fmt::format("shot_{:02}", frame));
        if (frame == 20)
            EXPECT_TRUE(run.IsDone()) << "nobody waits for what falls";
    }
    FrameLoop::Play(1);
    EXPECT_EQ(popped, Reds + 1);
    EXPECT_EQ(forced, HungOnThem);
    EXPECT_EQ(landed, HungOnThem);
    EXPECT_EQ(CountBubbles(), 60 - Reds - HungOnThem);
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(PlayField, AFallBeginsAtOnceThoughTheGridStillSways)
{
    Hang(R"(
    R R . B B B B B B B
     Y . . . . . . . .)");
    Ref<IBubbleView> falling;
    // Keeps the first bubble that falls, and later ones leave it as it is. The listener writes to
    // a local variable, so it is removed before the test ends.
    Get<IBubblePopController>().BubblePopped.Add(&falling, [&](IBubbleView& view, bool isForced)
                                                 { falling = isForced && !falling ? Ref(view) : falling; });
    auto run = Shoot({2, 0}, GridItemType::Red);
    while (!falling)
        FrameLoop::Step();
    float before = falling->Object().Position().y;
    FrameLoop::Play(0.08);
    EXPECT_GT(falling->Object().Position().y, before + 0.12f) << "it hops first";
    Get<IBubblePopController>().BubblePopped.Remove(&falling);
}

// ---- What must never leave the level stuck

struct EndlessPopEffect : PopEffect
{
    // The source is gone at once and nobody completes it, so whoever awaits this task waits until
    // they give up.
    Task<> PlayAsyncImplementation(GridItemId) override { return CompletionSource<>().Task(); }
};
struct FailingPopEffect : PopEffect
{
    // This is no coroutine, so the error comes out of the call itself and not out of an awaited
    // task.
    Task<> PlayAsyncImplementation(GridItemId) override { throw std::runtime_error("no clip"); }
};
const RegisterComponent<EndlessPopEffect> RegisteredEndless;
const RegisterComponent<FailingPopEffect> RegisteredFailing;

TEST_F(PlayField, WhateverFailsTheShotEndsAndTheNextOneCounts)
{
    // Swaps the pooled effect of one red in the fifth row for what make returns. Null leaves the
    // bubble with no effect at all. The pool must still hold the old one, so this has to come
    // before the bubble pops.
    auto changeEffect = [&](auto make)
    {
        auto id = At(3, 4).Id();
        auto& pool = Get<PopEffectPool>();
        pool.PopFromPool(id).Object().Destroy();
        if (PopEffect* effect = make(SceneObject::Create("Effect")))
            pool.AddToPool(id, *effect);
    };
    struct Case
    {
        const char* name;
        std::function<void()> breakSomething;
        // How many seconds the shot may take. An effect that never ends has to be given up on,
        // hence the 13 there, while the other failures mustn't hold the shot up.
        double longest;
    };
    const Case cases[]{
        {"a bubble vanishes while its group pops", [&] { At(3, 3).Object().Destroy(); }, 0.5},
        {"a bubble vanishes that is to fall", [&] { At(4, 7).Object().Destroy(); }, 0.5},
        {"its effect was destroyed", [&] { changeEffect([](auto&) { return nullptr; }); }, 0.5},
        {"its effect fails",
         [&] { changeEffect([](auto& object) { return &object.template Add<FailingPopEffect>(); }); }, 0.5},
        {"its effect never ends",
         [&] { changeEffect([](auto& object) { return &object.template Add<EndlessPopEffect>(); }); }, 13},
        {"somebody who counts pops fails",
         [&]
         {
             // Keeps the bubble's id by value and fails for that one bubble, so the others are
             // still counted.
             Get<IBubblePopController>().BubblePopped.Add(
                 this, [id = At(3, 3).Id()](IBubbleView& view, bool)
                 { return view.Id() == id ? throw std::runtime_error("score") : void(); });
         },
         0.5},
    };
    for (auto& [name, breakSomething, longest] : cases)
    {
        SCOPED_TRACE(name);
        Hang(SixtyBubbles);
        auto run = Shoot(BesideTheReds, GridItemType::Red);
        // The shot has already been started, so the damage hits it on its way. The grid must still
        // end with 33 bubbles, and with 28 after the yellow shot.
        breakSomething();
        EXPECT_LT(Wait(run), longest);
        FrameLoop::Play(2);
        EXPECT_EQ(CountBubbles(), 60 - Reds - HungOnThem);

        Wait(Shoot({3, 3}, GridItemType::Yellow));
        EXPECT_EQ(CountBubbles(), 60 - Reds - HungOnThem - Yellows) << "the next shot pops";
        Clear();
    }
}

TEST_F(PlayField, TheGridIsPushedAsideAndSwingsBack)
{
    Hang(SixtyBubbles);
    auto& neighbor = At(3, 9).Object();
    Vec2 place = neighbor.LocalPosition();
    auto run = Shoot({4, 9}, GridItemType::Blue);
    FrameLoop::Play(0.12);
    // The blue shot lands to the right of this yellow one and pops nothing, so the neighbor is
    // pushed to the left. It has to be exactly back in its place 0.27 seconds after the shot was
    // done.
    EXPECT_LT(neighbor.LocalPosition().x, place.x - 0.08f);
    EXPECT_TRUE(run.IsDone()) << "nobody waits for that";
    FrameLoop::Play(0.15);
    EXPECT_EQ(neighbor.LocalPosition(), place);

    Forget(Shoot({5, 9}, GridItemType::Green));
    FrameLoop::Play(0.1);
    EXPECT_NE(neighbor.LocalPosition(), place);
    // Cancelled in the middle of the swing, the bubble has to be back in its place without another
    // frame.
    shot.Cancel();
    EXPECT_EQ(neighbor.LocalPosition(), place) << "the next shot puts it right at once";
}

TEST_F(PlayField, AnEventMayShowTheGridsBubblesInItsOwnWay)
{
    struct : ICustomizedProvider
    {
        // An empty answer means that the event has no wish for this type, and the usual bubble is
        // made, as for the red one below.
        std::optional<BubbleSettings> TryGetCustomizedTemplate(GridItemType type) override
        {
            if (type != GridItemType::Blue)
                return {};
            return BubbleSettings{.Type = type, .Template = Template<BubbleView>("GridItem")};
        }
    } event;
    Hang("R");
    auto& pool = Get<PopEffectPool>();
    CustomBubbleCreator creator(Get<BubbleView::Factory>(), pool, Get<PopEffectFactory>(), &event);
    auto& blue = creator.Create(GridItemType::Blue, GridItemId{1000});
    EXPECT_EQ(blue.Object().Name(), "GridItem(Clone)");
    EXPECT_EQ(blue.Type(), GridItemType::Blue);
    // A bubble of the event's own making needs its pop effect in the pool too, under its id, or it
    // would have none when it pops.
    EXPECT_TRUE(pool.TryPopFromPool({1000}));
    EXPECT_EQ(creator.Create(GridItemType::Red, {}).Object().Name(), "Bubble(Clone)");
    auto& ceiling = creator.Create(GridItemType::Ceiling, {});
    EXPECT_FALSE(pool.TryPopFromPool(ceiling.Id())) << "it never pops";
}
}
}
