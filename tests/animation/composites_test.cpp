/*
 * Plays effects that are made of other effects, and checks where the moved children stand and how
 * the returned task ends. Tests build a template from JSON, start it with Play or PlayAsync,
 * advance FrameLoop by some seconds and read the x of children such as A, B and C. Three ways of
 * ending early are told apart: Cancel, Complete and the cancelled token of a caller. They differ
 * in where the children are left, in the result of the task and, for some effects, in whether the
 * effect still counts as playing.
 */
#include "animation/component_extensions.h"
#include "animation/composites/composite_effect.h"
#include "animation/composites/sequence_effect.h"
#include "animation/composites/wrapping_effect.h"
#include "animation/tweens/transformation_effects.h"
#include "tests/animation/effect_stage.h"

namespace velmora
{
namespace
{
using testing::HasSubstr;

class Composites : public EffectStage
{
};

// Three things that move to the right by 10, in one, two and three seconds.
constexpr const char* Three = R"({
    "COMPOSITE": {FIELDS},
    "children": [
        {"name": "A", "MoveEffect": {"target": ".", "to": [10, 0], "durationSeconds": 1, "rewindOnComplete": false}},
        {"name": "B", "MoveEffect": {"target": ".", "to": [10, 0], "durationSeconds": 2, "rewindOnComplete": false}},
        {"name": "C", "MoveEffect": {"target": ".", "to": [10, 0], "durationSeconds": 3, "startDelaySeconds": 1}}
    ]
})";
// Fills the two placeholders of Three. The fields go in as raw JSON, so they must be complete
// members.
std::string WithThree(std::string_view composite, std::string_view fields)
{
    std::string text = Three;
    text.replace(text.find("COMPOSITE"), 9, composite);
    return text.replace(text.find("FIELDS"), 6, fields);
}

TEST_F(Composites, ACompositePlaysItsChildrenTogether)
{
    auto& effect =
        Build<CompositeEffect>(WithThree("CompositeEffect", R"("effects": ["A", "B", "C"], "startDelaySeconds": 0.5)"));
    auto& object = effect.Object();
    EXPECT_EQ(effect.DurationSeconds(), 3) << "the children's delays don't count";
    // The longest child, C with 3 s, plus the composite's own 0.5. The run itself ends at 4.5 s,
    // as C also waits for 1 s.
    EXPECT_EQ(effect.TotalDurationSeconds(), 3.5f);

    auto play = effect.PlayAsync({});
    auto second = effect.PlayAsync({});
    // The refused second call comes back as done at once and leaves the first play running.
    EXPECT_TRUE(second.IsSuccessful());
    EXPECT_THAT(Problems(), HasSubstr("CompositeEffect: Currently in the playing state"));
    FrameLoop::Play(1);
    // Half a second after the composite's delay, A has done half of its 1 s, B a quarter of its 2
    // s, and C still waits.
    EXPECT_NEAR(X(object, "A"), 5, 0.5);
    EXPECT_NEAR(X(object, "B"), 2.5, 0.5);
    EXPECT_EQ(X(object, "C"), 0);
    FrameLoop::Play(3.4);
    EXPECT_TRUE(effect.IsPlaying());
    EXPECT_NEAR(X(object, "C"), 10, 0.5);
    FrameLoop::Play(0.2);
    EXPECT_TRUE(play.IsSuccessful());
    EXPECT_FALSE(effect.IsPlaying());
    EXPECT_EQ(X(object, "A"), 10);
    EXPECT_EQ(X(object, "C"), 0) << "completing rewinds, unless told otherwise";
}

