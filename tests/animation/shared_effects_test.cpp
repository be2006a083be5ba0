/*
 * Plays the effects of the EffectShow template one after another and checks the state that each
 * leaves behind. Watch takes a play that has already begun, steps the frame loop through it, keeps
 * four pictures and hands the task back to be checked. The steps build on one another: the popup
 * must have appeared before it can disappear, and the reward flies to the icon of the counter that
 * counts next.
 */
#include "animation/projectiles/tween_path_projectile_view.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/label.h"
#include "tests/ui/stage.h"

namespace velmora
{
namespace
{
class SharedEffects : public Stage
{
protected:
    SharedEffects() { AddAssetsFolder(VELMORA_TESTS "/animation/assets"); }

    // As many frames as it lasts, and the one in which it begins. Pictures of it lie in build/.
    Task<> Watch(const char* name, Task<> play, float seconds)
    {
        for (int i = 1; i <= 4; i++)
        {
            // Asked at 0, 1/4, 2/4 and 3/4 of the time, so a play that ends too early fails here.
            // The extra 0.05 after the loop lets the last frame land.
            EXPECT_FALSE(play.IsDone()) << name;
            FrameLoop::Play(seconds / 4);
            KeepPicture(fmt::format("{}{}", name, i));
        }
        FrameLoop::Play(0.05);
        return play;
    }
};

TEST_F(SharedEffects, AWindowARewardAndACounter)
{
    auto& show = Instantiate("EffectShow", &frame->Object());
    auto& popup = *show.Find("Popup");
    auto& reward = *show.Find("Reward");
    auto& counter = *show.Find("Counter");
    auto play = [&](SceneObject& object, const char* name)
    { return object.Find(name)->Require<Effect>().PlayAsync({}); };

    EXPECT_EQ(popup.Require<CanvasGroup>().Alpha(), 0) << "nobody sees what is still to appear";
    auto in = Watch("window_in", play(popup, "Appear"), 0.35f);
    EXPECT_TRUE(in.IsSuccessful());
    EXPECT_EQ(popup.LocalScale(), Vec2(1, 1));
    EXPECT_EQ(popup.Require<CanvasGroup>().Alpha(), 1);

    auto& flight = reward.Find("RewardFliesIn")->Require<TweenPathProjectileView>();
    flight.SetPowerRayPositions(reward.Position(), counter.Find("Icon")->Position());
    auto flown = Watch("reward_flies", flight.PlayPowerEffectAsync(), 1.1f);
    EXPECT_TRUE(flown.IsSuccessful());
    EXPECT_NEAR(Distance(reward.Position(), counter.Find("Icon")->Position()), 0, 0.01);
    EXPECT_EQ(reward.LocalScale(), Vec2(0.5f, 0.5f));
    reward.SetActive(false);

    // Counting runs on while the counter bumps: 0.35 pass inside Watch and 0.3 after it, so the
    // number has 0.65 to reach 300.
    Forget(play(counter, "Count"));
    auto bumped = Watch("counter_bump", play(counter, "CounterBump"), 0.3f);
    EXPECT_TRUE(bumped.IsSuccessful());
    EXPECT_EQ(counter.LocalScale(), Vec2(1, 1));
    FrameLoop::Play(0.3);
    EXPECT_EQ(counter.Find("Value")->Require<Label>().Text(), "300");

    auto out = Watch("window_out", play(popup, "Disappear"), 0.25f);
    EXPECT_TRUE(out.IsSuccessful());
    EXPECT_EQ(popup.Require<CanvasGroup>().Alpha(), 0);
    // Anew, after it was cut short.
    Forget(play(popup, "Appear"));
    FrameLoop::Play(0.1);
    // Only 0.1 of about 0.35 has passed, so it is Complete that brings scale and alpha to their
    // end.
    popup.Find("Appear")->Require<Effect>().Complete();
    EXPECT_EQ(popup.LocalScale(), Vec2(1, 1));
    EXPECT_EQ(popup.Require<CanvasGroup>().Alpha(), 1);
    EXPECT_EQ(Problems(), "");
}
}
}
