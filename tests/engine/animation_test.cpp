/*
 * Plays clips written as JSON on a small doll with a hat, by a ClipPlayer, by an Animator that
 * changes states and by a Skeleton that lays tracks over each other. The clip files are written
 * first and the doll is made from a template afterwards, since its components name the clips. The
 * tests step frames and compare the doll's values with those the keys give at that time. Calls and
 * events end up in one shared Log, in which events stand in brackets, so their order can be
 * compared too.
 */
#include "engine/animation/animator.h"
#include "engine/animation/clip_player.h"
#include "engine/animation/skeleton.h"
#include "engine/base/log.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/tasks/waits.h"
#include "engine/visuals/sprite_renderer.h"
#include "tests/engine/test_assets.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
std::string Log;

// Gives clips fields to change and methods to call; the names in Describe are those that the clips
// use as keys.
struct Puppet : Component
{
    float size = 1;
    std::string word = "none";

    void Jump() { Log += "jump "; }
    void Say(std::string text) { Log += text + " "; }
    void Fail() { throw std::runtime_error("it fell"); }
    static void Describe(Fields<Puppet>& fields)
    {
        fields("size", &Puppet::size)("word", &Puppet::word);
        fields.Call("Jump", &Puppet::Jump).Call("Say", &Puppet::Say).Call("Fail", &Puppet::Fail);
    }
};
const RegisterComponent<Puppet> Registered;

class Animations : public testing::Test
{
protected:
    Animations()
    {
        Log.clear();
        scene.Run();
    }
    void Write(const std::string& name, std::string_view text) { assets.Write("clips/" + name + ".json", text); }
    SceneObject& Make(std::string_view components)
    {
        // Doubled braces come out of fmt as single ones; the components go in front of the Puppet
        // as bare JSON members. The hat's place [1, 2] and angle 350 are what later tests compare
        // with.
        assets.Write("templates/Doll.json", fmt::format(R"({{{}, "Puppet": {{}}, "children": [
            {{"name": "Hat", "position": [1, 2], "angle": 350, "SpriteRenderer": {{}}}}]}})",
                                                        components));
        auto& doll = Instantiate("Doll");
        hat = doll.Find("Hat");
        return doll;
    }
    static void Note(const std::string& text) { Log += "(" + text + ") "; }

    TestAssets assets;
    Scene scene{"Test"};
    SceneObject* hat = nullptr;
};