TEST_F(Composites, EndedEarlyAllIsAtItsEndOrWhereItWas)
{
    auto& effect = Build<CompositeEffect>(WithThree("CompositeEffect", R"("effects": ["A", "B", "C"])"));
    auto& object = effect.Object();
    auto play = effect.PlayAsync({});
    FrameLoop::Play(0.5);
    effect.Cancel();
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_NEAR(X(object, "A"), 5, 0.5) << "cancelling leaves it where it is";
    EXPECT_FALSE(effect.IsPlaying());

    effect.Play();
    FrameLoop::Play(0.5);
    effect.Complete();
    EXPECT_EQ(X(object, "A"), 10);
    EXPECT_EQ(X(object, "B"), 10);
    EXPECT_FALSE(effect.IsPlaying());

    CancellationSource caller;
    play = effect.PlayAsync(caller.Token());
    FrameLoop::Play(0.5);
    // Unlike Cancel(), a caller's token brings the children to their end, though the task itself
    // counts as cancelled.
    caller.Cancel();
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_EQ(X(object, "B"), 10) << "a caller who gives up leaves nothing half done";
    EXPECT_FALSE(effect.IsPlaying());

    // One child that ends as cancelled ends all.
    play = effect.PlayAsync({});
    FrameLoop::Play(0.5);
    object.Find("A")->Destroy();
    FrameLoop::Step();
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_FALSE(object.Find("B")->Require<Effect>().IsPlaying());
    play = effect.PlayAsync({});
    // C takes longest, with 1 s of delay and 3 s of movement, so 4.1 s are enough.
    FrameLoop::Play(4.1);
    EXPECT_TRUE(play.IsSuccessful()) << "what is gone is left out";
    EXPECT_EQ(Problems(), "");
}

TEST_F(Composites, ChildrenLoopAsTheCompositeDoes)
{
    auto text = WithThree("CompositeEffect", R"("effects": ["A"])");
    // The first match is in A, which now loops without end by its own setting.
    text.insert(text.find(R"("durationSeconds": 1)"), R"("isLooped": true, "loopsCount": -1, )");
    auto& effect = Build<CompositeEffect>(text);
    auto& child = effect.Object().Find("A")->Require<MoveEffect>();
    EXPECT_TRUE(child.IsLooped());
    auto play = effect.PlayAsync({});
    // Starting hands the composite's setting down to the child. Otherwise the endless A would keep
    // the play from finishing.
    EXPECT_FALSE(child.IsLooped());
    FrameLoop::Play(1.1);
    EXPECT_TRUE(play.IsSuccessful());
    effect.SetIsLooped(true);
    play = effect.PlayAsync({});
    FrameLoop::Play(5);
    EXPECT_FALSE(play.IsDone());
}

TEST_F(Composites, ASequencePlaysOneAfterAnother)
{
    auto& effect = Build<SequenceEffect>(WithThree(
        "SequenceEffect",
        R"("effects": [{"effect": "A"}, {"effect": "B", "timeoutSeconds": 0.5}, {"effect": "A", "timeoutSeconds": 2}])"));
    auto& object = effect.Object();
    // 5 fits 1 + 2 + 2, the longer of duration and timeout in each step. The run below takes 1 +
    // 0.5 + 2 = 3.5 s, since B is cut short.
    EXPECT_EQ(effect.DurationSeconds(), 5);
    auto play = effect.PlayAsync({});
    // A runs until 1 s, B until 1.5 and A again until 2.5, but its timeout of 2 s holds the
    // sequence until 3.5. The checks fall at 0.9, 1.3, 1.7, 3.3 and 3.7 s.
    FrameLoop::Play(0.9);
    EXPECT_EQ(X(object, "B"), 0);
    FrameLoop::Play(0.4);
    EXPECT_GT(X(object, "B"), 0);
    FrameLoop::Play(0.4);
    EXPECT_FALSE(object.Find("B")->Require<Effect>().IsPlaying()) << "its time was over";
    FrameLoop::Play(1.6);
    EXPECT_FALSE(object.Find("A")->Require<Effect>().IsPlaying());
    EXPECT_FALSE(play.IsDone()) << "the time it has is waited for";
    FrameLoop::Play(0.4);
    EXPECT_TRUE(play.IsSuccessful());

    // Cancelled, it stops where it is and nothing more begins.
    effect.Play();
    FrameLoop::Play(0.5);
    effect.Cancel();
    EXPECT_NEAR(X(object, "A"), 5, 0.5);
    FrameLoop::Play(1);
    EXPECT_NEAR(X(object, "A"), 5, 0.5);
    // Left from the first run: when its time was over, B was put at its end and not stopped
    // halfway.
    EXPECT_EQ(X(object, "B"), 10);
    EXPECT_EQ(Problems(), "");
}

