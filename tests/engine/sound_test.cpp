/*
 * Plays sounds described in JSON and measures what comes out. A test writes recipes into its own
 * assets folder, sets a clip on a source and then drives two clocks by hand: the frame loop moves
 * the game's time and with it the state of the source, while mixing into a buffer moves the sound
 * itself. The two are independent, so a changed source usually gets a frame step and a little
 * mixing before it's measured. Other tests look at recipes, their synthesized samples and their
 * error messages.
 */
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/sound/audio_source.h"
#include "engine/sound/sound_recipe.h"
#include "engine/sound/speaker.h"
#include "tests/engine/test_assets.h"

#include <gmock/gmock.h>

#include <cmath>
#include <thread>

namespace engine
{
namespace
{
using testing::HasSubstr;

// A second of a steady A, so that pitch and volume can be read from what is heard.
constexpr auto Steady =
    R"({"tones": [{"pitch": "A4", "attack": 0, "decay": 0, "sustain": 1, "held": 1, "release": 0}]})";

class Sound : public testing::Test
{
protected:
    Sound()
    {
        assets.Write("sounds/steady.json", Steady);
        scene.Run();
        Voice::AreHeard = true;
    }
    ~Sound() override
    {
        Voice::AreHeard = false;
        // Voices are mixed for all sources together, so what this test started is stopped and its
        // rest mixed away before the next test listens. This runs before the members go, while the
        // source still exists.
        source.Stop();
        Hear(0.1f);
        FrameLoop::Step();
    }

    struct Heard
    {
        float loudness = 0; // of the left ear
        float pitch = 0;
    };
    static Heard Hear(float seconds)
    {
        std::vector<AudioFrame> frames(static_cast<std::size_t>(seconds * SampleRate));
        Voice::MixAll(frames);
        Heard heard;
        float before = 0;
        for (auto& frame : frames)
        {
            heard.loudness = std::max(heard.loudness, std::abs(frame.left));
            // Counts the upward crossings of zero, one for a full wave. A tenth of a second of 440
            // Hz gives about 44, and 44 / 0.1 = 440; a crossing more or less shifts that result by
            // 10 Hz, which is why the tests allow a tolerance.
            heard.pitch += before < 0 && frame.left >= 0;
            before = frame.left;
        }
        heard.pitch /= seconds;
        return heard;
    }
    // A sound is made on another thread: the first time it needs a moment.
    void PlayMade()
    {
        source.Clip().Content().wait();
        source.Play();
    }

