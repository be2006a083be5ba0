/*
 * Mixes the clips that are being heard into the speaker's frames. Begin puts a voice on a shared
 * list; Set and End only note what is wanted, and MixAll, on the speaker's thread, carries it out
 * and drops the voices that are over. Guard protects the list and the voices on it. The list
 * shares ownership, so a voice sounds on after its holder has let go.
 */
#include "engine/sound/voice.h"

#include "engine/base/open_in_copies.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <mutex>
#include <vector>

namespace engine
{
namespace
{
std::mutex Guard; // of all voices
const OpenInCopies<Guard> GuardIsOpenInCopies;
std::vector<std::shared_ptr<Voice>> Voices;

AudioFrame FrameAt(const Samples& samples, std::size_t frame)
{
    return AudioFrame(samples[frame * 2], samples[frame * 2 + 1]) * (1 / 32768.f);
}

// Many sounds at once turn each other down until they have faded. Cutting off their peaks would rasp.
class Ceiling
{
public:
    AudioFrame Fit(AudioFrame frame)
    {
        constexpr float ceiling = 0.95f;
        constexpr float fading = 1 - 1 / (0.15f * SampleRate);
        // A peak counts at once and is forgotten slowly, to about a third in 0.15 seconds, so the
        // volume comes back without pumping.
        _loudness = std::max({std::abs(frame.left), std::abs(frame.right), _loudness * fading});
        return _loudness > ceiling ? frame * (ceiling / _loudness) : frame;
    }

private:
    float _loudness = 0;
};
Ceiling TopOfAll;
}

std::shared_ptr<Voice> Voice::Begin(const AudioClip& clip, const Settings& settings, float wait)
{
    auto voice = std::make_shared<Voice>();
    // Such a voice isn't on the list and has no content, but Set and End can still be called.
    if (!AreHeard)
        return voice;
    voice->_content = clip.Content();
    voice->_settings = settings;
    voice->_volume = settings.volume;
    voice->_wait = static_cast<std::size_t>(wait * SampleRate);
    std::lock_guard lock(Guard);
    Voices.push_back(voice);
    return voice;
}

void Voice::Set(const Settings& settings)
{
    std::lock_guard lock(Guard);
    _settings = settings;
}

void Voice::End()
{
    std::lock_guard lock(Guard);
    _isEnding = true;
}

void Voice::MixAll(std::span<AudioFrame> frames)
{
    std::ranges::fill(frames, AudioFrame());
    {
        std::lock_guard lock(Guard);
        std::erase_if(Voices, [&](auto& voice) { return !voice->MixInto(frames); });
    }
    for (auto& frame : frames)
        frame = TopOfAll.Fit(frame);
}

bool Voice::MixInto(std::span<AudioFrame> frames)
{
    // A long tune is still being made when it should begin: it begins a little later.
    if (_content.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return !_isEnding;
    // With 700 frames to wait and 512 at a time, the first call stays silent and the second starts
    // at frame 188.
    auto waited = std::min(_wait, frames.size());
    _wait -= waited;
    frames = frames.subspan(waited);
    if (frames.empty())
        return !_isEnding;
    auto& samples = _content.get();
    std::size_t length = samples.size() / 2;
    bool falls = _isEnding || _settings.isPaused;
    if (falls && _volume == 0)
        return !_isEnding;
    // Volume changes are spread over all frames of the call. An ending voice thus reaches 0 and
    // leaves the list in the same call.
    float change = ((falls ? 0 : _settings.volume) - _volume) / static_cast<float>(frames.size());
    for (auto& frame : frames)
    {
        auto before = static_cast<std::size_t>(_at);
        if (before >= length && !_settings.loops)
            return false;
        // At 10.25, three quarters of frame 10 and a quarter of frame 11 are heard.
        auto between = static_cast<float>(_at - static_cast<double>(before));
        before %= length;
        auto after = before + 1 < length ? before + 1 : _settings.loops ? 0 : before;
        frame += FrameAt(samples, before) * (_volume * (1 - between));
        frame += FrameAt(samples, after) * (_volume * between);
        _volume += change;
        _at += _settings.pitch;
    }
    if (_settings.loops)
        _at = std::fmod(_at, static_cast<double>(length));
    _volume = falls ? 0 : _settings.volume;
    return !_isEnding;
}
}
