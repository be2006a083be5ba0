/*
 * Checks how the saved sound switches reach the volumes of the audio mixer, and how sound effects
 * drive an AudioSource through play, cancel and complete. The mixer is reached through static
 * calls and so is shared by the tests, which is why the fixture puts its volumes back. The clips
 * are small files written before a test builds its effects, and time moves only when a test plays
 * the frame loop.
 */
#include "animation/sound/sound_effects.h"
#include "foundation/sound/sounds_manager.h"
#include "tests/animation/effect_stage.h"

namespace velmora
{
namespace
{
using testing::HasSubstr;

class Sounds : public EffectStage
{
protected:
    Sounds()
    {
        assets.Write("sounds/short.json", R"({"tones": [{}], "length": 0.5})");
        assets.Write("sounds/long.json", R"({"tones": [{}], "length": 1})");
    }
    ~Sounds() override
    {
        // The volumes outlive a test, so each group goes back to 0 here; otherwise a group
        // silenced by one test would stay silent in the next.
        for (auto* group : {"Music", "UI", "FX"})
            AudioMixer::SetVolume(std::string(group) + "Volume", 0);
    }
    static std::vector<float> Volumes()
    {
        return {*AudioMixer::Volume("MusicVolume"), *AudioMixer::Volume("UIVolume"), *AudioMixer::Volume("FXVolume")};
    }
};

TEST_F(Sounds, TwoSwitchesSilenceTheirGroups)
{
    TemporaryFolder folder;
    SavedValues saved(folder.Path() / "saved.db");
    SoundsManager manager(saved);
    EXPECT_EQ(Problems(), "");
    EXPECT_TRUE(manager.SoundsEnabled());
    EXPECT_TRUE(manager.MusicEnabled());
    manager.SetSoundsEnabled(false);
    // The order is Music, UI, FX. One switch turns both UI and FX to -80, and the other turns
    // Music alone.
    EXPECT_EQ(Volumes(), std::vector<float>({0, -80, -80}));
    manager.SetMusicEnabled(false);
    manager.SetSoundsEnabled(true);
    EXPECT_EQ(Volumes(), std::vector<float>({-80, 0, 0}));
    EXPECT_FALSE(SoundsManager(saved).MusicEnabled());
    // Any store of 2 counts as off here, and the manager notices it though it was made before the
    // value changed.
    saved.Set(SoundsManager::SoundsEnabledKey, 2);
    EXPECT_FALSE(manager.SoundsEnabled());

    manager.SwitchMusic(true);
    // SwitchMusic changed the mixer but not the saved choice, which is still off. Naming another
    // group leaves Music at 0; naming Music brings back -80.
    manager.EnsureAudioMixerGroupVolumeSet(AudioMixerGroup("Master"));
    EXPECT_EQ(Volumes(), std::vector<float>({0, 0, 0}));
    manager.EnsureAudioMixerGroupVolumeSet(AudioMixerGroup("Music"));
    EXPECT_EQ(Volumes(), std::vector<float>({-80, 0, 0})) << "as it was saved";
}

TEST_F(Sounds, WithoutAConfigurationTheSwitchesTurnNothing)
{
    auto configuration = ConfigurationProvider::LoadOrDefault<SoundsConfiguration>("Nowhere");
    EXPECT_EQ(Problems(), "Configuration file not found, creating fallback one, "
                          "resourcePath=\"Nowhere/SoundsConfiguration\"\n");
    EXPECT_EQ(configuration->MaxQueue, 1);
    EXPECT_TRUE(configuration->SoundsGroups.empty());
}

TEST_F(Sounds, AnEffectSoundsItsClip)
{
    auto& effect = Build<SoundEffect>(R"({"SoundEffect": {"audioClip": "short", "mixerGroup": "UI"}})");
    auto& source = effect.Object().Require<AudioSource>();
    EXPECT_EQ(source.Group().Name(), "UI");
    EXPECT_EQ(effect.DurationSeconds(), 0.5f);
    auto play = effect.PlayAsync({});
    FrameLoop::Play(0.1);
    EXPECT_TRUE(source.IsPlaying());
    // The second play is refused with a message and the first goes on: 0.1 + 0.5 is past the
    // clip's 0.5.
    effect.Play();
    EXPECT_THAT(Problems(), HasSubstr("Sound effect is playing now. You must stop it before start new one."));
    FrameLoop::Play(0.5);
    EXPECT_TRUE(play.IsSuccessful());
    EXPECT_FALSE(source.IsPlaying());

    CancellationSource caller;
    play = effect.PlayAsync(caller.Token());
    FrameLoop::Play(0.1);
    // The caller's token ends only the waiting. The clip sounds on until Complete stops it.
    caller.Cancel();
    EXPECT_TRUE(play.IsCancelled());
    EXPECT_TRUE(source.IsPlaying());
    effect.Complete();
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_FALSE(effect.IsPlaying());

    play = Build<SoundEffect>(R"({"active": false, "SoundEffect": {"audioClip": "short"}})").PlayAsync({});
    FrameLoop::Play(0.6);
    EXPECT_TRUE(play.IsSuccessful()) << "silently";

    EXPECT_TRUE(Build<SoundEffect>(R"({"SoundEffect": {}})").PlayAsync({}).IsSuccessful());
    EXPECT_THAT(Problems(), HasSubstr("BaseSoundEffect: invalid value of Clip."));
}

TEST_F(Sounds, OneOfSeveralClips)
{
    auto& effect =
        Build<RandomSoundEffect>(R"({"AudioSource": {}, "RandomSoundEffect": {"clips": ["short", "long"]}})");
    // The length depends on the clip, and none is chosen before the first play.
    EXPECT_EQ(effect.DurationSeconds(), 0);
    std::set<std::string> heard;
    // Thirty draws make it very unlikely that one clip is never heard: with even chances, about 2
    // in 2^30.
    for (int i = 0; i < 30; i++)
    {
        effect.Play();
        FrameLoop::Play(0.05);
        heard.insert(effect.Object().Require<AudioSource>().Clip().Name());
        EXPECT_GT(effect.DurationSeconds(), 0);
        effect.Complete();
    }
    EXPECT_THAT(heard, testing::ElementsAre("long", "short"));
}

TEST_F(Sounds, AGroupGetsQuieterLittleByLittle)
{
    AudioMixer::SetVolume("FXVolume", -5);
    // The change is added to the volume at the start: -5 - 10 = -15, with -10 halfway.
    Build<Effect>(R"({"AudioMixerChangeVolumeEffect": {"mixerGroup": "FX", "deltaVolumeDecibels": -10}})").Play();
    FrameLoop::Play(0.5);
    EXPECT_NEAR(*AudioMixer::Volume("FXVolume"), -10, 0.5);
    FrameLoop::Play(0.6);
    EXPECT_EQ(*AudioMixer::Volume("FXVolume"), -15);
}
}
}
