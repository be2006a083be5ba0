/*
 * Builds tween effects from JSON, moves time on by playing the frame loop, and compares the values
 * that objects and widgets have halfway and at the end. Most expectations are linear halfway
 * points, with a tolerance because the frames needn't fall exactly on the half. What Complete
 * leaves behind depends on the effect and its rewindOnComplete, so the tests of single effects end
 * them in different ways. Messages are gathered by Problems, which the tests read to check refused
 * plays and missing targets.
 */
#include "animation/tweens/labeled_slider_progress_effect.h"
#include "animation/tweens/path_scaler.h"
#include "animation/tweens/position_shake_tween_effect.h"
#include "animation/tweens/row_effect.h"
#include "animation/tweens/text_label_counting_effect.h"
#include "animation/tweens/tint_effects.h"
#include "animation/tweens/transformation_effects.h"
#include "animation/tweens/tween_path_effect.h"
#include "animation/tweens/vector3_effect.h"
#include "tests/animation/effect_stage.h"

namespace velmora
{
namespace
{
using testing::HasSubstr;

void ExpectNear(Vec2 value, Vec2 expected, float tolerance = 1e-3f)
{
    EXPECT_NEAR(value.x, expected.x, tolerance);
    EXPECT_NEAR(value.y, expected.y, tolerance);
}

class TweenEffects : public EffectStage
{
protected:
    template <class T>
    void CountFinished(T& effect)
    {
        // Counts the ends that the effect itself announces. The handler writes to the fixture,
        // which therefore has to outlive the effect's last announcement.
        effect.Finished.Add(this, [this] { finished++; });
    }
    int finished = 0;
};

TEST_F(TweenEffects, EachWayToEndATween)
{
    auto& effect = Build<ScaleEffect>(R"({"ScaleEffect": {"target": ".", "from": [1, 1], "to": [3, 3]}})");
    auto& object = effect.Object();
    CountFinished(effect);
    auto play = effect.PlayAsync({});
    // A play that is refused gives back a task that is already successful, so nobody waits for it
    // forever. The first play isn't disturbed: halfway from 1 to 3 is 2.
    EXPECT_TRUE(effect.PlayAsync({}).IsSuccessful());
    EXPECT_THAT(Problems(), HasSubstr("Tween effect is playing now! You must complete it before starting new."));
    FrameLoop::Play(0.5);
    EXPECT_NEAR(object.LocalScale().x, 2, 0.1) << "the first play goes on";
    FrameLoop::Play(0.6);
    EXPECT_TRUE(play.IsSuccessful());
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(object.LocalScale(), Vec2(3, 3)) << "only completing rewinds";

    play = effect.PlayAsync({});
    FrameLoop::Play(0.5);
    // Completing early rewinds to the start value, 1, and still counts as a success for whoever
    // waits and as an end for Finished.
    effect.Complete();
    EXPECT_EQ(object.LocalScale(), Vec2(1, 1));
    EXPECT_TRUE(play.IsSuccessful());
    EXPECT_EQ(finished, 2);

    effect.Play();
    FrameLoop::Play(0.5);
    // Cancel stops where the object stands, near 2, and is announced through Finished like a
    // normal end.
    effect.Cancel();
    EXPECT_NEAR(object.LocalScale().x, 2, 0.1);
    EXPECT_EQ(finished, 3);
    EXPECT_FALSE(effect.IsPlaying());

    CancellationSource caller;
    play = effect.PlayAsync(caller.Token());
    FrameLoop::Play(0.5);
    // Cancelling by the caller's token differs from Cancel: the object jumps to the end value, 3,
    // the task is cancelled, and Finished stays silent, so the count remains 3.
    caller.Cancel();
    EXPECT_EQ(object.LocalScale(), Vec2(3, 3));
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_EQ(finished, 3);
    EXPECT_FALSE(effect.IsPlaying());
    EXPECT_EQ(Problems(), "");
}

TEST_F(TweenEffects, WhoWaitsForTheEndMayPlayItAgain)
{
    auto& effect = Build<ScaleEffect>(R"({"ScaleEffect": {"target": ".", "from": [1, 1], "to": [3, 3]}})");
    // The effect is passed as a parameter because the coroutine keeps its parameters in its own
    // frame, while captures would be gone with the temporary lambda.
    auto twice = [](Ref<Effect> effect) -> Task<>
    {
        co_await effect->PlayAsync({});
        co_await effect->PlayAsync({});
    }(effect);
    FrameLoop::Play(0.5);
    // Complete wakes the waiting coroutine, which starts the second play at once. The effect must
    // therefore be ready for a new play before it tells anybody about the end, and must not clear
    // the new play's state afterwards.
    effect.Complete();
    EXPECT_TRUE(effect.IsPlaying());
    FrameLoop::Play(0.5);
    EXPECT_NEAR(effect.Object().LocalScale().x, 2, 0.1);
    FrameLoop::Play(0.6);
    EXPECT_TRUE(twice.IsSuccessful());
}

TEST_F(TweenEffects, AnEffectWithoutATargetSaysSo)
{
    auto& effect = Build<MoveEffect>(R"({"MoveEffect": {}})");
    EXPECT_THAT(Problems(), HasSubstr("Invalid target on Tween Effect"));
    // A missing target is reported when the effect is built, and a later play gives a faulted task
    // instead of throwing at the caller.
    EXPECT_TRUE(effect.PlayAsync({}).IsFaulted());
    effect.SetCurrentAsTo();
    EXPECT_THAT(Problems(), HasSubstr("Invalid target value."));
    Build(R"({"ImageFadeEffect": {}})");
    EXPECT_THAT(Problems(), HasSubstr("Invalid target on ImageFadeEffect"));
}

TEST_F(TweenEffects, EasesAndLoops)
{
    // The curve reaches its end after a tenth of each loop, so x is already 10 at 0.5. The second
    // loop runs the same curve backwards: at 1.95 there is 0.05 left, where the curve gives 0.5,
    // hence x near 5.
    auto& effect = Build<MoveEffect>(R"({"MoveEffect": {"target": ".", "to": [10, 0], "isLooped": true,
        "loopsCount": 2, "easeType": "Curve", "easeCurve": [[0, 0], [0.1, 1], [1, 1]]}})");
    auto play = effect.PlayAsync({});
    FrameLoop::Play(0.5);
    EXPECT_EQ(effect.Object().LocalPosition().x, 10);
    FrameLoop::Play(1.45);
    EXPECT_NEAR(effect.Object().LocalPosition().x, 5, 3) << "there and back";
    FrameLoop::Play(0.1);
    EXPECT_TRUE(play.IsSuccessful());
}

