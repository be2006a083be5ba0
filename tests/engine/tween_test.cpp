/*
 * Steps a global clock by hand and checks where tweens, sequences and the waits on them have
 * brought a scene object by then. A test starts something on the fixture's object, calls Frame
 * with a number of seconds and reads place, scale, angle or a log of callbacks. Clocks and running
 * tweens are global. The fixture's destructor stops the tweens, but the clocks run on from test to
 * test, so expectations rest on elapsed time alone. Linear easing, where chosen, makes the
 * expected values plain fractions of the way.
 */
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/tasks/time.h"
#include "engine/tweens/sequence.h"
#include "engine/tweens/tween_sequencer.h"
#include "engine/tweens/tweens.h"
#include "engine/visuals/sprite_renderer.h"
#include "tests/engine/test_assets.h"

#include <gtest/gtest.h>

using namespace engine;

namespace
{
class TweenTest : public testing::Test
{
protected:
    Scene scene{"Test"};
    SceneObject& object{SceneObject::Create("o", scene)};

    TweenTest() { scene.Run(); }
    // Runs before the members are destroyed, so tweens end while the object and scene they act on
    // still exist. Resetting Scale undoes what the test of the stopped game did.
    ~TweenTest() override
    {
        Tweens::KillAll();
        Time::Scale = 1;
    }
    // Clocks move first, then waits resume, then tweens run, and only then do objects marked for
    // destruction go.
    void Frame(float seconds)
    {
        Time::Now += seconds * Time::Scale;
        Time::RealNow += seconds;
        Waits::RunUpdate();
        Tweens::Update();
        ObjectLoop::DestroyPending();
    }
    float X() const { return object.LocalPosition().x; }
};

TEST_F(TweenTest, EveryEaseLeadsFromNothingToAll)
{
    for (Ease ease : EnumValues<Ease>())
    {
        EXPECT_EQ(Eased(ease, 0), 0) << EnumName(ease);
        EXPECT_EQ(Eased(ease, 1), 1) << EnumName(ease);
        // An ease that is exact at 0 and 1 could still jump right beside them; these two catch
        // that.
        EXPECT_NEAR(Eased(ease, 0.0001f), 0, 0.02) << EnumName(ease);
        EXPECT_NEAR(Eased(ease, 0.9999f), 1, 0.02) << EnumName(ease);
        if (EnumName(ease).starts_with("InOut"))
        {
            // Symmetric about the middle: what is covered at 0.3 is what is left at 0.7.
            EXPECT_NEAR(Eased(ease, 0.5f), 0.5f, 1e-4) << EnumName(ease);
            EXPECT_NEAR(Eased(ease, 0.3f), 1 - Eased(ease, 0.7f), 1e-4) << EnumName(ease);
        }
    }
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(Ease::InCubic, 0.5f), 0.125f);
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1);
    EXPECT_LT(Eased(Ease::OutBounce, 0.6f), 1);
}

TEST_F(TweenTest, BeginsAfterItsDelayWhereTheObjectThenIs)
{
    auto tween = Move(object, {10, 20}, 1).Ease(Ease::Linear).Delay(0.5f);
    Frame(0.4f);
    // Moved while the delay still runs: the tween must start from here, not from where the object
    // was when Move was called.
    object.SetPosition({2, 0});
    Frame(0.1f);
    EXPECT_FLOAT_EQ(X(), 2);
    Frame(0.5f);
    // Half of the way from 2 to 10: 2 + 8 * 0.5 = 6.
    EXPECT_FLOAT_EQ(X(), 6);
    Frame(0.5f);
    EXPECT_EQ(object.Position(), (Vec2{10, 20}));
    EXPECT_FALSE(tween.IsRunning());
    EXPECT_EQ(Tweens::Count(), 0);
}

// A wait, a tween and a sequence's call of equal length must end in the same frame, although
// frames of 1/60 second add up with rounding. Otherwise code that awaits a Delay could find the
// tween one frame short of its end.
TEST_F(TweenTest, EndsTogetherWithADelayOfTheSameLength)
{
    for (float seconds : {0.0f, 0.1f, 0.3f, 0.5f, 1.0f})
    {
        auto delay = Delay(seconds);
        auto tween = Move(object, {1, 0}, seconds);
        bool isCalled = false;
        // The long wait keeps the sequence running beyond the call, so the call comes at its own
        // time and not because the sequence ends.
        auto sequence = Sequence(object).Wait(seconds).Call([&] { isCalled = true; }).Wait(7);
        while (!delay.IsDone())
        {
            EXPECT_TRUE(tween.IsRunning() && !isCalled) << seconds;
            Frame(1 / 60.0f);
        }
        EXPECT_FALSE(tween.IsRunning()) << seconds;
        EXPECT_TRUE(isCalled) << seconds;
        sequence.Kill();
    }
}

