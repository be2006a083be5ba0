/*
 * Plays effects that act directly on something: curves on sizes and image values, animators,
 * clips, skeletons, activation, particles, tween sequences and projectiles on a path. Tests write
 * their objects as JSON, start an effect, advance FrameLoop and read the component it works on.
 * Whether the effect is playing and what its component does are checked apart, because the two can
 * end at different times. The clip "go", written by the fixture, serves the clip, animator and
 * skeleton tests.
 */
#include "animation/behaviours/level_float_behaviour.h"
#include "animation/behaviours/tween_path_controller.h"
#include "animation/objects/activation_effect.h"
#include "animation/objects/animation_sequencer_effect.h"
#include "animation/players/animator_effects.h"
#include "animation/players/curve_effects.h"
#include "animation/players/skeleton_effects.h"
#include "animation/projectiles/particle_lifetime_tracker.h"
#include "animation/projectiles/star_projectile_predefined_path.h"
#include "animation/projectiles/tween_path_propeller_view.h"
#include "engine/widgets/image.h"
#include "tests/animation/effect_stage.h"

namespace velmora
{
namespace
{
using testing::HasSubstr;

class LeafEffects : public EffectStage
{
protected:
    LeafEffects()
    {
        // Everything moves to the right by 10 in a second.
        assets.Write("clips/go.json", R"({"objects": {"": {"position.x": [[0, 0], [1, 10]]}}, "loop": true})");
    }
};

TEST_F(LeafEffects, CurvesDriveASizeAndANumberOfAPicture)
{
    // isUniform lets one curve set both axes, 0 to 2 giving 1 halfway. Free has a curve for x,
    // from 1 to 3, and a constant 4 for y.
    auto& object = Build(R"({"Image": {"fillAmount": 1}, "children": [
        {"name": "Even", "ScaleByCurveEffect": {"target": ".", "isUniform": true, "curves": [[[0, 0], [1, 2]]]}},
        {"name": "Free", "ScaleByCurveEffect": {"target": ".", "curves": [[[0, 1], [1, 3]], [[0, 4], [1, 4]]]}},
        {"name": "Fill", "MaterialFloatPropertyByCurveEffect":
            {"target": "..", "propertyName": "fillAmount", "curves": [[[0, 0.2], [1, 1]]]}}
    ]})");
    auto& image = object.Require<Image>();
    for (auto* effect : object.GetAllInChildren<Effect>())
        effect->Play();
    FrameLoop::Play(0.5);
    EXPECT_NEAR(object.Find("Even")->LocalScale().x, 1, 0.05);
    EXPECT_NEAR(object.Find("Even")->LocalScale().y, 1, 0.05);
    EXPECT_NEAR(object.Find("Free")->LocalScale().x, 2, 0.05);
    EXPECT_EQ(object.Find("Free")->LocalScale().y, 4);
    EXPECT_NEAR(image.FillAmount(), 0.6, 0.05);
    object.Find("Fill")->Require<Effect>().Complete();
    // Overwritten by hand after the effect has ended. The next frame puts the curve's first value,
    // 0.2, back.
    image.SetFillAmount(1);
    FrameLoop::Step();
    EXPECT_FLOAT_EQ(image.FillAmount(), 0.2f) << "it is shown all the time";

    // A missing target is logged and not thrown. This is the second Build of the test, hence Test2
    // in the message.
    Build(R"({"MaterialFloatPropertyByCurveEffect": {"curves": [[[0, 0]]]}})").Require<Effect>().Play();
    FrameLoop::Step();
    EXPECT_EQ(Problems(), "Invalid target on Material Property Effect (Test2(Clone))\n");
}