TEST_F(TweenEffects, MovesInTheirSpaces)
{
    // The parent is moved and scaled so that local and world values can't be mixed up: world (2,
    // 2) is local (-49, 1) for its child.
    auto& parent = Build(R"({"position": [100, 0], "scale": [2, 2], "children": [
        {"name": "World", "MoveEffect": {"target": ".", "from": [1, 1], "to": [2, 2], "isLocal": false}},
        {"name": "By", "MoveByEffect": {"target": ".", "to": [1, 0], "durationSeconds": 0.1}},
        {"name": "Turn", "RotationEffect": {"target": ".", "from": 350, "to": 10, "rewindOnComplete": false}},
        {"name": "To", "MoveEffectTransform": {"target": ".", "fromTransform": "../Here", "toTransform": "../There"}},
        {"name": "Here", "position": [1, 2]}, {"name": "There", "position": [5, 6]}
    ]})");
    auto play = [&](const char* name, float seconds)
    {
        auto& object = *parent.Find(name);
        object.Require<Effect>().Play();
        FrameLoop::Play(seconds);
        return &object;
    };
    ExpectNear(play("World", 1.1f)->Position(), {2, 2});

    // A second play without Complete in between repeats the same step and ends at 1 again. After
    // Complete the next play begins from where the object stands, so 1 + 1 = 2.
    auto* by = play("By", 0.2f);
    play("By", 0.2f);
    ExpectNear(by->LocalPosition(), {1, 0});
    by->Require<Effect>().Complete();
    play("By", 0);
    by->Require<Effect>().Complete();
    ExpectNear(by->LocalPosition(), {2, 0});

    auto* turned = play("Turn", 0.5f);
    // From 350 to 10 there are 20 degrees through 360, or 340 the other way. Halfway is 360, which
    // the remainder turns into 0; the long way would give 180.
    EXPECT_NEAR(std::remainder(turned->LocalAngle(), 360), 0, 1) << "the shorter way round";
    turned->Require<Effect>().Complete();
    EXPECT_NEAR(turned->LocalAngle(), 10, 1e-3);

    // Halfway between (1, 2) and (5, 6) is (3, 4). Complete then puts the object at the place it
    // flies to, unlike the ScaleEffect above, which goes back to its start.
    auto* flown = play("To", 0.5f);
    ExpectNear(flown->LocalPosition(), {3, 4}, 0.1f);
    flown->Require<Effect>().Complete();
    ExpectNear(flown->Position(), parent.Find("There")->Position());
}

