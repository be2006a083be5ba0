/*
 * Plays the animations of a character and two thrown effects, and checks when their tasks end and
 * what is seen then. Each clip holds position.x at a value of its own, so the position tells which
 * animation runs: 1 is Idle, 5 is Wave and 9 is Jump. The tests start something, let the frame
 * loop run for a part of its length, and look at the task and the position.
 */
#include "round/characters/reze/frost_spit_view.h"
#include "round/characters/spine_animated_character.h"
#include "round/characters/vodid/vodid_lightning_projectile_view.h"
#include "tests/animation/effect_stage.h"

namespace velmora
{
namespace
{
class AnimatedCharacter : public EffectStage
{
protected:
    AnimatedCharacter()
    {
        assets.Write("clips/idle.json", R"({"loop": true, "objects": {"": {"position.x": [[0, 1], [1, 1]]}}})");
        assets.Write("clips/wave.json",
                     R"({"objects": {"": {"position.x": [[0, 5], [1, 5]]}}, "events": [[0.5, "Up"]]})");
        assets.Write("clips/jump.json", R"({"objects": {"": {"position.x": [[0, 9], [1, 9]]}}})");
        character = Build<SpineAnimatedCharacter>(R"({
            "SpineAnimatedCharacter": {"skeletonGraphic": ".", "throwPoint": "."},
            "Skeleton": {"animations": {"Idle": "idle", "Wave": "wave", "Jump": "jump"}, "animation": "Idle"}})");
        FrameLoop::Play(0.1);
    }
    // Which animation is seen.
    float Seen() { return character->Object().LocalPosition().x; }

    Ref<SpineAnimatedCharacter> character;
};

TEST_F(AnimatedCharacter, IsIdleAgainAfterwards)
{
    auto wave = character->PlayAnimationAsync("Wave");
    // The clip lasts one second: at 0.9 it still runs, at 1.1 it is over and Idle is back.
    FrameLoop::Play(0.9);
    EXPECT_EQ(Seen(), 5);
    EXPECT_FALSE(wave.IsDone());
    FrameLoop::Play(0.2);
    EXPECT_EQ(Seen(), 1);
    EXPECT_TRUE(wave.IsSuccessful());
}

TEST_F(AnimatedCharacter, TellsOfAMomentAndPlaysOn)
{
    // At double speed the event at 0.5 comes after 0.25 seconds, between the checks at 0.2 and
    // 0.3. The other half of the clip runs at normal speed and ends at 0.75, so Wave is still seen
    // at 0.7 and Idle at 0.9.
    auto up = character->PlayAnimationAsync("Wave", std::string("Up"), 2);
    FrameLoop::Play(0.2);
    EXPECT_FALSE(up.IsDone());
    FrameLoop::Play(0.1);
    EXPECT_TRUE(up.IsSuccessful()) << "it was twice as fast";
    FrameLoop::Play(0.4);
    EXPECT_EQ(Seen(), 5) << "only until then";
    FrameLoop::Play(0.2);
    EXPECT_EQ(Seen(), 1);
}

TEST_F(AnimatedCharacter, NobodyWaitsForWhatIsntSeenAnyMore)
{
    // The clip has no event called Never, so the task can't end by it. Starting Jump has to end
    // it, and at once, without a frame in between.
    auto wave = character->PlayAnimationAsync("Wave", std::string("Never"), -1);
    auto jump = character->PlayAnimationAsync("Jump", false, 1);
    EXPECT_TRUE(wave.IsSuccessful());
    FrameLoop::Play(0.5);
    EXPECT_EQ(Seen(), 9) << "the end of the one doesn't end the other";
    // Hiding the character ends the running task, and an animation begun while it is hidden is
    // done immediately, so nobody who waits gets stuck.
    character->Object().SetActive(false);
    EXPECT_TRUE(jump.IsSuccessful());
    EXPECT_TRUE(character->PlayAnimationAsync("Wave").IsSuccessful());
    character->Object().SetActive(true);
    auto last = character->PlayAnimationAsync("Wave");
    character->Object().Destroy();
    FrameLoop::Step();
    // After destruction the task only has to be done, one frame later; success isn't asked for.
    EXPECT_TRUE(last.IsDone());
    EXPECT_EQ(Problems(), "");
}

TEST_F(AnimatedCharacter, ThrowsThings)
{
    auto& spit = Build<FrostSpitView>(R"({
        "FrostSpitView": {"throwEffect": "Move", "moveEffect": "Move"},
        "children": [{"name": "Move", "MoveEffectTransform": {
            "target": "..", "isLocal": false, "durationSeconds": 0.5, "rewindOnComplete": false}}]})");
    auto& target = SceneObject::Create("Target", scene);
    target.SetPosition({4, 2});
    // The child Move carries its parent, the spit, from the given start to the target in half a
    // second, so 0.6 seconds are enough to arrive.
    auto flight = spit.ThrowAsync({0, 6}, target, {});
    EXPECT_EQ(spit.Object().Position(), Vec2(0, 6));
    FrameLoop::Play(0.6);
    EXPECT_TRUE(flight.IsSuccessful());
    EXPECT_EQ(spit.Object().Position(), Vec2(4, 2));

    auto& flash = Build<VodidLightningProjectileView>(R"({
        "VodidLightningProjectileView": {"lineRenderers": ["."], "effect": "Move"}, "LineRenderer": {},
        "children": [{"name": "Move", "MoveEffect": {"target": "..", "durationSeconds": 0.2}}]})");
    flash.SetPowerRayPositions({1, 2}, {3, 4});
    EXPECT_THAT(flash.Object().Require<LineRenderer>().Positions(), testing::ElementsAre(Vec2(1, 2), Vec2(3, 4)));
    auto effect = flash.PlayPowerEffectAsync();
    FrameLoop::Play(0.3);
    EXPECT_TRUE(effect.IsSuccessful());
    EXPECT_EQ(Problems(), "");
}
}
}
