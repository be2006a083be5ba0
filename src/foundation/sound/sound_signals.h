#pragma once

#include "game.h"

#include <string>
#include <vector>

namespace velmora
{
// A wish to hear a sound, or to hear it no longer.
struct SoundPayload
{
    std::string SoundName;   // also tells which one to stop
    std::string ChannelName; // a member of MixerGroups by its name
    bool FadeEffect = false; // in when it starts, out when it is stopped
    bool Loop = false;
    float FadeInDuration = 0; // seconds
    float FadeOutDuration = 0;
    float Volume = 1;
};

// Several sounds, one after the other. Its own name only serves to stop it.
struct SoundPlaylistPayload : SoundPayload
{
    std::vector<std::string> Playlist;
    float DelayBetweenSoundsInSeconds = 0;
};

struct SoundEvents
{
    static constexpr const char* PlaySound = "PlaySound";
    static constexpr const char* StopSound = "StopSound";
};

struct SoundTriggeredSignal
{
    std::string Event = SoundEvents::PlaySound;
    velmora::SoundPayload SoundPayload;
};

struct SoundPlaylistTriggeredSignal
{
    std::string SoundEvent = SoundEvents::PlaySound;
    velmora::SoundPlaylistPayload SoundPlaylistPayload;
};

// Each has a volume of its own.
enum class MixerGroups : int
{
    Master = 0,
    Music = 1,
    UI = 2,
    FX = 3,
    Dialog = 4,
    Bubble = 5,
    Helper = 6,
    Booster = 7
};
}