TEST_F(TweenEffects, AWidgetMovesByItsAnchors)
{
    auto& object = Build(R"({"size": [100, 100], "position": [30, 0],
        "MoveEffectRectTransform": {"target": ".", "to": [50, 0], "isRelative": true, "rewindOnComplete": false}})");
    // A relative target is added to the position at the start of each play, and nothing rewinds
    // it: 30 + 50 = 80, then 80 + 50 = 130.
    for (float expected : {80, 130})
    {
        object.Require<Effect>().Play();
        FrameLoop::Play(1.1);
        EXPECT_EQ(object.AnchoredPosition(), Vec2(expected, 0));
    }
}

TEST_F(TweenEffects, SeveralThingsChangeAlike)
{
    // One value is handed to three providers. A and B take both parts of it, while C takes only x,
    // so its multiplier is 1 when x is halfway from 0 to 2.
    auto& effect = Build<Vector3Effect>(R"({
        "Vector3Effect": {"from": [0, 1], "to": [2, 1], "rewindOnComplete": false, "providers": ["A", "B", "C"]},
        "children": [
            {"name": "A", "size": [9, 9], "RectTransformScaleProvider": {"rectTransform": "."}},
            {"name": "B", "size": [9, 9], "RectTransformSizeDeltaProvider": {"rectTransform": "."}},
            {"name": "C", "Image": {}, "ImagePixelsPerUnitMultiplierXProvider": {"image": "."}}
        ]})");
    auto& object = effect.Object();
    effect.Play();
    // The start value is applied by Play itself, before any frame has passed.
    EXPECT_EQ(object.Find("A")->LocalScale(), Vec2(0, 1));
    FrameLoop::Play(0.5);
    ExpectNear(object.Find("A")->LocalScale(), {1, 1}, 0.05f);
    ExpectNear(object.Find("B")->Size(), {1, 1}, 0.05f);
    EXPECT_NEAR(object.Find("C")->Require<Image>().PixelsPerUnitMultiplier(), 1, 0.05);
    effect.Complete();
    EXPECT_EQ(object.Find("A")->LocalScale(), Vec2(2, 1));
}

TEST_F(TweenEffects, NumbersCount)
{
    auto& counting = Build<TextLabelCountingEffect>(
        R"({"Label": {}, "TextLabelCountingEffect": {"textLabel": ".", "from": 10, "to": 20}})");
    // Held as a reference, so that the later checks read the text as it is then.
    auto& text = counting.Object().Require<Label>().Text();
    counting.Postfix = "%";
    counting.Play();
    FrameLoop::Play(0.5);
    EXPECT_THAT(text, testing::AnyOf("14%", "15%", "16%"));
    // A formatter may be set in the middle of a play, and it replaces the postfix too: the end is
    // <20>, without the percent sign.
    counting.Formatter = [](long long value) { return "<" + std::to_string(value) + ">"; };
    FrameLoop::Play(0.6);
    EXPECT_EQ(text, "<20>");

    auto& object = Build(R"({"LabeledSliderProgressEffect": {"slider": "Bar", "label": "Text"},
        "children": [{"name": "Bar", "size": [9, 9], "Slider": {}}, {"name": "Text", "Label": {}}]})");
    auto& progress = object.Require<LabeledSliderProgressEffect>();
    auto& label = object.Find("Text")->Require<Label>();
    progress.Init({}, 2.5f, 0, 10);
    EXPECT_EQ(label.Text(), "2.5");
    // Both ends are clamped to the range given to Init, 0 to 10, so -3 becomes 0 and 12 becomes
    // 10.
    progress.SetFrom(-3);
    progress.SetTo(12);
    EXPECT_EQ(progress.From(), 0);
    EXPECT_EQ(progress.To(), 10);
    // The formatter gets the current value and the upper end of the range. Rounding to whole
    // numbers makes the halfway text exact, while the slider itself needs a tolerance.
    progress.SetFormatter([](float value, float maximum) { return fmt::format("{:.0f}/{}", value, maximum); });
    progress.Play();
    FrameLoop::Play(0.5);
    EXPECT_EQ(label.Text(), "5/10");
    EXPECT_NEAR(object.Find("Bar")->Require<Slider>().Value(), 5, 0.3);
}

