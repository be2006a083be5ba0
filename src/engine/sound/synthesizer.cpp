/*
 * Computes the samples of a recipe. Mix adds up the tones and the notes of the parts while it is
 * constructed; Finish then adds the room, closes the end and sets the volume. That order matters:
 * the ringing of the room must be there before the end is folded back or cut, and the gain must be
 * measured on what is finally heard. The random generators start from their default seed, so the
 * same recipe gives the same samples again.
 */
#include "engine/sound/synthesizer.h"

#include "engine/sound/reverb.h"
#include "engine/sound/sound_recipe.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <random>
#include <span>

namespace engine
{
namespace
{
constexpr float Rate = SampleRate;
constexpr int Step = 16;           // samples between two looks at a tone's pitch and volume
constexpr float Inaudible = -6.9f; // a thousandth, as a power of e
constexpr float LoudestMoment = 0.5f;
constexpr float HighestPeak = 0.89f;
constexpr float LastFade = 0.01f;

std::size_t ToSamples(float seconds)
{
    return static_cast<std::size_t>(seconds * Rate);
}

float Fading(float time, float duration)
{
    // Half way through, about 0.032 is left, at the end 0.001. A duration of 0 means silence at
    // once and avoids the division.
    return duration > 0 ? std::exp(Inaudible * time / duration) : 0;
}

// A tone at a moment: how loud, and how fast it oscillates.
struct Moment
{
    float level = 0;
    float hertz = 0;
};

// "time" counts from the beginning of the tone, not of the recipe. The decay runs from 1 towards
// the sustain: with 0.5 it levels off at half the volume. The release is multiplied on top of
// that, so a note let go early fades from the level it has reached. The glide goes by ratios, as
// the ear does: from 200 to 800 it passes 400 half way.
Moment At(const Tone& tone, float time)
{
    auto swing = [time](Vec2 wobble) { return wobble.y * std::sin(2 * std::numbers::pi_v<float> * wobble.x * time); };
    Moment moment{tone.volume * (1 + swing(tone.tremolo)), tone.pitch.hertz};
    if (time < tone.attack)
        moment.level *= time / tone.attack;
    else
        moment.level *= std::lerp(Fading(time - tone.attack, tone.decay), 1.f, tone.sustain);
    if (tone.sustain > 0 && time > tone.held)
        moment.level *= Fading(time - tone.held, tone.release);
    if (tone.to)
        moment.hertz *=
            std::pow(tone.to->hertz / tone.pitch.hertz, tone.glide > 0 ? std::min(time / tone.glide, 1.f) : 1);
    moment.hertz *= std::exp2(swing(tone.vibrato) / 12);
    return moment;
}

class Oscillator
{
public:
    explicit Oscillator(Wave wave)
        : _wave(wave)
    {
    }

    void SetPitch(float hertz)
    {
        // The share of an oscillation that passes in one sample. The tangent below grows without
        // bounds towards a share of 0.5, therefore the limit.
        _step = hertz / Rate;
        _cut = std::tan(std::numbers::pi_v<float> * std::min(_step, 0.45f));
    }

    float Next()
    {
        if (_wave == Wave::Noise)
            return NextNoise();
        // The phase runs on when the pitch changes, so a glide has no jumps. Keeping it between 0
        // and 1 preserves its precision in long tones.
        _phase += _step;
        _phase -= std::floor(_phase);
        // The overtone at three times the pitch equals sine * (3 - 4 * sine * sine), so a ninth of
        // it can be taken off without a second sine. At the crest this gives 1 + 1/9.
        float sine = std::sin(2 * std::numbers::pi_v<float> * _phase);
        // Only the first overtones: the corners of a real triangle would whistle.
        return _wave == Wave::Sine ? sine : sine * (1 - (3 - 4 * sine * sine) / 9);
    }

private:
    // Lets the pitch pass and what is around it.
    struct Filter
    {
        float band = 0, low = 0;

        // "band" and "low" are the filter's memory from sample to sample, not its output. "high"
        // is solved for the present sample, which keeps the filter steady while the pitch moves.
        // The factor at the end lets the pitch itself through at its full strength.
        float Next(float sample, float cut)
        {
            constexpr float width = 1.2f;
            float high = (sample - (width + cut) * band - low) / (1 + cut * (width + cut));
            float passed = cut * high + band;
            band = cut * high + passed;
            float rest = cut * passed + low;
            low = cut * passed + rest;
            return passed * width;
        }
    };

    // Filtered twice, or it hisses.
    float NextNoise()
    {
        float white = std::uniform_real_distribution<float>(-2, 2)(_random);
        return _filters[1].Next(_filters[0].Next(white, _cut), _cut);
    }

    Wave _wave;
    float _phase = 0, _step = 0, _cut = 0;
    std::array<Filter, 2> _filters;
    std::minstd_rand _random;
};

// Adds the tone to the samples, which grow as far as it lasts.
void PlayTone(const Tone& tone, std::vector<float>& samples)
{
    std::size_t begin = ToSamples(tone.at), end = ToSamples(tone.Length());
    // Tones share these samples, so a short one may not cut off a longer one before it.
    samples.resize(std::max(samples.size(), end));
    Oscillator oscillator(tone.wave);
    float level = At(tone, 0).level;
    for (auto at = begin; at < end; at += Step)
    {
        // Pitch and volume are looked up at the end of each step. The pitch holds for the whole
        // step, but the volume moves there in a straight line, as jumps in it would be heard as a
        // buzz.
        auto next = At(tone, static_cast<float>(at + Step - begin) / Rate);
        oscillator.SetPitch(next.hertz);
        float change = (next.level - level) / Step;
        for (auto i = at; i < std::min(at + Step, end); i++, level += change)
            samples[i] += oscillator.Next() * level;
        level = next.level;
    }
}

class Mix
{
public:
    explicit Mix(const SoundRecipe& recipe)
        : _recipe(recipe)
    {
        Grow(ToSamples(recipe.Length()));
        std::vector<float> effect;
        for (auto& tone : recipe.tones)
            PlayTone(tone, effect);
        Add(effect, 0, 1, 0);
        for (auto& part : recipe.parts)
            Play(part);
    }