TEST_F(Composites, ALoopedChildOfASequenceHasOneRound)
{
    auto text = WithThree("SequenceEffect", R"("effects": [{"effect": "C"}, {"effect": "A"}])");
    text.insert(text.find(R"("startDelaySeconds": 1)"), R"("isLooped": true, "loopsCount": -1, )");
    auto& effect = Build<SequenceEffect>(text);
    auto play = effect.PlayAsync({});
    // One round of C is 1 s of delay and 3 s of movement. A then has its turn, for 1 s more.
    FrameLoop::Play(4.1);
    EXPECT_FALSE(effect.Object().Find("C")->Require<Effect>().IsPlaying());
    FrameLoop::Play(1);
    EXPECT_TRUE(play.IsSuccessful());
}

TEST_F(Composites, NestedOnesEndTogether)
{
    auto& object = Build(R"({"CompositeEffect": {"effects": ["Steps", "Inner"]}, "children": [
        {"name": "Steps", "SequenceEffect": {"effects": [{"effect": "../A"}, {"effect": "../B"}]}},
        {"name": "Inner", "CompositeEffect": {"effects": ["../Again"]}},
        {"name": "Again", "LoopedEffect": {"effect": "../C", "loopsCount": 3}},
        {"name": "A", "MoveEffect": {"target": ".", "to": [10, 0], "rewindOnComplete": false}},
        {"name": "B", "MoveEffect": {"target": ".", "from": [5, 0], "to": [10, 0], "rewindOnComplete": false}},
        {"name": "C", "MoveEffect": {"target": ".", "to": [10, 0], "rewindOnComplete": false}}
    ]})");
    auto& effect = object.Require<Effect>();
    // After an ending nothing may be left over: no effect playing, no tween alive, nothing logged.
    auto expectIdle = [&]
    {
        for (auto* each : object.GetAllInChildren<Effect>())
            EXPECT_FALSE(each->IsPlaying()) << each->Object().Path();
        EXPECT_EQ(Tweens::Count(), 0);
        EXPECT_EQ(Problems(), "");
    };
    auto play = effect.PlayAsync({});
    FrameLoop::Play(0.5);
    effect.Cancel();
    EXPECT_TRUE(play.IsCancelled());
    expectIdle();
    EXPECT_NEAR(X(object, "A"), 5, 0.8);
    EXPECT_NEAR(X(object, "C"), 5, 0.8);
    // B moves from 5, so a 0 shows that it never began.
    EXPECT_EQ(X(object, "B"), 0) << "its turn hadn't come";

    play = effect.PlayAsync({});
    FrameLoop::Play(0.5);
    effect.Complete();
    // An early Complete moves the children to their ends, yet the awaited task counts as
    // cancelled, not successful.
    EXPECT_TRUE(play.IsCancelled());
    expectIdle();
    EXPECT_EQ(X(object, "A"), 10);
    EXPECT_EQ(X(object, "C"), 10);

    CancellationSource caller;
    play = effect.PlayAsync(caller.Token());
    FrameLoop::Play(0.5);
    caller.Cancel();
    expectIdle();
    EXPECT_EQ(X(object, "A"), 10);

    play = effect.PlayAsync({});
    // Three rounds of C take 3 s, longer than the 2 s of A and B in turn.
    FrameLoop::Play(3.5);
    EXPECT_TRUE(play.IsSuccessful());
    expectIdle();
}

