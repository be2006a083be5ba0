/*
 * Checks how screens come and go: by scaling, by sliding with a fade, and by an effect that the
 * test ends by hand. The fixture holds one screen of fixed size and counts the callbacks of
 * Animate, so a test can tell a transition that ended from one that was cut short. The timed tests
 * play part of the way, look at the screen, and play on to the end.
 */
#include "engine/tasks/time.h"
#include "engine/widgets/canvas_group.h"
#include "tests/engine/author.h"
#include "tests/ui/stage.h"
#include "ui/transitions/animation_framework_transition_component.h"
#include "ui/transitions/scale_screen_transition.h"
#include "ui/transitions/slide_screen_transition.h"

namespace velmora
{
namespace
{
class Transitions : public Stage
{
protected:
    Transitions() { screen.SetPlacement({.size = {1080, 1920}}); }

    // Makes a transition on an object of its own and fills its fields from JSON text; "{}" leaves
    // them at their defaults.
    template <class T>
    T& Add(std::string_view fields)
    {
        auto& transition = SceneObject::Create("Transition", scene).Add<T>();
        Author(transition, fields);
        return transition;
    }
    void Animate(ScreenTransition& transition)
    {
        transition.Animate(screen, [this] { calls++; });
    }

    SceneObject& screen = SceneObject::Create("Screen", scene);
    int calls = 0;
};

TEST_F(Transitions, AScreenOpensInWidthAndThenInHeight)
{
    auto& opening = Add<ScaleScreenTransition>("{}");
    // The game's time stands still, yet the transition has to move on. The scale is shared by
    // everything, so it is set back to 1 further down.
    Time::Scale = 0;
    Animate(opening);
    FrameLoop::Play(0.12);
    // After 0.12 seconds the width is nearly there while the height still waits at 0.02. After
    // 0.24 the width is done and the height about halfway, and 0.2 seconds later both are 1 and
    // the callback has come.
    EXPECT_GT(screen.LocalScale().x, 0.8f);
    EXPECT_FLOAT_EQ(screen.LocalScale().y, 0.02f);
    FrameLoop::Play(0.12);
    Time::Scale = 1;
    EXPECT_EQ(screen.LocalScale().x, 1);
    EXPECT_NEAR(screen.LocalScale().y, 0.5f, 0.1f);
    EXPECT_EQ(calls, 0);
    FrameLoop::Play(0.2);
    EXPECT_EQ(screen.LocalScale(), Vec2(1, 1));
    EXPECT_EQ(calls, 1);
}

TEST_F(Transitions, AScreenSlidesInFadesAndRestsWhereItBelongs)
{
    auto& sliding = Add<SlideScreenTransition>(R"({"origin": "Right", "doFade": true})");
    screen.Add<CanvasGroup>().SetAlpha(0);
    Animate(sliding);
    // The screen is put one width, 1080, to the right at once. Waiting for the next frame could
    // show it in its place first.
    EXPECT_EQ(screen.AnchoredPosition(), Vec2(1080, 0));
    FrameLoop::Play(0.27);
    // The fade is over well before the slide, which is still about 500 short of its end.
    EXPECT_EQ(screen.Get<CanvasGroup>()->Alpha(), 1);
    EXPECT_NEAR(screen.AnchoredPosition().x, 500, 30);
    // What is cut short neither calls back nor loses the screen's place.
    Animate(sliding);
    FrameLoop::Play(0.6);
    EXPECT_EQ(screen.AnchoredPosition(), Vec2());
    EXPECT_EQ(calls, 1);

    auto& leaving = Add<SlideScreenTransition>(R"({"origin": "Bottom", "isOutAnimation": true, "doFade": true})");
    Animate(leaving);
    FrameLoop::Play(0.4);
    // Still on its way down and out, so Stop has to bring back both place and alpha at once.
    EXPECT_LT(screen.AnchoredPosition().y, -1000);
    leaving.Stop(screen);
    EXPECT_EQ(screen.AnchoredPosition(), Vec2()) << "it may be shown again without a way in";
    EXPECT_EQ(screen.Get<CanvasGroup>()->Alpha(), 1);
    // Plays past the point where the slide would have ended, so a late callback would be counted.
    FrameLoop::Play(0.4);
    EXPECT_EQ(calls, 1);
}

// Plays until the test ends it.
class TestEffect : public Effect
{
public:
    float DurationSeconds() const override { return 1; }
    void Play() override {}
    Task<> PlayAsync(CancellationToken token) override
    {
        // Each play gets a source of its own, so plays[i] ends the play begun by the call numbered
        // i, counted from zero.
        plays.emplace_back();
        return WaitFor(plays.back().Task(), token);
    }
    void Complete() override {}
    void Cancel() override {}
    std::vector<CompletionSource<>> plays;
};
// At namespace scope, so the component is registered before a test adds it.
const RegisterComponent<TestEffect> Registered;

TEST_F(Transitions, AnEffectCallsBackHoweverItEndsUnlessItIsStopped)
{
    auto& transition = SceneObject::Create("Transition", scene).Add<AnimationFrameworkTransitionComponent>();
    auto& effect = transition.Object().Add<TestEffect>();
    // The field names an object, and the effect sits on the same object as the transition.
    Author(transition, {{"effect", &transition.Object()}});
    Animate(transition);
    Animate(transition);
    effect.plays[0].SetResult();
    EXPECT_EQ(calls, 0) << "another play took its place";
    effect.plays[1].SetResult();
    EXPECT_EQ(calls, 1);
    Animate(transition);
    // A play cancelled from the effect's side counts as an end and calls back, unlike one cut
    // short by Stop or by another Animate.
    effect.plays[2].SetCancelled();
    EXPECT_EQ(calls, 2) << "it was completed early";
    Animate(transition);
    // A broken effect must not keep the screen waiting: the error is logged and the callback comes
    // all the same.
    effect.plays[3].SetError(std::make_exception_ptr(std::runtime_error("no clip")));
    EXPECT_EQ(calls, 3);
    EXPECT_THAT(Problems(), testing::HasSubstr("no clip"));
    // Two more plays, one stopped and one whose transition is destroyed. Neither may call back,
    // and neither is logged as a problem.
    Animate(transition);
    transition.Stop(screen);
    Animate(transition);
    transition.Object().Destroy();
    FrameLoop::Step();
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(Problems(), "");
}
}
}