    std::vector<AudioFrame> Finish()
    {
        AddReverb();
        End();
        Level();
        return std::move(_frames);
    }

private:
    void Grow(std::size_t size) { _frames.resize(std::max(_frames.size(), size)); }

    void Add(std::span<const float> samples, std::size_t at, float volume, float pan)
    {
        Grow(at + samples.size());
        // In the middle both sides are at full volume; panning only lowers the far one. At 0.5 the
        // left gets half and the right all.
        AudioFrame share{volume * std::min(1 - pan, 1.f), volume * std::min(1 + pan, 1.f)};
        for (std::size_t i = 0; i < samples.size(); i++)
            _frames[at + i] += share * samples[i];
    }

    void Play(const Part& part)
    {
        // Equal notes are made once and added many times. This holds as long as PlayedAs uses
        // nothing of a note but its pitch and its beats; if it comes to use more, the key must
        // too.
        std::map<std::pair<float, float>, std::vector<float>> played; // by pitch and length
        std::minstd_rand random;
        for (auto& note : part.Played())
        {
            float beat = 60 / _recipe.tempo;
            auto& samples = played[{note.pitch.hertz, note.beats}];
            if (samples.empty())
                for (auto& tone : part.instrument.tones)
                    PlayTone(tone.PlayedAs(note, _recipe.tempo), samples);
            // No hand hits twice alike.
            float touch = std::uniform_real_distribution<float>(0.8f, 1)(random);
            float late = std::uniform_real_distribution<float>(0, 0.01f)(random);
            Add(samples, ToSamples(note.beat * beat + late), part.volume * touch, part.pan);
        }
    }

    void AddReverb()
    {
        if (_recipe.reverb <= 0)
            return;
        // The silence appended here gives the room time to ring after the last tone.
        Grow(_frames.size() + ToSamples(_recipe.room));
        // Echoes divide by this time, so it may not be 0.
        Reverb room(std::max<float>(_recipe.room, 0.05f));
        for (auto& frame : _frames)
            frame += room.Next(frame) * _recipe.reverb;
    }

    // What is left after the end goes back to the beginning, or is cut off softly.
    void End()
    {
        // The frames may be longer by now, through the room or a late note. In a loop of 4
        // seconds, what sounds at 5 is added at 1; the remainder also covers ringing longer than
        // the loop.
        auto length = ToSamples(_recipe.Length());
        if (_recipe.loops)
            for (auto i = length; i < _frames.size(); i++)
                _frames[i % length] += _frames[i];
        _frames.resize(length);
        if (_recipe.loops)
            return;
        auto fade = std::min(ToSamples(LastFade), length);
        for (std::size_t i = 0; i < fade; i++)
        {
            auto& frame = _frames[length - 1 - i];
            frame = frame * (static_cast<float>(i) / static_cast<float>(fade));
        }
    }

    // Makes all sounds equally loud, so that recipes needn't care, as far as the peaks allow it.
    void Level()
    {
        float peak = 0;
        for (auto& frame : _frames)
            peak = std::max({peak, std::abs(frame.left), std::abs(frame.right)});
        if (peak <= 0)
            return;
        // At a loudness of 0.25 and a peak of 0.8, a gain of 2 is wanted, but only 0.89 / 0.8 =
        // 1.11 is given.
        float gain = std::min(LoudestMoment / Loudness() * _recipe.volume, HighestPeak / peak);
        for (auto& frame : _frames)
            frame = frame * gain;
    }

    // Of the loudest tenth of a second, as the ear hears it: less of the low pitches, more of the high ones.
    float Loudness() const
    {
        constexpr std::size_t window = SampleRate / 10;
        // Returns what lies above "hertz", by subtracting an average that follows the sample
        // slowly.
        auto follow = [](float& slow, float sample, float hertz)
        { return sample - (slow += (sample - slow) * (2 * std::numbers::pi_v<float> * hertz / Rate)); };
        float low = 0, high = 0, sum = 0, loudest = 0;
        // A ring of the last tenth of a second: each new square replaces the oldest, and the sum
        // changes by the difference. A sound shorter than that is still divided by the whole
        // window and so counts as quieter.
        std::vector<float> power(window);
        for (std::size_t i = 0; i < _frames.size(); i++)
        {
            float sample = follow(low, (_frames[i].left + _frames[i].right) / 2, 120);
            sample += 0.6f * follow(high, sample, 1500);
            sum += sample * sample - std::exchange(power[i % window], sample * sample);
            loudest = std::max(loudest, sum);
        }
        return std::sqrt(loudest / window);
    }

    const SoundRecipe& _recipe;
    std::vector<AudioFrame> _frames;
};
}

Samples Synthesize(const SoundRecipe& recipe)
{
    auto frames = Mix(recipe).Finish();
    Samples samples;
    samples.reserve(frames.size() * 2);
    for (auto& frame : frames)
        for (float sample : {frame.left, frame.right})
            samples.push_back(static_cast<std::int16_t>(std::lround(std::clamp(sample, -1.f, 1.f) * 32767)));
    return samples;
}
}