TEST_F(Animations, AClipMovesChangesAndCalls)
{
    Write("greet", R"({
        "objects": {
            "": {"active": [[1, false]], "scale": [[0, 1], [1, 3]], "Puppet": {"size": [[0, 0], [1, 8, "InCubic"]], "Jump": [0, 0.5],
                 "word": [[0, "hello"], [0.75, "bye"]], "Fail": [0.6], "Say": [[0.6, "ouch"]]}},
            "Hat": {"position.y": [[0, 2], [1, 4]], "active": [[0, true], [1, false]],
                    "SpriteRenderer": {"tint.a": [[0, 1], [0.5, 0]]}}
        },
        "events": [[0.5, "Half"], [1, "Done"]]
    })");
    auto& doll = Make(R"("ClipPlayer": {"clip": "greet"})");
    auto& puppet = *doll.Get<Puppet>();
    auto& player = *doll.Get<ClipPlayer>();
    player.EventFired.Add(&player, Note);
    EXPECT_EQ(puppet.word, "hello") << "the first picture is there at once";
    FrameLoop::Play(0.5);
    EXPECT_NEAR(doll.LocalScale().x, 2, 1e-3);
    // InCubic gives 0.5 * 0.5 * 0.5 * 8 = 1 here, where a straight line would give 4.
    EXPECT_NEAR(puppet.size, 1, 1e-3);
    EXPECT_EQ(hat->LocalPosition().x, 1);
    EXPECT_NEAR(hat->LocalPosition().y, 3, 1e-3);
    EXPECT_NEAR(hat->Get<SpriteRenderer>()->Alpha(), 0, 1e-3);
    EXPECT_EQ(Log, "jump jump (Half) ");
    // In this half Fail throws at 0.6, but Say at the same time and everything after it still
    // happen; the last keys then hide both objects, and Done is heard all the same.
    FrameLoop::Play(0.5);
    EXPECT_EQ(Log, "jump jump (Half) ouch (Done) ") << "what fails keeps nothing else from happening";
    EXPECT_EQ(puppet.word, "bye");
    EXPECT_FALSE(hat->IsActiveSelf());
    EXPECT_FALSE(doll.IsActive());
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(Animations, WhoWaitsForAClipNeverWaitsForEver)
{
    Write("walk", R"({"loop": true, "objects": {"": {"angle": [[0, 0], [1, 90]]}}})");
    auto& doll = Make(R"("ClipPlayer": {"clip": "walk", "playOnAwake": false})");
    auto& player = *doll.Get<ClipPlayer>();
    auto delay = Delay(1);
    // For a looped clip the wait is over after one round of a second, though the clip plays on.
    auto round = player.PlayAsync();
    for (; !delay.IsDone(); FrameLoop::Step())
        EXPECT_FALSE(round.IsDone());
    EXPECT_TRUE(round.IsDone()) << "together with a delay of the same length";
    EXPECT_TRUE(player.IsPlaying());
    // A wait ends successfully when another play replaces it or the doll is hidden or destroyed;
    // cancelling its token makes it cancelled instead.
    auto replaced = player.PlayAsync();
    auto hidden = player.PlayAsync();
    EXPECT_TRUE(replaced.IsSuccessful());
    doll.SetActive(false);
    EXPECT_TRUE(hidden.IsSuccessful());
    EXPECT_TRUE(player.PlayAsync().IsSuccessful()) << "nothing plays while it is hidden";
    doll.SetActive(true);
    CancellationSource source;
    auto cancelled = player.PlayAsync(source.Token());
    source.Cancel();
    EXPECT_TRUE(cancelled.IsCancelled());
    auto destroyed = player.PlayAsync();
    doll.Destroy();
    FrameLoop::Step();
    EXPECT_TRUE(destroyed.IsSuccessful());
}

TEST_F(Animations, AWrongClipTellsWhatIsWrong)
{
    // Every message is expected to hold the file, the path to the faulty key and the reason.
    struct
    {
        const char* text;
        const char* problem;
    } cases[] = {
        {R"({"objects": {"Hat": {"colour": []}}})", "objects.Hat.colour: objects have no such member"},
        {R"({"objects": {"Hat": {"Puppet": {"sise": []}}}})", "objects.Hat.Puppet.sise: there is no such field"},
        {R"({"objects": {"Hat": {"Pupet": {}}}})", "objects.Hat.Pupet: There is no component \"Pupet\""},
        {R"({"objects": {"Hat": {"position": [[0, [0, 0]], [1, "up"]]}}})",
         "objects.Hat.position[1]: expected a list, found \"up\""},
        {R"({"objects": {"Hat": {"position.z": [[0, 0]]}}})", "objects.Hat.position.z: there is no such part of it"},
        {R"({"seconds": 1, "events": [[2, "Late"]]})", "seconds: it would never come to its last key, at 2"},
    };
    for (int i = 0; auto& [text, problem] : cases)
    {
        auto name = fmt::format("wrong{}", i++);
        Write(name, text);
        try
        {
            Clip clip(name);
            ADD_FAILURE() << problem;
        }
        catch (const std::exception& error)
        {
            EXPECT_EQ(error.what(), fmt::format("assets/clips/{}.json: {}", name, problem));
        }
    }
    std::string logged;
    LogListener listener([&](Severity, std::string_view line) { logged = line; });
    // A missing object is only known once there is a doll, so it is logged, not thrown, and the
    // rest of the clip plays: the event at 0 comes in the next frame, in time for the listener
    // added after Make.
    Write("lost", R"({"objects": {"Shoe": {"angle": [[0, 0]]}}, "events": [[0, "Still"]]})");
    auto& player = *Make(R"("ClipPlayer": {"clip": "lost"})").Get<ClipPlayer>();
    EXPECT_EQ(logged, "assets/clips/lost.json: \"Shoe\" below \"Doll(Clone)\": there is no such object");
    player.EventFired.Add(&player, Note);
    FrameLoop::Step();
    EXPECT_EQ(Log, "(Still) ");
}

