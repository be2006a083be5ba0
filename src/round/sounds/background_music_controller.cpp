#include "round/sounds/background_music_controller.h"

#include "engine/base/enum_names.h"
#include "foundation/collections/list_extensions.h"

namespace velmora
{
namespace
{
SoundPlaylistPayload Playlist(float fadeOutDuration)
{
    return {{.SoundName = "backgroundPlaylist",
             .ChannelName = std::string(EnumName(MixerGroups::Music)),
             .FadeEffect = true,
             .FadeInDuration = 0.5f,
             .FadeOutDuration = fadeOutDuration}};
}
}

void BackgroundMusicController::Initialize()
{
    _level.LevelIntroStarted.Add(this, &BackgroundMusicController::Play);
    _level.LevelFailingCancelled.Add(this, &BackgroundMusicController::Play);
    _level.LevelFailing.Add(this, &BackgroundMusicController::Stop);
    _level.LevelSucceeding.Add(this, &BackgroundMusicController::Stop);
}

void BackgroundMusicController::Dispose()
{
    Stop();
}

void BackgroundMusicController::Play()
{
    auto playlist = Playlist(1);
    playlist.Loop = true;
    playlist.Playlist =
        ListExtensions::Shuffle(std::vector{_tracks.TrackName_1, _tracks.TrackName_2, _tracks.TrackName_3});
    playlist.DelayBetweenSoundsInSeconds = 2;
    _signalBus.Fire(SoundPlaylistTriggeredSignal{SoundEvents::PlaySound, playlist});
}

void BackgroundMusicController::Stop()
{
    _signalBus.Fire(SoundPlaylistTriggeredSignal{SoundEvents::StopSound, Playlist(0.1f)});
}
}