TEST_F(Composites, OneChildAgainAndAgain)
{
    auto& effect = Build<LoopedEffect>(WithThree("LoopedEffect", R"("effect": "A", "loopsCount": 3)"));
    EXPECT_EQ(effect.DurationSeconds(), 3);
    CancellationSource caller;
    auto play = effect.PlayAsync(caller.Token());
    FrameLoop::Play(2.5);
    EXPECT_NEAR(X(effect.Object(), "A"), 5, 0.8);
    FrameLoop::Play(0.6);
    EXPECT_TRUE(play.IsSuccessful());

    play = effect.PlayAsync(caller.Token());
    caller.Cancel();
    EXPECT_TRUE(play.IsCancelled());
    // The caller's token has ended the task but not the playing state, so this Play is refused
    // until Cancel() clears it.
    effect.Play();
    EXPECT_THAT(Problems(), HasSubstr("LoopedEffect: Currently in the playing state"));
    effect.Cancel();
    effect.Play();
    FrameLoop::Play(0.5);
    effect.Cancel();
    FrameLoop::Play(2);
    EXPECT_NEAR(X(effect.Object(), "A"), 5, 0.8) << "no further round";
    EXPECT_EQ(Problems(), "");

    auto& once = Build<LoopedEffect>(WithThree("LoopedEffect", R"("effect": "A")"));
    // Without loopsCount the duration reads 0, but one round of 1 s is still played.
    EXPECT_EQ(once.DurationSeconds(), 0);
    play = once.PlayAsync({});
    FrameLoop::Play(0.5);
    EXPECT_FALSE(play.IsDone());
    FrameLoop::Play(0.6);
    EXPECT_TRUE(play.IsSuccessful());

    Build<LoopedEffect>(R"({"LoopedEffect": {}})").Play();
    EXPECT_THAT(Problems(), HasSubstr("LoopedEffect: has no effect to play"));
}

TEST_F(Composites, PlaysWheneverItsObjectIsShown)
{
    auto& object = Build(WithThree("OnEnableEffect", R"("effect": "A", "deactivateObjectAfterEffect": true)"));
    // No Play was called: being created active is enough to start it.
    FrameLoop::Play(0.5);
    EXPECT_NEAR(X(object, "A"), 5, 0.8);
    FrameLoop::Play(0.6);
    EXPECT_FALSE(object.IsActive());
    object.SetActive(true);
    FrameLoop::Play(0.5);
    // The first run left A at 10, so 5 shows that the movement starts from 0 again.
    EXPECT_NEAR(X(object, "A"), 5, 0.8);
    object.SetActive(false);
    EXPECT_FALSE(object.Require<Effect>().IsPlaying());
    object.SetActive(true);
    EXPECT_TRUE(object.Require<Effect>().IsPlaying());
    EXPECT_EQ(Problems(), "");
}

TEST_F(Composites, ADelayIsDrawnOnce)
{
    auto& effect = Build<CompositeEffect>(R"({"CompositeEffect":
        {"randomStartDelay": true, "startDelaySeconds": 0.2, "startDelaySecondsTo": 0.6, "playOnAwake": true}})");
    // Without children the composite lasts as long as its delay, so the end of playing tells when
    // the delay was over.
    float delay = effect.StartDelaySeconds();
    EXPECT_GE(delay, 0.2f);
    EXPECT_LE(delay, 0.6f);
    FrameLoop::Play(delay - 0.05);
    EXPECT_TRUE(effect.IsPlaying());
    FrameLoop::Play(0.1);
    EXPECT_FALSE(effect.IsPlaying());
    EXPECT_EQ(effect.StartDelaySeconds(), delay);
}

TEST_F(Composites, AWrongFieldIsNamed)
{
    struct Row
    {
        int _count;
    };
    auto& effect = Build<Effect>(R"({"CompositeEffect": {}})");
    // The name is taken from the member pointer, so it follows the field when that is renamed.
    auto name = ComponentExtensions::Field<&Row::_count>();
    EXPECT_TRUE(ComponentExtensions::Check(effect, true, name, Severity::Error));
    EXPECT_FALSE(ComponentExtensions::Check(effect, false, name, Severity::Warning));
    // Exactly one line, as the check that held logged nothing.
    EXPECT_EQ(Problems(), "Invalid value of _count (Test1(Clone))\n");
}
}
}
