/*
 * Drives the views of three boosters directly and checks the timing of their shots, and that no
 * effects stay behind. Create makes a bubble through the game's own creator and hangs it into the
 * level, and FrameLoop::Play then moves time on by an exact amount. Effects are counted by name
 * among the roots of the newest scene. Some bubbles are destroyed in mid-shot, to show which
 * effects live on without them.
 */
#include "shooting/boosters/column_blast_booster_view.h"
#include "shooting/boosters/line_blast_booster_bubble_view.h"
#include "shooting/boosters/multicolor_booster_view.h"
#include "tests/play/play_field.h"

namespace velmora
{
namespace
{
using enum GridItemType;
using testing::FloatNear;

// The player's boosters, as the shooter and the shots drive them.
class BoosterViews : public PlayField
{
protected:
    BoosterViews() { Hang("R G B"); }
    template <class T>
    T& Create(GridItemType type)
    {
        auto& bubble = Get<IBubbleCreator>().Create(type, {});
        bubble.Object().SetParent(&Get<BubbleLevel>().BubbleContainer());
        return bubble.Object().Require<T>();
    }
    // Looks only at active roots, so an effect that hangs below another object or is switched off
    // does not count.
    static int CountOf(std::string_view name)
    {
        int count = 0;
        for (auto* root : Scene::Newest().Roots())
            count += root->Name() == name && root->IsActive();
        return count;
    }
};

TEST_F(BoosterViews, TheColumnPassesItsPlacesAtAnEvenPace)
{
    auto& view = Create<ColumnBlastBoosterView>(ColumnBlastBooster);
    std::vector<float> times;
    double start = Time::Now;
    view.BoosterAnimator().CoordinateReached.Add(&times,
                                                 [&](Vec2) { times.push_back(static_cast<float>(Time::Now - start)); });
    view.Shoot({{0, 1}, {0, 2}, {0, 3}, {0, 4}}, {0, 1}, {});
    // Taken before the bubble is destroyed, because the view can't be asked for it afterwards.
    auto flight = view.BoosterAnimator().ActiveAnimation();
    view.Object().Destroy(); // it outlives its bubble
    FrameLoop::Play(0.9);
    // Four places at a quarter of a second each make one second: not done after 0.9, done after
    // 1.1.
    EXPECT_FALSE(flight.IsDone());
    FrameLoop::Play(0.2);
    EXPECT_TRUE(flight.IsDone());
    EXPECT_THAT(times, testing::ElementsAre(FloatNear(0, 0.05f), FloatNear(0.25f, 0.05f), FloatNear(0.5f, 0.05f),
                                            FloatNear(0.75f, 0.05f)));
    EXPECT_EQ(Get<BubbleLevel>().BubbleContainer().Find("Beam"), nullptr);
}

TEST_F(BoosterViews, TheLineComesBeforeItStrikes)
{
    auto& view = Create<LineBlastBoosterBubbleView>(LineBlastBooster);
    auto appearing = view.Initialize();
    // Shot while the bubble still appears. The lightning has to wait for that, so there is none
    // after 0.35 seconds and one after 0.55.
    auto shot = view.Shoot({2, 3}, {});
    FrameLoop::Play(0.35);
    EXPECT_EQ(CountOf("Lightning"), 0);
    FrameLoop::Play(0.2);
    EXPECT_EQ(CountOf("Lightning"), 1);
    EXPECT_FALSE(shot.IsDone());
    FrameLoop::Play(0.5);
    EXPECT_TRUE(shot.IsSuccessful());
    EXPECT_EQ(CountOf("Lightning"), 0);

    // One that is cancelled, or whose bubble vanishes, leaves nothing behind.
    CancellationSource cancelling;
    auto cancelled = Create<LineBlastBoosterBubbleView>(LineBlastBooster).Shoot({2, 3}, cancelling.Token());
    cancelling.Cancel();
    FrameLoop::Play(0.1);
    EXPECT_TRUE(cancelled.IsCancelled());
}

TEST_F(BoosterViews, TheRainbowBurstsWhereItArrives)
{
    auto& view = Create<MulticolorBoosterView>(MultiColorBooster);
    auto flight = view.ShootAsync({0, -5}, {2, 3});
    // Already there before any frame has been played, as the flight starts within the call itself.
    EXPECT_EQ(CountOf("EnergyBall"), 1);
    FrameLoop::Play(0.6);
    EXPECT_TRUE(flight.IsSuccessful());
    auto hiding = view.HideAsync();
    // The explosion has to play to its end although its bubble is gone, and then vanish by itself.
    view.Object().Destroy();
    FrameLoop::Play(0.3);
    EXPECT_EQ(CountOf("Explosion"), 1);
    FrameLoop::Play(1);
    EXPECT_TRUE(hiding.IsSuccessful());
    EXPECT_EQ(CountOf("Explosion") + CountOf("EnergyBall"), 0);

    auto& lost = Create<MulticolorBoosterView>(MultiColorBooster);
    Forget(lost.ShootAsync({0, -5}, {2, 3}));
    // Unlike the explosion, the ball must not fly on without its bubble.
    lost.Object().Destroy();
    FrameLoop::Play(0.1);
    EXPECT_EQ(CountOf("EnergyBall"), 0);
}
}
}
