#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/fields.h"
#include "foundation/sound/sound_signals.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// The tracks that are heard while a level is played.
struct BubbleLevelSoundConfig
{
    std::string TrackName_1;
    std::string TrackName_2;
    std::string TrackName_3;

    static void Describe(Fields<BubbleLevelSoundConfig>& fields)
    {
        fields("trackName_1", &BubbleLevelSoundConfig::TrackName_1);
        fields("trackName_2", &BubbleLevelSoundConfig::TrackName_2);
        fields("trackName_3", &BubbleLevelSoundConfig::TrackName_3);
    }
};

// The level's music: its tracks in turn, in another order each time, until the level is won or lost.
class BackgroundMusicController : public IInitializable, public IDisposable
{
public:
    BackgroundMusicController(IBubbleLevelController& level, const BubbleLevelSoundConfig& tracks, SignalBus& signalBus)
        : _level(level)
        , _tracks(tracks)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override;
    void Dispose() override;

private:
    void Play();
    void Stop();

    IBubbleLevelController& _level;
    const BubbleLevelSoundConfig& _tracks;
    SignalBus& _signalBus;
};
}