TEST_F(LeafEffects, AnimatorsAreToldAndTakeBackWhatTheyWereTold)
{
    // Setting Flies moves A from Rest to Fly and clearing it moves A back, so the state shows what
    // the effect did to the flag.
    auto& object = Build(R"({"children": [
        {"name": "A", "Animator": {"states": {"Rest": {"clip": "go"}, "Fly": {"clip": "go"}}, "transitions": [
            {"from": "Rest", "to": "Fly", "flag": "Flies"}, {"from": "Fly", "to": "Rest", "flag": "Flies", "is": false}
        ]}},
        {"name": "Effect", "BoolAnimatorEffect": {"animators": ["../A"], "boolParameterName": "Flies"}},
        {"name": "Trigger", "TriggerAnimatorEffect": {"triggerName": "Pop"}}
    ]})");
    auto& animator = object.Find("A")->Require<Animator>();
    auto& effect = object.Find("Effect")->Require<Effect>();
    auto state = [&]
    {
        // The animator needs frames to follow the flag, so time passes before its state is read.
        FrameLoop::Play(0.1);
        return animator.CurrentState();
    };
    auto play = effect.PlayAsync({});
    EXPECT_EQ(state(), "Fly");
    effect.Play();
    EXPECT_THAT(Problems(), HasSubstr("BaseAnimatorEffect: Already playing! New PlayAsync() is discarded"));
    FrameLoop::Play(1);
    EXPECT_TRUE(play.IsSuccessful());
    EXPECT_EQ(state(), "Rest");
    effect.Play();
    // Called for the time it lets pass: A must reach Fly before the cancelling.
    state();
    effect.Cancel();
    EXPECT_EQ(state(), "Fly") << "only completing takes it back";
    EXPECT_THROW(object.Find("Trigger")->Require<TriggerAnimatorEffect>().SetTriggerName(""), std::invalid_argument);
}

TEST_F(LeafEffects, AClipPlaysOnUnlessItIsCancelled)
{
    auto& object = Build(R"({"ClipPlayer": {}, "AnimationEffect":
        {"animations": ["."], "animationClip": "go", "durationSeconds": 0.5}})");
    auto& effect = object.Require<Effect>();
    effect.Play();
    // The effect ends at 0.5 s, but the clip loops and isn't stopped with it. Cancel() below does
    // stop it.
    FrameLoop::Play(0.7);
    EXPECT_FALSE(effect.IsPlaying());
    EXPECT_TRUE(object.Require<ClipPlayer>().IsPlaying());
    effect.Play();
    FrameLoop::Play(0.2);
    effect.Cancel();
    EXPECT_FALSE(object.Require<ClipPlayer>().IsPlaying());
}

TEST_F(LeafEffects, ASkeletonBeginsAnewAndGoesOn)
{
    auto& object = Build(R"({"Skeleton": {"animations": {"Go": "go"}}, "children": [
        {"name": "Go", "SpineSetAnimationEffect": {"skeletonAnimation": "..", "animationName": "Go", "loop": true,
            "timeScale": 2, "durationSeconds": 2, "startDelaySeconds": 0.1}},
        {"name": "Reset", "SpineResetAnimationEffect": {"skeletonAnimation": ".."}}
    ]})");
    auto& effect = object.Find("Go")->Require<Effect>();
    auto& skeleton = object.Require<Skeleton>();
    // durationSeconds counts in the animation's own time: 2 s at timeScale 2 take 1 s.
    EXPECT_EQ(effect.DurationSeconds(), 1);
    auto play = effect.PlayAsync({});
    FrameLoop::Play(0.05);
    EXPECT_EQ(skeleton.Current(0), nullptr);
    FrameLoop::Play(0.5);
    // Playing again is not refused here, as it is for animators: the running play is cancelled and
    // the effect starts over.
    effect.Play();
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_TRUE(effect.IsPlaying());
    FrameLoop::Play(1.2);
    EXPECT_FALSE(effect.IsPlaying());
    // The effect is over, but the looped animation stays on its track until Reset clears it and
    // puts x back to 0.
    EXPECT_EQ(skeleton.Current(0)->Speed(), 2);
    EXPECT_GT(object.LocalPosition().x, 0);
    object.Find("Reset")->Require<Effect>().Play();
    FrameLoop::Play(0.1);
    EXPECT_EQ(skeleton.Current(0), nullptr);
    EXPECT_EQ(object.LocalPosition().x, 0);
    EXPECT_EQ(Problems(), "");
}

TEST_F(LeafEffects, ObjectsAreShownAndHidden)
{
    auto& object = Build(R"({"children": [{"name": "A", "active": false}, {"name": "B"}], "ActivationEffect":
        {"startDelaySeconds": 1, "targets": [{"key": "A", "value": true}, {"key": "B", "value": false}]}})");
    auto& effect = object.Require<Effect>();
    auto shown = [&] { return std::pair(object.Find("A")->IsActive(), object.Find("B")->IsActive()); };
    effect.Play();
    // Cancelled 0.1 s before the delay is over, so neither target is touched.
    FrameLoop::Play(0.9);
    effect.Cancel();
    FrameLoop::Play(0.2);
    EXPECT_EQ(shown(), std::pair(false, true));
    EXPECT_FALSE(effect.IsPlaying());
    auto play = effect.PlayAsync({});
    FrameLoop::Play(1.1);
    EXPECT_EQ(shown(), std::pair(true, false));
    // Setting the targets doesn't end the effect: 0.1 s later it is still playing, and Complete()
    // ends the awaited task as cancelled.
    EXPECT_TRUE(effect.IsPlaying());
    effect.Complete();
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_EQ(shown(), std::pair(true, false));
}