TEST_F(TweenTest, Loops)
{
    // Two rounds of 8 units, a second each. At 1.25 seconds a quarter of the second round is done:
    // Restart is at 2, Yoyo on its way back at 8 - 2, Incremental at 8 + 2. After 2.25 seconds
    // they rest at 8, 0 and 16.
    struct
    {
        Loop kind;
        float inTheSecond;
        float end;
    } cases[] = {{Loop::Restart, 2, 8}, {Loop::Yoyo, 6, 0}, {Loop::Incremental, 10, 16}};
    for (auto& one : cases)
    {
        object.SetPosition({});
        MoveX(object, 8, 1).Ease(Ease::Linear).Loops(2, one.kind);
        Frame(1.25f);
        EXPECT_FLOAT_EQ(X(), one.inTheSecond);
        Frame(1);
        EXPECT_FLOAT_EQ(X(), one.end);
    }
    object.SetPosition({});
    auto endless = MoveX(object, 8, 1).Loops(Endless);
    Frame(1000);
    EXPECT_TRUE(endless.IsRunning());
    // There is no last round to jump to, so it stops at the end of a round.
    endless.Complete();
    EXPECT_EQ(X(), 8);
}

TEST_F(TweenTest, TurnsTheShorterWayOrAllOfIt)
{
    // From 10 to 350 the short way is 20 degrees back, halfway at 0; the full way is 340 forward,
    // halfway at 180. Add takes 350 as a turn, not a goal: 10 + 175 = 185 halfway, and 360, which
    // is 0, at the end.
    struct
    {
        RotateMode mode;
        float halfway;
        float end;
    } cases[] = {{RotateMode::Shortest, 0, 350}, {RotateMode::Full, 180, 350}, {RotateMode::Add, 185, 0}};
    for (auto& one : cases)
    {
        object.SetLocalAngle(10);
        Rotate(object, 350, 1, one.mode).Ease(Ease::Linear);
        Frame(0.5f);
        // The remainder drops whole turns, so 0 and 360 count as the same angle.
        EXPECT_NEAR(std::remainder(object.LocalAngle() - one.halfway, 360), 0, 1e-3);
        Frame(0.5f);
        EXPECT_NEAR(std::remainder(object.LocalAngle() - one.end, 360), 0, 1e-3);
    }
}

TEST_F(TweenTest, ChangesLooksAndNumbers)
{
    auto& sprite = object.Add<SpriteRenderer>();
    sprite.SetTint({1, 0, 0, 1});
    Fade(sprite, 0, 1).Ease(Ease::Linear);
    std::vector<long long> shown;
    // At quarter seconds 0.75, 1.5, 2.25 and 3 round to 1, 2, 2 and 3. A number that stays the
    // same is reported again.
    Count(object, 0, 3, 1, [&](long long value) { shown.push_back(value); }).Ease(Ease::Linear);
    auto canvas = RectPlacement{.position = {3, 4}};
    auto& widget = SceneObject::Create("widget", &object);
    widget.SetPlacement(canvas);
    // Relative to the anchored x of 3 this leads to 8.4, and snapping leaves 8.
    Move(widget, {5.4f, 0}, 1, Space::Anchored).Snapped().Relative();
    for (int i = 0; i < 4; i++)
        Frame(0.25f);
    EXPECT_EQ(sprite.Tint(), (Color{1, 0, 0, 0}));
    EXPECT_EQ(shown, (std::vector<long long>{1, 2, 2, 3}));
    EXPECT_EQ(widget.AnchoredPosition(), (Vec2{8, 4}));
}

TEST_F(TweenTest, FollowsAnAuthoredCurve)
{
    // A key's ease shapes the stretch that leads to it. At 0.25, half the way to the second key,
    // InQuad gives a quarter of its value 2, which is 0.5. Past the last key its value holds.
    auto curve = Json::Parse(R"([[0, 0], [0.5, 2, "InQuad"], [1, 1, 0]])").As<Curve>();
    EXPECT_FLOAT_EQ(curve.At(0.25f), 0.5f);
    EXPECT_FLOAT_EQ(curve.At(7), 1);
    MoveX(object, 10, 1).Ease(curve);
    Frame(0.5f);
    // The curve is at 2 here, so the move is at twice its distance: a curve may lead beyond the
    // end.
    EXPECT_FLOAT_EQ(X(), 20);
    EXPECT_THROW(Json::Parse("[[1, 0], [0, 0]]").As<Curve>(), JsonError);
    EXPECT_THROW(Json::Parse(R"([[1, 0, "Fast"]])").As<Curve>(), JsonError);
}

