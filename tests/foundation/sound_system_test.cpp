#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "foundation/sound/sound_event_proxy.h"
#include "foundation/sound/sound_names.h"
#include "foundation/sound/sound_source.h"
#include "tests/engine/test_assets.h"

#include <gmock/gmock.h>

#include <set>

namespace velmora
{
namespace
{
class SoundSystem : public testing::Test
{
protected:
    SoundSystem()
    {
        SetAssetsFolder(VELMORA_ASSETS);
        scene.Run();
        switches.SetSoundsEnabled(true);
        switches.SetMusicEnabled(true);
    }
    // How loud each of them is.
    std::vector<float> Heard()
    {
        std::vector<float> volumes;
        for (auto& root : scene.Roots())
            if (auto* sound = root->Get<SoundObject>(); sound && !root->IsBeingDestroyed())
                volumes.push_back(sound->Source().Volume());
        return volumes;
    }
    Task<> Play(const std::string& name, bool loops = false)
    {
        return sounds->PlaySound({.SoundName = name, .ChannelName = "Bubble", .Loop = loops});
    }

    TemporaryFolder folder;
    SavedValues saved{folder.Path() / "saved.db"};
    SoundsManager switches{saved};
    Scene scene{"Test"};
    std::shared_ptr<SoundsMappingConfig> config = FindSettings<SoundsMappingConfig>("sounds");
    std::shared_ptr<SoundManager> sounds = Make<SoundManager>(CancellationToken(), *config, switches);
};

TEST_F(SoundSystem, OnlySoManyCopiesOfASoundAreHeardAtOnce)
{
    int limit = static_cast<int>(switches.Configuration().MaxQueue);
    for (int i = 0; i < limit + 3; i++)
        Forget(Play("bubble_pop_1"));
    Forget(Play("gift_glow_loop", true));
    EXPECT_THAT(Heard(), testing::SizeIs(limit + 1));
    FrameLoop::Play(5);
    EXPECT_THAT(Heard(), testing::SizeIs(1)) << "the loop goes on";
    Forget(Play("bubble_pop_1"));
    EXPECT_THAT(Heard(), testing::SizeIs(2));
    EXPECT_TRUE(Play("no such sound").IsFaulted());
}

TEST_F(SoundSystem, BubblesThatLandTogetherAreHeardAsOne)
{
    auto land = [&]
    {
        Forget(Play("bubble_land"));
        return scene.Roots().back()->Get<SoundObject>()->Source().IsPlaying();
    };
    EXPECT_TRUE(land());
    EXPECT_FALSE(land());
    FrameLoop::Play(0.1);
    EXPECT_TRUE(land());
}

TEST_F(SoundSystem, FadesInAndOut)
{
    SoundPayload loop{.SoundName = "gift_glow_loop",
                      .ChannelName = "FX",
                      .FadeEffect = true,
                      .Loop = true,
                      .FadeInDuration = 1,
                      .FadeOutDuration = 1,
                      .Volume = 0.8f};
    Forget(sounds->PlaySound(loop));
    FrameLoop::Play(0.5);
    EXPECT_THAT(Heard(), testing::ElementsAre(testing::FloatNear(0.4f, 0.03f)));
    FrameLoop::Play(1);
    EXPECT_THAT(Heard(), testing::ElementsAre(0.8f));
    Forget(sounds->StopSound(loop));
    FrameLoop::Play(0.5);
    EXPECT_THAT(Heard(), testing::ElementsAre(testing::FloatNear(0.4f, 0.03f)));
    FrameLoop::Play(1);
    EXPECT_THAT(Heard(), testing::IsEmpty());

    loop.FadeInDuration = 0;
    Forget(sounds->PlaySound(loop));
    EXPECT_THAT(Heard(), testing::ElementsAre(0.8f)) << "at once";
}

TEST_F(SoundSystem, PlaylistsGoRoundUntilTheyAreStopped)
{
    SoundPlaylistPayload tunes{
        {.SoundName = "tunes", .ChannelName = "Music", .Loop = true}, {"bubble_pop_1", "bubble_pop_2"}, 0.5f};
    Forget(sounds->PlayPlaylist(tunes));
    std::set<std::string> heard;
    for (int i = 0; i < 600; i++)
    {
        FrameLoop::Step();
        for (auto& root : scene.Roots())
            heard.insert(root->Get<SoundObject>()->Source().Clip().Name());
    }
    EXPECT_THAT(heard, testing::ElementsAre("bubble_pop_1", "bubble_pop_2"));
    EXPECT_THAT(Heard(), testing::SizeIs(1));
    Forget(sounds->StopPlaylist(tunes));
    EXPECT_THAT(Heard(), testing::IsEmpty());
}

TEST_F(SoundSystem, AScenesOwnSoundsBeginWithIt)
{
    TestAssets assets;
    AddAssetsFolder(VELMORA_ASSETS);
    assets.Write("templates/Waves.json", R"({"SoundSource": {
        "soundName": "gift_glow_loop", "mixerGroups": "FX", "loop": true, "volume": 0.5}})");
    assets.Write("templates/Kettle.json", R"({"SoundSource": {
        "soundName": "disco_ball_loop", "mixerGroups": "FX", "loop": true, "volume": 0.3, "endsWithObject": true}})");
    auto container = Container::Create("Test");
    SignalBus::Install(*container);
    auto& signals = container->Resolve<SignalBus>();
    signals.Declare<SoundTriggeredSignal>();
    signals.Declare<SoundPlaylistTriggeredSignal>();
    auto proxy = Make<SoundEventProxy>(signals, *sounds);
    proxy->Initialize();
    Template<SoundSource>("Waves").Create(nullptr, container.get());
    FrameLoop::Play(5);
    EXPECT_THAT(Heard(), testing::ElementsAre(0.5f));

    signals.Fire(SoundTriggeredSignal{"an event for others", {.SoundName = "gift_glow_loop"}});
    EXPECT_THAT(Heard(), testing::SizeIs(1));
    signals.Fire(SoundTriggeredSignal{SoundEvents::StopSound, {.SoundName = "gift_glow_loop"}});
    EXPECT_THAT(Heard(), testing::IsEmpty());

    auto& kettle = Template<SoundSource>("Kettle").Create(nullptr, container.get());
    FrameLoop::Play(1);
    EXPECT_THAT(Heard(), testing::ElementsAre(0.3f));
    kettle.Object().Destroy();
    FrameLoop::Step();
    EXPECT_THAT(Heard(), testing::IsEmpty());
}