TEST_F(LeafEffects, ParticlesFlyAnewAndAreCounted)
{
    auto& object = Build(R"({
        "ParticleSystem": {"playOnAwake": false, "bursts": [{"count": 5}], "lifetime": 0.5},
        "ParticleLifetimeTracker": {"system": "."},
        "children": [{"name": "Empty"}, {"name": "Once", "ParticleLifetimeTracker": {"system": "..", "callEventsOnce": true}}],
        "ParticleActivationEffect": {"targets": [{"key": ".", "value": false}, {"key": "Empty", "value": true}]}})");
    int born = 0, died = 0, once = 0;
    auto& tracker = object.Require<ParticleLifetimeTracker>();
    tracker.ParticleBorn.Add(&born, [&](const Particle&) { born++; });
    tracker.ParticleDied.Add(&died, [&](const Particle&) { died++; });
    object.Find("Once")->Require<ParticleLifetimeTracker>().ParticleDied.Add(&once, [&](const Particle&) { once++; });
    object.Require<Effect>().Play();
    FrameLoop::Play(0.1);
    // A target without particles is logged, and the other one is played all the same.
    EXPECT_THAT(Problems(), HasSubstr("\"Empty\" has no particles"));
    EXPECT_EQ(born, 5);
    EXPECT_EQ(died, 0);
    // At 0.7 s the lifetime of 0.5 s is over for all five. The tracker with callEventsOnce reports
    // one death for them.
    FrameLoop::Play(0.6);
    EXPECT_EQ(born, 5);
    EXPECT_EQ(died, 5);
    EXPECT_EQ(once, 1);
}

TEST_F(LeafEffects, ASequencerPlaysItsSteps)
{
    auto& object = Build(R"({"AnimationSequencerEffect": {"controller": "."}, "TweenSequencer": {"loops": 2, "steps": [
        {"target": ".", "move": [10, 0], "seconds": 1, "ease": "Linear"}]}})");
    auto& effect = object.Require<Effect>();
    // The length isn't known before the sequence has been started; then it is 2 loops of 1 s.
    EXPECT_EQ(effect.DurationSeconds(), 0);
    CancellationSource caller;
    auto play = effect.PlayAsync(caller.Token());
    FrameLoop::Play(0.5);
    EXPECT_EQ(effect.DurationSeconds(), 2);
    caller.Cancel();
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_NEAR(object.LocalPosition().x, 5, 0.5);
    // The caller's token ended the task alone. The effect still counts as playing and needs
    // Cancel() before it can start again.
    effect.Play();
    EXPECT_THAT(Problems(), HasSubstr("AnimationSequencerEffect: Currently in the playing state"));
    effect.Cancel();
    effect.Play();
    FrameLoop::Play(0.5);
    effect.Complete();
    EXPECT_EQ(object.LocalPosition().x, 10);
}

// Children shared by the two flight tests, without the brackets around them. Format arguments are
// inserted as they are, so the braces here are single while those in the surrounding templates are
// doubled. The path has just one point, as start and target come with the call that plays it.
constexpr const char* Flying = R"({"name": "Star"}, {"name": "Flash"},
    {"name": "Way", "TweenPathComponent": {"path": {"points": [[0, 1]]}}},
    {"name": "Flight", "TweenPathEffect": {"target": "../Star", "tweenPath": "../Way", "isLocal": false,
        "rewindOnComplete": false}},
    {"name": "Up", "RotationEffect": {"target": "../Star", "to": 10}},
    {"name": "Down", "RotationEffect": {"target": "../Star", "from": 10}})";