TEST_F(TweenTest, PathsAreWalkedAtAnEvenPace)
{
    // The path starts at the object, (0, 0), and is 1 + 3 = 4 units long. Half the time walks 2
    // units: 1 to the corner and 1 up. Equal time for both stretches would leave it at the corner.
    MoveAlong(object, {{1, 0}, {1, 3}}, 4, PathKind::Straight).Ease(Ease::Linear);
    Frame(2);
    EXPECT_EQ(object.Position(), (Vec2{1, 1}));
    Frame(2);
    for (PathKind kind : {PathKind::CatmullRom, PathKind::Bezier})
    {
        object.SetPosition({0, 0});
        MoveAlong(object, {{0, 3}, {6, 3}, {6, 0}}, 1, kind).Ease(Ease::Linear);
        Vec2 last = object.Position();
        float shortest = 100, longest = 0;
        for (int i = 0; i < 20; i++)
        {
            Frame(0.05f);
            float step = Distance(last, object.Position());
            shortest = std::min(shortest, step);
            longest = std::max(longest, step);
            last = object.Position();
        }
        EXPECT_LT(longest, shortest * 1.1f);
        EXPECT_EQ(last, (Vec2{6, 0}));
    }
    // Bezier takes its points in threes, two controls and an end, so two points make no curve.
    EXPECT_THROW(Path({}, {{1, 0}, {2, 0}}, PathKind::Bezier), std::invalid_argument);
}

TEST_F(TweenTest, PunchedAndShakenThingsComeBack)
{
    object.SetLocalPosition({5, 5});
    object.SetLocalScale({2, 2});
    PunchPosition(object, {0, 1}, 0.1f, 10, 0);
    PunchScale(object, {1, 1}, 0.4f);
    Frame(0.05f);
    EXPECT_FLOAT_EQ(object.LocalPosition().y, 6);
    // Both punches began together: the shorter one is over, and the scale's is at half of its 0.4
    // seconds.
    Frame(0.15f);
    EXPECT_LT(object.LocalScale().x, 2) << "it swings to the other side";
    Frame(0.2f);
    EXPECT_EQ(object.LocalPosition(), (Vec2{5, 5}));
    EXPECT_EQ(object.LocalScale(), (Vec2{2, 2}));
    ShakePosition(object, {0.5f, 0.5f}, 1);
    float furthest = 0;
    for (int i = 0; i < 100; i++)
    {
        Frame(0.01f);
        furthest = std::max(furthest, Distance(object.LocalPosition(), {5, 5}));
    }
    EXPECT_GT(furthest, 0.3f);
    EXPECT_LE(furthest, 0.5f);
    EXPECT_EQ(object.LocalPosition(), (Vec2{5, 5}));
    // The places are offsets from (5, 5), half a second apart. At 0.75 seconds it is midway from
    // (4, 5) to (6, 5).
    MoveThrough(object, {{-1, 0}, {1, 0}, {0, 0}}, 0.5f);
    Frame(0.75f);
    EXPECT_EQ(object.LocalPosition(), (Vec2{5, 5})) << "between the first and the second place";
    Frame(0.25f);
    EXPECT_EQ(object.LocalPosition(), (Vec2{6, 5}));
}

TEST_F(TweenTest, ASequencePlaysItsPartsAtTheirTimes)
{
    std::string log;
    auto note = [&](const char* word) { return [&log, word] { log += word; }; };
    // The time line: a at 0, the first move until 1 with the joined one beside it until 0.5, b at
    // 1, a pause until 2, the second move until 3. Insert puts the scale at 0.25 without making
    // anything later.
    auto sequence = Sequence(object)
                        .Call(note("a"))
                        .Append(MoveX(object, 4, 1).Ease(Ease::Linear).Relative())
                        .Join(MoveY(object, 8, 0.5f).Ease(Ease::Linear).OnComplete(note("y")))
                        .Call(note("b"))
                        .Wait(1)
                        .Append(MoveX(object, 4, 1).Ease(Ease::Linear).Relative())
                        .Insert(0.25f, Scale(object, 3, 0))
                        .OnComplete(note("c"));
    // The parts belong to the sequence and don't count by themselves.
    EXPECT_EQ(Tweens::Count(), 1);
    EXPECT_FLOAT_EQ(sequence.Seconds(), 3);
    Frame(0.2f);
    EXPECT_EQ(log, "a");
    EXPECT_FLOAT_EQ(X(), 0.8f);
    EXPECT_EQ(object.LocalScale().x, 1);
    Frame(0.05f);
    EXPECT_EQ(object.LocalScale().x, 3);
    Frame(1);
    EXPECT_EQ(log, "ayb");
    EXPECT_EQ(object.Position(), (Vec2{4, 8}));
    Frame(1.25f);
    // At 2.5 seconds the second move is halfway. Being relative, it starts from the 4 where the
    // first one ended.
    EXPECT_FLOAT_EQ(X(), 6);
    sequence.Complete();
    EXPECT_EQ(X(), 8);
    EXPECT_EQ(log, "aybc");
}