class Animators : public Animations
{
protected:
    Animators()
    {
        Write("idle",
              R"({"loop": true, "objects": {"": {"Puppet": {"word": [[0, "idle"]]}, "angle": [[0, 0], [1, 10]]}}})");
        Write("shoot", R"({"objects": {"": {"Puppet": {"size": [[0, 1], [0.5, 2]], "Say": [[0.5, "bang"]]}}}})");
        // A transition without "from" starts in whatever state there is. Shoot to Idle has no
        // condition and is taken when the clip ends, after 0.25 seconds, because half a second is
        // played at speed 2. Blue needs both the trigger and the integer.
        animator = Make(R"("Animator": {
            "states": {"Idle": {"clip": "idle"}, "Shoot": {"clip": "shoot", "speed": 2}, "Blue": {}, "Fly": {}},
            "transitions": [
                {"to": "Shoot", "trigger": "Shoot"},
                {"from": "Shoot", "to": "Idle"},
                {"from": "Idle", "to": "Fly", "flag": "IsFlying"},
                {"from": "Fly", "to": "Idle", "flag": "IsFlying", "is": false},
                {"to": "Blue", "trigger": "Change", "integer": "Color", "equals": 1}
            ]})")
                       .Get<Animator>();
        // Added after the first state was entered, so the Log begins with the first change.
        animator->StateEntered.Add(animator, Note);
    }
    Animator* animator;
};

TEST_F(Animators, GoFromStateToState)
{
    auto& puppet = *animator->Object().Get<Puppet>();
    EXPECT_EQ(animator->CurrentState(), "Idle");
    FrameLoop::Play(0.5);
    EXPECT_NEAR(animator->NormalizedTime(), 0.5, 1e-3);
    EXPECT_EQ(puppet.word, "idle");
    animator->SetTrigger("Shoot");
    FrameLoop::Step();
    EXPECT_EQ(animator->CurrentState(), "Shoot");
    EXPECT_EQ(puppet.word, "none") << "what the clip doesn't change is as it was before any";
    EXPECT_EQ(animator->Object().LocalAngle(), 0);
    FrameLoop::Play(0.25);
    EXPECT_EQ(Log, "(Shoot) bang (Idle) ");
    EXPECT_EQ(puppet.size, 1);
    animator->SetBool("IsFlying", true);
    // Color 2 doesn't fit, so Change stays set while the flag leads to Fly.
    animator->SetInteger("Color", 2);
    animator->SetTrigger("Change");
    FrameLoop::Step();
    EXPECT_EQ(animator->CurrentState(), "Fly");
    animator->SetBool("IsFlying", false);
    animator->SetInteger("Color", 1);
    FrameLoop::Step();
    FrameLoop::Step();
    EXPECT_EQ(animator->CurrentState(), "Blue") << "the trigger waited for its transition";
}

TEST_F(Animators, ArePlayedAndBeginAnewWhenShown)
{
    auto shot = animator->PlayAsync("Shoot");
    EXPECT_EQ(animator->CurrentState(), "Shoot");
    FrameLoop::Play(0.25);
    EXPECT_TRUE(shot.IsSuccessful());
    // Begins a quarter into the clip: 0.25 of 10 degrees is 2.5, there without a frame.
    animator->Play("Idle", 0.25f);
    EXPECT_NEAR(animator->Object().LocalAngle(), 2.5f, 1e-3);
    auto hidden = animator->PlayAsync("Shoot");
    animator->Object().SetActive(false);
    EXPECT_TRUE(hidden.IsSuccessful());
    animator->SetTrigger("Shoot");
    // Showing it starts again at Idle, but the trigger set while it was hidden is kept and works
    // in the next frame.
    animator->Object().SetActive(true);
    EXPECT_EQ(animator->CurrentState(), "Idle");
    FrameLoop::Step();
    EXPECT_EQ(animator->CurrentState(), "Shoot");
}

