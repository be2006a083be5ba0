#pragma once

#include "engine/container/lifecycle.h"
#include "engine/scene/template.h"
#include "foundation/sound/sound_object.h"
#include "foundation/sound/sound_signals.h"
#include "foundation/sound/sounds_manager.h"
#include "foundation/sound/sounds_mapping_config.h"

namespace velmora
{
// Plays sounds by their names. Features don't call it, they fire a SoundTriggeredSignal; only the settings turn its
// two switches.
class ISoundManager
{
public:
    virtual ~ISoundManager() = default;
    virtual bool SoundsEnabled() const = 0;
    virtual void SetSoundsEnabled(bool enabled) = 0;
    virtual bool MusicEnabled() const = 0;
    virtual void SetMusicEnabled(bool enabled) = 0;
    virtual Task<> StopSound(SoundPayload payload) = 0;
    virtual Task<> PlaySound(SoundPayload payload) = 0;
    virtual Task<> StopPlaylist(SoundPlaylistPayload payload) = 0;
    virtual Task<> PlayPlaylist(SoundPlaylistPayload payload) = 0;
};

// One a scene: its sounds end with it.
class SoundManager : public ISoundManager, public IInitializable
{
public:
    SoundManager(CancellationToken lifetimeToken, const SoundsMappingConfig& sounds, SoundsManager& switches)
        : _lifetimeToken(std::move(lifetimeToken))
        , _sounds(sounds)
        , _switches(switches)
    {
    }

    void Initialize() override;

    bool SoundsEnabled() const override { return _switches.SoundsEnabled(); }
    void SetSoundsEnabled(bool enabled) override { _switches.SetSoundsEnabled(enabled); }
    bool MusicEnabled() const override { return _switches.MusicEnabled(); }
    void SetMusicEnabled(bool enabled) override { _switches.SetMusicEnabled(enabled); }

    Task<> StopSound(SoundPayload payload) override;
    Task<> PlaySound(SoundPayload payload) override;
    Task<> StopPlaylist(SoundPlaylistPayload payload) override { return StopSound(payload); }
    Task<> PlayPlaylist(SoundPlaylistPayload payload) override;

private:
    struct ActiveSoundEntry
    {
        std::string SoundName;
        Ref<velmora::SoundObject> SoundObject;
        bool IsPlaylist = false;
    };

    bool AbleToPlay(const std::string& soundName) const;
    AudioClip FindClip(const std::string& soundName) const;
    Ref<SoundObject> Begin(const SoundPayload& payload, bool isPlaylist);
    void End(const Ref<SoundObject>& sound);

    CancellationToken _lifetimeToken;
    const SoundsMappingConfig& _sounds;
    SoundsManager& _switches;
    Template<SoundObject> _template{"SoundObject"};
    std::vector<ActiveSoundEntry> _active; // in the order in which they began
};
}