TEST_F(TweenTest, SequencesLoop)
{
    // A round takes 2 seconds and leads from 0 to 4, with the call in its middle. At 2.5 seconds
    // the second round is a quarter done: at 1, at 4 - 1 on the way back, or at 4 + 1. Yoyo's way
    // back passes the call without making it, hence 1 instead of 2.
    struct
    {
        Loop kind;
        float inTheSecond;
        float end;
        int calls;
    } cases[] = {{Loop::Restart, 1, 4, 2}, {Loop::Yoyo, 3, 0, 1}, {Loop::Incremental, 5, 8, 2}};
    for (auto& one : cases)
    {
        int calls = 0;
        object.SetPosition({});
        Sequence(object)
            .Append(MoveX(object, 2, 1).Ease(Ease::Linear).Relative())
            .Call([&] { calls++; })
            .Append(MoveX(object, 2, 1).Ease(Ease::Linear).Relative())
            .Loops(2, one.kind);
        Frame(2.5f);
        EXPECT_FLOAT_EQ(X(), one.inTheSecond);
        Frame(1.5f);
        EXPECT_FLOAT_EQ(X(), one.end);
        EXPECT_EQ(calls, one.calls);
    }
}

TEST_F(TweenTest, ATemplateHoldsSequencesReady)
{
    TestAssets assets;
    // The second step joins the first and ends within it, so it adds no length: 1 second of moving
    // and 1 of scaling make 2.
    assets.Write("templates/Burst.json", R"({
        "TweenSequencer": {"playOnAwake": true, "steps": [
            {"target": "Star", "move": [0, 3], "seconds": 1, "ease": "Linear"},
            {"target": "Star", "join": true, "delay": 0.5, "active": false},
            {"target": "", "scale": [2, 2], "seconds": 1}
        ]},
        "children": [{"name": "Star"}]})");
    auto& burst = Instantiate("Burst", &object);
    auto& star = burst.Child(0);
    auto& sequencer = *burst.Get<TweenSequencer>();
    EXPECT_FLOAT_EQ(sequencer.Playing().Seconds(), 2);
    Frame(0.5f);
    EXPECT_FLOAT_EQ(star.LocalPosition().y, 1.5f);
    EXPECT_FALSE(star.IsActive());
    // Changed steps take effect with the next Play, which first puts the star back where it was.
    sequencer.Steps()[0].move = Vec2{2, 0};
    sequencer.Play();
    EXPECT_EQ(star.LocalPosition().y, 0) << "it begins as before";
    Frame(1.1f);
    EXPECT_EQ(star.LocalPosition().x, 2);
    EXPECT_GT(burst.LocalScale().x, 1);
}

TEST_F(TweenTest, WaitsSayHowTheyEndWhenCancelled)
{
    // Stop leaves the object at 5, where the cancel met it; Complete brings it to 10. The two that
    // go on let the waiting code continue as if the tween had ended by itself.
    struct
    {
        OnCancel how;
        float x;
        TaskStatus status;
    } cases[] = {{OnCancel::Stop, 5, TaskStatus::Cancelled},
                 {OnCancel::Complete, 10, TaskStatus::Cancelled},
                 {OnCancel::StopAndGoOn, 5, TaskStatus::Succeeded},
                 {OnCancel::CompleteAndGoOn, 10, TaskStatus::Succeeded}};
    for (auto& one : cases)
    {
        object.SetPosition({});
        CancellationSource source;
        auto tween = MoveX(object, 10, 1).Ease(Ease::Linear);
        auto task = tween.AsTask(source.Token(), one.how);
        Frame(0.5f);
        source.Cancel();
        EXPECT_EQ(task.Status(), one.status) << "inside the call that cancels";
        EXPECT_FALSE(tween.IsRunning());
        EXPECT_FLOAT_EQ(X(), one.x);
        // A token that is cancelled already must end a new tween at once. Left running, it would
        // reach 10 in the next second where 5 is expected.
        EXPECT_EQ(Move(object, {10, 0}, 1).AsTask(source.Token(), one.how).Status(), one.status);
        Frame(1);
        EXPECT_FLOAT_EQ(X(), one.x);
    }
}