TEST_F(TweenEffects, FadesAndColours)
{
    auto& object = Build(R"({"Image": {"tint": "#ff0000"}, "CanvasGroup": {}, "children": [
        {"name": "Group", "CanvasGroupFadeEffect": {"target": "..", "from": 0, "to": 1, "rewindOnComplete": false}},
        {"name": "Fade", "ImageFadeEffect": {"target": "..", "from": 0, "to": 1, "rewindOnComplete": false}},
        {"name": "Tint", "ImageColorTweenEffect": {"target": "..", "from": "#00ff00", "to": "#0000ff"}}
    ]})");
    auto& image = object.Require<Image>();
    // Completing a fade that never played leaves the image red and opaque.
    object.Find("Fade")->Require<Effect>().Complete();
    EXPECT_EQ(image.Tint(), Color(1, 0, 0, 1));
    object.Find("Fade")->Require<Effect>().Play();
    FrameLoop::Play(0.5);
    EXPECT_NEAR(image.Alpha(), 0.5, 0.05);
    // With alpha set aside the colour is still pure red, so the fade touches nothing but alpha.
    EXPECT_EQ(image.Tint().WithAlpha(1), Color(1, 0, 0, 1));

    auto& group = object.Require<CanvasGroup>();
    group.SetAlpha(0.3f);
    object.Find("Group")->Require<Effect>().Complete();
    EXPECT_EQ(group.Alpha(), 1) << "a group is shown at its end even when nothing played";

    object.Find("Tint")->Require<Effect>().Play();
    FrameLoop::Play(0.5);
    // Blue goes from 0 to 1, so it is 0.5 halfway. Completing goes back to the start, which is
    // green and not the image's first red.
    EXPECT_NEAR(image.Tint().b, 0.5, 0.05);
    object.Find("Tint")->Require<Effect>().Complete();
    EXPECT_EQ(image.Tint(), Color(0, 1, 0, 1));
}

TEST_F(TweenEffects, AShakeComesToRest)
{
    // With a frequency of 4 each move takes 0.25. The first goes the full amplitude to the other
    // side: 100 - 10 = 90 and 0 - 5 = -5. The next turns round at the slope of 0.25, which is
    // 0.75: 100 + 7.5 and 0 + 3.75. After the whole second one more move of 0.25 leads back to
    // rest, so it still plays at 1.2 and is done at 1.3.
    auto& object = Build(R"({"position": [100, 0], "PositionShakeTweenEffect":
        {"target": ".", "amplitudeAxis": [10, 5], "frequency": 4, "slope": [[0, 1], [1, 0]]}})");
    auto& shake = object.Require<PositionShakeTweenEffect>();
    auto play = shake.PlayAsync({});
    FrameLoop::Play(0.25);
    ExpectNear(object.LocalPosition(), {90, -5}, 1.5f);
    FrameLoop::Play(0.25);
    ExpectNear(object.LocalPosition(), {107.5f, 3.75f}, 1.5f);
    FrameLoop::Play(0.7);
    EXPECT_FALSE(play.IsDone()) << "coming to rest takes one more of its moves";
    FrameLoop::Play(0.1);
    EXPECT_TRUE(play.IsSuccessful());
    EXPECT_EQ(object.LocalPosition(), Vec2(100, 0));

    // Without a duration the play faults and leaves the effect idle, so that it isn't taken for
    // one still playing.
    shake.SetDurationInSeconds(0);
    EXPECT_TRUE(shake.PlayAsync({}).IsFaulted());
    EXPECT_FALSE(shake.IsPlaying());
}

TEST_F(TweenEffects, ADrawnWayLeadsFromPlaceToPlace)
{
    auto& object = Build(R"({"children": [
        {"name": "Way", "position": [50, 50], "TweenPathComponent": {"path": {"points": [[0.5, 0.5], [1, 0]]}}},
        {"name": "Star", "TweenPathEffect": {"target": ".", "tweenPath": "../Way", "rewindOnComplete": false}}
    ]})");
    auto& star = *object.Find("Star");
    auto& effect = star.Require<TweenPathEffect>();
    // The drawn way gives the shape, and these two ends say where it lies. From (5, 5) to (5, 7)
    // is the way's (1, 0) turned by 90 degrees and doubled, so its middle point (0.5, 0.5) becomes
    // (-1, 1) and lands on (4, 6). The way point (9, 9) has no say while a drawn way is set.
    effect.SetFrom({5, 5});
    effect.SetTo({5, 7});
    effect.SetWayPoints({{9, 9}});
    effect.Play();
    EXPECT_EQ(star.LocalPosition(), Vec2(5, 5));
    FrameLoop::Play(0.5);
    ExpectNear(star.LocalPosition(), {4, 6}, 0.1f);
    FrameLoop::Play(0.6);
    ExpectNear(star.LocalPosition(), {5, 7});
    // With a drawn way, both ends come from the way and not from the star: it begins at the Way's
    // position, (50, 50), and ends at its last point, (50 + 1, 50 + 0).
    effect.SetCurrentAsFrom();
    effect.SetCurrentAsTo();
    EXPECT_EQ(effect.From(), Vec2(50, 50));
    EXPECT_EQ(effect.To(), Vec2(51, 50));

    // Turning (1, 0) to (-3, 0) takes half a turn and a threefold scale. A path that ends where it
    // begins has neither length nor direction to scale from, so it is refused.
    auto back = PathScaler::ScalePathFromToWithRotation({{1, 0}}, {0, 0}, {-3, 0});
    ExpectNear(back[0], {-3, 0});
    EXPECT_THROW(PathScaler::ScalePathFromToWithRotation({{0, 0}}, {0, 0}, {1, 0}), std::invalid_argument);
}