class Skeletons : public Animations
{
protected:
    Skeletons()
    {
        Write("idle", R"({"objects": {"Hat": {"angle": [[0, 350], [1, 360]]}}})");
        Write("wave", R"({"objects": {"Hat": {"position": [[0, [1, 2]], [1, [3, 2]]]}}, "events": [[0.5, "Wave"]]})");
        skeleton = Make(R"("Skeleton": {"animations": {"Idle": "idle", "Wave": "wave"}, "animation": "Idle"})")
                       .Get<Skeleton>();
    }
    Skeleton* skeleton;
};

TEST_F(Skeletons, PlayOnTracks)
{
    skeleton->EventFired.Add(skeleton, Note);
    FrameLoop::Play(0.5);
    EXPECT_NEAR(hat->LocalAngle(), 355, 1e-2);
    auto entry = skeleton->SetAnimation(1, "Wave", false);
    auto wait = entry->WaitForEnd();
    entry->SetSpeed(2);
    // Speed 2 brings Wave to 0.5 seconds, to its event and half way from 1 to 3; Idle on track 0
    // runs on to 0.75, so the angle is 350 + 7.5.
    FrameLoop::Play(0.25);
    EXPECT_NEAR(hat->LocalAngle(), 357.5, 1e-2);
    EXPECT_NEAR(hat->LocalPosition().x, 2, 1e-2);
    EXPECT_EQ(Log, "(Wave) ");
    skeleton->SetTimeScale(2);
    // Time scale 2 times speed 2 makes 0.125 seconds into 0.5, just enough to end Wave; it then
    // holds its last picture at x 3.
    FrameLoop::Play(0.125);
    EXPECT_TRUE(wait.IsSuccessful());
    EXPECT_NEAR(hat->LocalPosition().x, 3, 1e-2);
    EXPECT_EQ(skeleton->Current(1)->Seconds(), 1);

    skeleton->SetTimeScale(1);
    skeleton->SetEmptyAnimation(1, 0.5f);
    // After half of the 0.5 seconds x is midway between 3 and the hat's own 1.
    FrameLoop::Play(0.25);
    EXPECT_NEAR(hat->LocalPosition().x, 2, 1e-2) << "half way back";
    FrameLoop::Play(0.25);
    EXPECT_EQ(hat->LocalPosition(), (Vec2{1, 2}));
    hat->SetLocalPosition({7, 7});
    FrameLoop::Step();
    EXPECT_EQ(hat->LocalPosition(), (Vec2{7, 7})) << "nothing holds it there";

    // Clearing a track leaves the hat as it is; it takes SetToSetupPose to bring back the
    // template's angle.
    skeleton->ClearTrack(0);
    float angle = hat->LocalAngle();
    FrameLoop::Play(0.1);
    EXPECT_EQ(hat->LocalAngle(), angle);
    skeleton->SetToSetupPose();
    EXPECT_EQ(hat->LocalAngle(), 350);
}

TEST_F(Skeletons, AnAnimationThatIsMissingOrReplacedIsOver)
{
    auto first = skeleton->PlayAsync("Wave", 0, true);
    // The skeleton has no animation called Dance: asking for it ends the wait for Wave at once,
    // and its own ends without an error.
    auto missing = skeleton->PlayAsync("Dance");
    EXPECT_TRUE(first.IsSuccessful());
    FrameLoop::Step();
    EXPECT_TRUE(missing.IsSuccessful());
}
}
}
