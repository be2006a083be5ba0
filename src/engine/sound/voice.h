#pragma once

#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_frame.h"

#include <memory>
#include <span>

namespace engine
{
// A clip that is being heard. It ends by itself; who holds it can change it meanwhile.
class Voice
{
public:
    struct Settings
    {
        float volume = 1;
        float pitch = 1; // twice as fast is an octave higher
        bool loops = false;
        bool isPaused = false;
    };

    // Whether somebody listens: else nothing needs to be made.
    static inline bool AreHeard = false;

    // It begins after so many seconds.
    static std::shared_ptr<Voice> Begin(const AudioClip& clip, const Settings& settings, float wait = 0);
    void Set(const Settings& settings);
    // Within a moment, so that it doesn't crack.
    void End();

    // All voices together, as they go on. The speaker asks for it on a thread of its own.
    static void MixAll(std::span<AudioFrame> frames);

private:
    bool MixInto(std::span<AudioFrame> frames); // false when it has ended

    std::shared_future<Samples> _content;
    Settings _settings;
    bool _isEnding = false;
    double _at = 0;        // in frames of the clip
    std::size_t _wait = 0; // in frames
    float _volume = 0;
};
}