TEST_F(TweenEffects, ThingsInARowFollowOneAnother)
{
    assets.Write("templates/Spark.json", "{}");
    auto& object = Build(R"({"children": [{"name": "A"}, {"name": "B"}, {"name": "C"}], "AdvancedScaleEffect": {
        "elements": ["A", "B", "C"], "useScaleFrom": true, "scaleTo": [2, 2], "elementDurationSeconds": 0.5,
        "consecutiveElementStartingDelay": 0.2, "loopsCount": 2, "onElementPlayEndedFXTemplate": "Spark"}})");
    auto& effect = object.Require<AdvancedScaleEffect>();
    auto scale = [&](const char* name) { return object.Find(name)->LocalScale().x; };
    auto sparks = [&] { return std::ranges::count(scene.Roots(), "Spark(Clone)", &SceneObject::Name); };
    // The elements start at 0, 0.2 and 0.4, and the last one takes 0.5, which makes 0.9 for a
    // loop. The total counts both loops, although without isLooped only one is played.
    EXPECT_FLOAT_EQ(effect.LoopDurationSeconds(), 0.9f);
    EXPECT_FLOAT_EQ(effect.DurationSeconds(), 1.8f);

    auto play = effect.PlayAsync({});
    // At 0.3 A is 0.3 into its tween and B only 0.1, while C begins at 0.4.
    FrameLoop::Play(0.3);
    EXPECT_GT(scale("A"), scale("B"));
    EXPECT_EQ(scale("C"), 1) << "its turn hasn't come";
    FrameLoop::Play(0.75);
    EXPECT_TRUE(play.IsSuccessful()) << "once, as it doesn't loop";
    EXPECT_EQ(scale("C"), 2);
    // One spark is left for each element that ended.
    EXPECT_EQ(sparks(), 3);
    effect.Reset();
    EXPECT_EQ(scale("A"), 1);

    play = effect.PlayAsync({});
    FrameLoop::Play(0.3);
    // Cancel ends the task and freezes the elements, but the effect still counts as playing. A new
    // play is refused until Complete has been called, and that leaves the frozen scale alone.
    effect.Cancel();
    EXPECT_TRUE(play.IsCancelled());
    float stopped = scale("A");
    EXPECT_LT(stopped, 2);
    effect.Play();
    EXPECT_THAT(Problems(), HasSubstr("AdvancedScaleEffect is playing now! You must complete it before starting new."));
    effect.Complete();
    EXPECT_EQ(scale("A"), stopped);

    effect.Play();
    FrameLoop::Play(0.3);
    // Completing in the middle brings the elements that have begun to their end and doesn't touch
    // the ones still waiting.
    effect.Complete();
    EXPECT_EQ(scale("A"), 2);
    EXPECT_EQ(scale("B"), 2);
    EXPECT_EQ(scale("C"), 1) << "it never began";
    EXPECT_FALSE(effect.IsPlaying());

    // A single element makes a loop of 0.5, so two loops take 1: still playing at 0.9, done at
    // 1.2. Reset gives back the alpha from before the play.
    auto& faded = Build(R"({"SpriteRenderer": {"tint": "#ff0000"}, "AdvancedSpriteFadeEffect":
        {"elements": ["."], "elementDurationSeconds": 0.5, "isLooped": true, "loopsCount": 2}})");
    auto& sprite = faded.Require<SpriteRenderer>();
    play = faded.Require<Effect>().PlayAsync({});
    FrameLoop::Play(0.3);
    EXPECT_NEAR(sprite.Alpha(), 0.5, 0.1);
    FrameLoop::Play(0.6);
    EXPECT_FALSE(play.IsDone()) << "twice";
    FrameLoop::Play(0.3);
    EXPECT_TRUE(play.IsSuccessful());
    EXPECT_EQ(sprite.Tint(), Color(1, 0, 0, 0));
    faded.Require<AdvancedSpriteFadeEffect>().Reset();
    EXPECT_EQ(sprite.Tint(), Color(1, 0, 0, 1));
}
}
}
