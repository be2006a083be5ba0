#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "engine/scene/fields.h"
#include "foundation/sound/sound_signals.h"
#include "round/scene/level_scene_loader.h"

namespace velmora
{
// The scene begins this track by itself.
struct LobbySoundConfig
{
    std::string TrackName;

    static void Describe(Fields<LobbySoundConfig>& fields) { fields("trackName", &LobbySoundConfig::TrackName); }
};

// The lobby's music fades away as soon as a level is on its way.
class LobbyBackgroundMusicController : public IInitializable
{
public:
    LobbyBackgroundMusicController(ILevelSceneLoader& levels, const LobbySoundConfig& sounds, SignalBus& signalBus)
        : _levels(levels)
        , _sounds(sounds)
        , _signalBus(signalBus)
    {
    }
    void Initialize() override { _levels.StartLoading.Add(this, &LobbyBackgroundMusicController::Stop); }

private:
    void Stop()
    {
        _signalBus.Fire(SoundTriggeredSignal{
            SoundEvents::StopSound,
            {.SoundName = _sounds.TrackName, .FadeEffect = true, .FadeInDuration = 0.5f, .FadeOutDuration = 1}});
    }

    ILevelSceneLoader& _levels;
    const LobbySoundConfig& _sounds;
    SignalBus& _signalBus;
};
}
