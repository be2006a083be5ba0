/*
 * Holds at most one ClipPlayback and steps it in Update; Play replaces it, and Stop, which
 * OnDisable calls too, ends it.
 */
#include "engine/animation/clip_player.h"

#include "engine/tasks/time.h"

namespace engine
{
namespace
{
const RegisterComponent<ClipPlayer> ClipPlayerRegistered;
}

void ClipPlayer::Describe(Fields<ClipPlayer>& fields)
{
    fields("clip", &ClipPlayer::_clip)("playOnAwake", &ClipPlayer::_playOnAwake)("speed", &ClipPlayer::_speed);
}

void ClipPlayer::OnEnable()
{
    if (_playOnAwake && _clip && !_playback)
        Play();
}

void ClipPlayer::Play()
{
    Stop();
    // Each start gets a new Pose: without a TakeOver, what the last clip changed is where this one
    // begins.
    Pose pose;
    _playback = std::make_shared<ClipPlayback>(*this, pose, _clip, _clip->loops, EventFired);
    _playback->SetSpeed(_speed);
    _playback->SetTime(0);
}

Task<> ClipPlayer::PlayAsync(CancellationToken token)
{
    Play();
    return _playback->WaitForEnd(std::move(token));
}

void ClipPlayer::Stop()
{
    // Taken out before End, so that a resumed waiter may call Play without losing the new
    // playback.
    if (auto playback = std::exchange(_playback, nullptr))
        playback->End();
}

void ClipPlayer::SetSpeed(float speed)
{
    _speed = speed;
    if (_playback)
        _playback->SetSpeed(speed);
}

void ClipPlayer::Update()
{
    if (auto playback = _playback)
        playback->Advance(Time::Delta);
}
}