    TestAssets assets;
    Scene scene{"Test"};
    AudioSource& source = SceneObject::Create("Source", scene).Add<AudioSource>();
};

TEST_F(Sound, SourcesAreHeardAsTheyAreSet)
{
    source.SetClip(AudioClip("steady"));
    PlayMade();
    auto plain = Hear(0.2f);
    EXPECT_GT(plain.loudness, 0.1f);
    EXPECT_NEAR(plain.pitch, 440, 10);

    source.SetPitch(2);
    source.SetVolume(0.5f);
    FrameLoop::Step();
    Hear(0.01f); // it gets there gradually
    auto changed = Hear(0.1f);
    EXPECT_NEAR(changed.pitch, 880, 20);
    EXPECT_NEAR(changed.loudness, plain.loudness / 2, 0.01f);

    source.Pause();
    FrameLoop::Step();
    Hear(0.01f);
    EXPECT_EQ(Hear(0.1f).loudness, 0);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    FrameLoop::Step();
    EXPECT_GT(Hear(0.1f).loudness, 0.05f);

    // No frame step follows here: switching the object off has to silence the source by itself.
    source.Object().SetActive(false);
    Hear(0.01f);
    EXPECT_EQ(Hear(0.1f).loudness, 0);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(Sound, SourcesEndWithTheirClipUnlessTheyLoop)
{
    int ended = 0;
    source.Ended.Add(this, [&] { ended++; });
    source.SetClip(AudioClip("steady"));
    EXPECT_EQ(source.Clip().Length(), 1);
    PlayMade();
    // 0.9 s is still inside the clip of one second, 0.9 + 0.2 = 1.1 s is past it. Nothing is mixed
    // meanwhile, so the voice still has its full second to give.
    FrameLoop::Play(0.9);
    EXPECT_TRUE(source.IsPlaying());
    FrameLoop::Play(0.2);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(ended, 1);
    EXPECT_GT(Hear(1).loudness, 0.1f) << "What the speaker has yet to play rings out";
    EXPECT_EQ(Hear(0.1f).loudness, 0);

    source.SetLooping(true);
    source.Play();
    FrameLoop::Play(3);
    EXPECT_TRUE(source.IsPlaying());
    Hear(3);
    EXPECT_GT(Hear(0.1f).loudness, 0.1f);
    source.Stop();
    // Neither passing the clip's end while looping nor Stop counts as an end, so the count stays
    // at 1.
    EXPECT_EQ(ended, 1);
}

TEST_F(Sound, GroupsTurnTheirSoundsDown)
{
    SetAssetsFolder(VELMORA_ASSETS);
    auto music = AudioMixer::FindGroup("Music");
    ASSERT_TRUE(music);
    EXPECT_EQ(music.Name(), "Music");
    EXPECT_FALSE(AudioMixer::FindGroup("Musi"));
    EXPECT_EQ(AudioMixer::Volume("MusicVolume"), 0);
    EXPECT_EQ(AudioMixer::Volume("Music"), std::nullopt);
    EXPECT_EQ(AudioMixer::Volume("WhaleVolume"), std::nullopt);
    AudioMixer::SetVolume("WhaleVolume", 3);

    EXPECT_EQ(music.Gain(), 1);
    AudioMixer::SetVolume("MusicVolume", -20);
    // Volumes are in decibels: 10^(-20 / 20) = 0.1. With the master at -20 as well the gains
    // multiply, 0.1 * 0.1 = 0.01.
    EXPECT_NEAR(music.Gain(), 0.1f, 1e-5f);
    AudioMixer::SetVolume("MasterVolume", -20);
    EXPECT_NEAR(music.Gain(), 0.01f, 1e-5f) << "All pass through the master";
    EXPECT_NEAR(AudioMixer::FindGroup("UI").Gain(), 0.1f, 1e-5f);
    AudioMixer::SetVolume("MasterVolume", 0);
    AudioMixer::SetVolume("MusicVolume", AudioMixer::Silence);
    EXPECT_EQ(music.Gain(), 0);
    // The mixer is reached through static calls, so the volumes are put back to 0 for later tests.
    AudioMixer::SetVolume("MusicVolume", 0);
}

TEST_F(Sound, RepeatedSoundsClimb)
{
    // Position 1 is just behind the opening brace, so the new fields come before "tones".
    assets.Write("sounds/pop.json", std::string(Steady).insert(1, R"("climb": [0, 12], "apart": 0,)"));
    source.SetClip(AudioClip("pop"));
    auto hearAgain = [&]
    {
        PlayMade();
        Hear(0.01f); // the one before ends
        return Hear(0.1f).pitch;
    };
    EXPECT_NEAR(hearAgain(), 440, 10);
    // The climb is counted in semitones: 12 of them are an octave, 440 * 2 = 880.
    EXPECT_NEAR(hearAgain(), 880, 10);
    EXPECT_NEAR(hearAgain(), 880, 10) << "It stays on the last step";
    source.Stop();
    FrameLoop::Play(1);
    EXPECT_NEAR(hearAgain(), 440, 10);
}

TEST_F(Sound, InstrumentsPlayNotes)
{
    // At tempo 60 a beat is a second: C4 from 0 to 0.5, E4 and G4 together to 1.5, a rest to 2.5,
    // A3 to 4. The second string goes on where the first ended, and the bar line takes no time.
    assets.Write("sounds/tune.json", R"({"tempo": 60, "loops": true, "parts": [
        {"instrument": "steady", "notes": ["C4:0.5 E4+G4 |", "- A3:1.5"], "pan": 1}]})");
    auto recipe = *SoundRecipe::Load("tune");
    std::vector<std::array<float, 3>> notes;
    for (auto& note : recipe.parts[0].notes.all)
        notes.push_back({note.beat, note.beats, std::round(note.pitch.hertz)});
    using Note = std::array<float, 3>;
    EXPECT_THAT(
        notes, testing::ElementsAre(Note{0, 0.5f, 262}, Note{0.5f, 1, 330}, Note{0.5f, 1, 392}, Note{2.5f, 1.5f, 220}));
    EXPECT_EQ(recipe.Length(), 4);
    auto samples = Synthesize(recipe);
    ASSERT_EQ(samples.size(), 4 * SampleRate * 2);
    auto loudest = [&](float from, float to, int ear)
    {
        int loudest = 0;
        for (int i = static_cast<int>(from * SampleRate); i < static_cast<int>(to * SampleRate); i++)
            loudest = std::max<int>(loudest, samples[i * 2 + ear]);
        return loudest;
    };
    EXPECT_EQ(loudest(0, 4, 0), 0) << "It is all on the right";
    EXPECT_GT(loudest(0.6f, 1.4f, 1), 1000);
    EXPECT_EQ(loudest(1.6f, 2.4f, 1), 0);
    EXPECT_GT(loudest(2.6f, 3.9f, 1), 1000);
}

TEST_F(Sound, WrongRecipesNameFileAndField)
{
    struct Case
    {
        std::string recipe, problem;
    };
    for (auto& [recipe, problem] : {
             Case{R"({"tones": [{"wave": "Sine"}, {"wave": "Saw"}]})", "bad.json: tones[1].wave: "},
             Case{R"({"tones": [{"pitch": "H4"}]})", "bad.json: tones[0].pitch: "},
             Case{R"({"tones": [{"decay": -1}]})", "bad.json: tones[0].decay: "},
             Case{R"({"tone": []})", "bad.json: tone: there is no such field"},
             Case{R"({"parts": [{"instrument": "lute", "notes": "C4"}]})",
                  "parts[0].instrument: there is no sound \"lute\""},
             Case{R"({"parts": [{"instrument": "steady", "notes": "C4:x"}]})", "parts[0].notes: "},
             Case{R"({"parts": [{"instrument": "steady", "notes": "C4"}], "tempo": 0})", "bad.json: it would last "},
             Case{R"({"parts": [{}]})", "bad.json: it would last 0 seconds"},
             Case{R"({"tones": })", "bad.json:1:"},
         })
    {
        // The same file is overwritten for each case, so making the clip has to read it anew.
        assets.Write("sounds/bad.json", recipe);
        try
        {
            AudioClip("bad");
            ADD_FAILURE() << recipe;
        }
        catch (const std::exception& error)
        {
            EXPECT_THAT(error.what(), HasSubstr(problem));
        }
    }
    // A sound that doesn't exist is no error: the clip converts to false, and playing it leaves
    // the source stopped.
    EXPECT_FALSE(AudioClip("missing"));
    source.SetClip(AudioClip("missing"));
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(Sound, ASpeakerPlaysWhenThereIsOne)
{
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    assets.Write("sounds/tick.json", R"({"tones": [{"decay": 0.02}]})");
    source.SetClip(AudioClip("tick"));
    {
        Speaker speaker;
        ASSERT_TRUE(Voice::AreHeard);
        bool wasPlayed = false;
        for (int i = 0; i < 100 && !wasPlayed; i++)
        {
            PlayMade();
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            // Mixing here takes what is left of the tick. Silence therefore means that the speaker
            // has consumed it during the sleep; otherwise the loop tries again, up to 100 times.
            wasPlayed = Hear(0.1f).loudness == 0;
        }
        EXPECT_TRUE(wasPlayed);
    }
    setenv("SDL_AUDIODRIVER", "none", 1);
    Speaker deaf;
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    EXPECT_FALSE(Voice::AreHeard);
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
}

// Whoever writes a sound hears of its faults here.
TEST(Sounds, OfTheGameCanBeMade)
{
    SetAssetsFolder(VELMORA_ASSETS);
    std::filesystem::path folder = VELMORA_ASSETS "/sounds";
    for (auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (file.path().extension() == ".json")
        {
            // The name is the path below the folder without its extension, so a file a/b.json is
            // loaded as a/b.
            auto name = std::filesystem::relative(file.path(), folder).replace_extension().string();
            // Expectations instead of assertions, so one broken file doesn't hide the others.
            EXPECT_NO_THROW(EXPECT_TRUE(SoundRecipe::Load(name)) << name) << name;
        }
}
}
}