TEST_F(LeafEffects, AStarFliesAndFlashesWhereItArrives)
{
    assets.Write("templates/FlyingStar.json", fmt::format(R"({{"CompositeEffect": {{"effects": ["Flight"]}},
        "StarProjectilePredefinedPath": {{"compositeEffect": ".", "effect": "Flight", "starTransform": "Star",
            "starFxTransform": "Flash"}}, "children": [{}]}})",
                                                          Flying));
    auto container = Container::Create("Stars");
    auto make = [](Container&) -> Ref<StarProjectilePredefinedPath>
    { return Instantiate("FlyingStar").Require<StarProjectilePredefinedPath>(); };
    StarProjectilePredefinedPath::Pool pool(*container, {.make = make});
    auto& star = pool.Create();
    EXPECT_FALSE(star.Object().IsActive());
    star.Object().SetActive(true);
    star.Hit();
    // Two flights of the same star show that start and target are set anew for the second.
    for (Vec2 to : {Vec2{3, 0}, Vec2{0, 4}})
    {
        auto play = star.PlayPowerEffectAsync({1, 1}, to);
        // The star is moved to its start within the call, before a frame has passed.
        EXPECT_EQ(star.Target()->Position(), Vec2(1, 1));
        FrameLoop::Play(1.1);
        EXPECT_TRUE(play.IsSuccessful());
        EXPECT_NEAR(Distance(star.Target()->Position(), to), 0, 1e-3);
        star.Hit();
        EXPECT_EQ(star.Object().Find("Flash")->Position(), to);
    }
    star.Dispose();
    star.Dispose();
    // Dispose gives the star back to the pool, so the next Create returns the same object.
    EXPECT_EQ(&pool.Create(), &star);
}

TEST_F(LeafEffects, APropellerTiltsOnItsWayToTheRight)
{
    auto& object = Build(fmt::format(R"({{"CompositeEffect": {{"effects": ["Flight"]}}, "TweenPathPropellerView":
        {{"compositeEffect": ".", "effect": "Flight", "upwardsRotation": "Up", "downwardsRotation": "Down"}},
        "children": [{}, {{"name": "Other", "TweenPathComponent": {{"path": {{"points": [[1, 1], [2, 0]]}}}}}}]}})",
                                     Flying));
    auto& view = object.Require<TweenPathPropellerView>();
    auto& other = object.Find("Other")->Require<TweenPathComponent>();
    auto& up = object.Find("Up")->Require<RotationEffect>();
    // With {5, 0} before {0, 0} the tilt stays at 10. With the two swapped it is negated in both
    // rotations, as To of Up and as From of Down.
    Forget(view.PlayPowerEffectAsync({}, {5, 0}, {0, 0}, other));
    EXPECT_EQ(up.To(), 10);
    FrameLoop::Play(1.1);
    Forget(view.PlayPowerEffectAsync({}, {0, 0}, {5, 0}, other));
    EXPECT_EQ(up.To(), -10);
    EXPECT_EQ(object.Find("Down")->Require<RotationEffect>().From(), -10);
    FrameLoop::Play(0.5);
    EXPECT_GT(view.Target()->Position().y, 1) << "along the other way";
}

TEST_F(LeafEffects, ClipsCallTheHelpersOfTheArtists)
{
    auto& object = Build(R"({
        "Skeleton": {"animations": {"Throw bubble": "go", "Idle plotting": "go"}},
        "LevelFloatBehaviour": {"spine": ".", "drainEffect": "Drain", "waterTransform": "Water"},
        "TweenPathController": {"appearEffects": ["Drain"]},
        "children": [{"name": "Water"}, {"name": "Drain", "CompositeEffect": {"startDelaySeconds": 0.2}}]})");
    auto& level = object.Require<LevelFloatBehaviour>();
    auto& skeleton = object.Require<Skeleton>();
    auto& drain = object.Find("Drain")->Require<Effect>();
    level.PlayRezeSpineAnimation();
    // Kept to be compared as a pointer, not read. The clip lasts 1 s, yet another entry takes its
    // place between 0.4 and 0.6 s.
    auto* thrown = skeleton.Current(0);
    FrameLoop::Play(0.4);
    EXPECT_EQ(skeleton.Current(0), thrown);
    FrameLoop::Play(0.2);
    EXPECT_NE(skeleton.Current(0), thrown);

    level.DrainEffect();
    EXPECT_TRUE(drain.IsPlaying());
    EXPECT_EQ(object.Find("Water")->LocalPosition(), Vec2()) << "no level-up effect, so the water stays";
    // Without children Drain lasts for its delay of 0.2 s, so it is idle again before the
    // controller is asked to play it.
    FrameLoop::Play(0.3);
    object.Require<TweenPathController>().PlayTweenPath();
    // The controller lets about a second go by first: Drain is idle at 1 s and playing at 1.2.
    FrameLoop::Play(1);
    EXPECT_FALSE(drain.IsPlaying());
    FrameLoop::Play(0.2);
    EXPECT_TRUE(drain.IsPlaying());
    EXPECT_EQ(Problems(), "");
}
}
}