TEST_F(TweenTest, AWaitThatIsCancelledWithItsTweenIsCancelled)
{
    CancellationSource source;
    auto tween = Move(object, {10, 0}, 1);
    // Registered before the waits, so the kill may come before they hear of the cancel. A kill
    // alone lets a wait succeed; here it must report the cancel, also through the linked source.
    auto listener = source.Token().Register([tween] { tween.Kill(); });
    CancellationSource linked{source.Token()};
    auto task = tween.AsTask(source.Token());
    auto linkedTask = tween.AsTask(linked.Token());
    Frame(0.5f);
    source.Cancel();
    EXPECT_TRUE(task.IsCancelled());
    EXPECT_TRUE(linkedTask.IsCancelled());
}

TEST_F(TweenTest, WhatEndsATweenResumesItsWaiters)
{
    std::string log;
    // What the coroutine needs comes as parameters, which are copied into its frame. Captures
    // would live only as long as the lambda.
    auto wait = [](Tween tween, std::string* log) -> Task<>
    {
        co_await tween.AsTask();
        *log += "+";
    };
    auto tween = Move(object, {1, 0}, 1).OnComplete([&] { log += "done"; });
    Forget(wait(tween, &log));
    tween.Complete();
    EXPECT_EQ(log, "done+");
    tween = Move(object, {2, 0}, 1).OnComplete([&] { log += "never"; });
    Forget(wait(tween, &log));
    // A kill skips OnComplete but still resumes the waiter, which would otherwise hang.
    tween.Kill();
    EXPECT_EQ(log, "done++");
    tween = Move(object, {2, 0}, 1).OnComplete([] { throw std::runtime_error("oops"); });
    Forget(wait(tween, &log));
    // The error reaches the caller of Complete, and the waiter is resumed all the same.
    EXPECT_THROW(tween.Complete(), std::runtime_error);
    EXPECT_EQ(log, "done+++");
    Forget(wait(Move(object, {2, 0}, 0.1f), &log));
    Frame(0.1f);
    EXPECT_EQ(log, "done++++");
}

TEST_F(TweenTest, EndWithTheirOwner)
{
    auto& other = SceneObject::Create("other", scene);
    auto& sprite = other.Add<SpriteRenderer>();
    Move(object, {1, 0}, 1);
    auto move = Move(other, {1, 0}, 1);
    auto fade = Fade(sprite, 0, 1);
    Tweens::Complete(object);
    EXPECT_EQ(X(), 1);
    Tweens::Kill(other);
    EXPECT_FALSE(move.IsRunning());
    EXPECT_TRUE(fade.IsRunning()) << "a component's tweens are its own";
    int calls = 0;
    // Owned by other although it moves object, so it must end with other and not reach its call.
    auto sequence = Sequence(other).Append(Move(object, {3, 0}, 1)).Call([&] { calls++; });
    auto wait = fade.AsTask();
    other.Destroy();
    Frame(0.1f);
    EXPECT_FALSE(fade.IsRunning());
    // Long enough for anything left over to reach its end and show itself. For the waiter, the end
    // of the owner is no failure.
    Frame(5);
    EXPECT_TRUE(wait.IsSuccessful());
    EXPECT_EQ(calls, 0);
    EXPECT_EQ(Tweens::Count(), 0);
    Move(object, {7, 0}, 1).Delay(1);
    Tweens::Complete(object);
    EXPECT_EQ(X(), 7);
}

TEST_F(TweenTest, StopWithTheGameUnlessTheyTakeRealTime)
{
    Time::Scale = 0;
    auto game = MoveX(object, 1, 1);
    auto real = MoveY(object, 1, 1).RealTime();
    Frame(1);
    EXPECT_TRUE(game.IsRunning());
    EXPECT_FALSE(real.IsRunning());
    EXPECT_EQ(object.Position(), (Vec2{0, 1}));
}

TEST_F(TweenTest, OneThatFailsStopsNoOther)
{
    Number(object, 0, 1, 1, [](float) { throw std::runtime_error("oops"); });
    // Empties the list of tweens from within the update that walks it.
    Move(object, {1, 0}, 1).OnComplete([] { Tweens::KillAll(); });
    auto third = Scale(object, 2, 5);
    Frame(1);
    EXPECT_EQ(X(), 1);
    EXPECT_FALSE(third.IsRunning());
    EXPECT_EQ(Tweens::Count(), 0);
}
}