TEST_F(SoundSystem, TheSwitchesAreSavedAndTurnOffTheirGroups)
{
    sounds->SetSoundsEnabled(false);
    EXPECT_EQ(AudioMixer::Volume("BubbleVolume"), -80);
    EXPECT_EQ(AudioMixer::Volume("MusicVolume"), 0);
    EXPECT_FALSE(SoundsManager(saved).SoundsEnabled());
    sounds->SetSoundsEnabled(true);
    EXPECT_EQ(AudioMixer::Volume("BubbleVolume"), 0);
}

TEST_F(SoundSystem, EverySoundHasItsRecipe)
{
    using N = SoundNames;
    const char* names[] = {N::DailyBonusPopupAppear,
                           N::GiftRewardShaking,
                           N::DayCheckAppears,
                           N::TaskPopDoItButton,
                           N::GiftRewardBooster,
                           N::GiftRewardCoin,
                           N::GiftRewardLife,
                           N::ButtonTap,
                           N::GiftRewardBoxOpens,
                           N::LevelLose,
                           N::BuyMoreMoves,
                           N::LivesRefill,
                           N::CoinsRefill,
                           N::TaskStarFly,
                           N::GiftGlowLoop,
                           N::CollectionEventRewardPopupAppear,
                           N::CollectionEventCongratsPopupAppear,
                           N::SwitchingShooterBubble,
                           N::GolemClosing,
                           N::GolemOpening,
                           N::Clone,
                           N::PropellerFlying,
                           N::ButterflyFly,
                           N::PropellerPopOtherBubble,
                           N::DiscoBallLoop,
                           N::DiscoBallLaser,
                           N::BubblePopped1,
                           N::BubblePopped2,
                           N::CircleBlast,
                           N::GumPop,
                           N::CandyPop,
                           N::CandyWrap,
                           N::CoinPop};
    for (auto* name : names)
        EXPECT_GT(config->TryGetClipByName(name).Length(), 0) << name;
}
}
}
