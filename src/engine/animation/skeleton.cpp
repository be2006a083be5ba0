/*
 * Plays named clips on numbered tracks, each track with its own ClipPlayback and all of them on
 * one shared _pose. Begin puts a clip on its track and hands over from the last one; Update steps
 * the tracks, and ClearTrack drops one.
 */
#include "engine/animation/skeleton.h"

#include "engine/base/log.h"
#include "engine/tasks/time.h"

namespace engine
{
namespace
{
const RegisterComponent<Skeleton> SkeletonRegistered;
}

void Skeleton::Describe(Fields<Skeleton>& fields)
{
    fields("animations", &Skeleton::_animations)("animation", &Skeleton::_animation)("loop", &Skeleton::_loops);
    fields("timeScale", &Skeleton::_timeScale)("mix", &Skeleton::_mix);
}

void Skeleton::Awake()
{
    // Whoever woke before may have begun another one.
    if (!_animation.empty() && !_tracks.contains(0))
        SetAnimation(_animation);
}

std::shared_ptr<ClipPlayback> Skeleton::SetAnimation(int track, const std::string& name, bool loops)
{
    if (auto* clip = _animations.Find(name))
        return Begin(track, *clip, loops, _mix);
    LogError("The skeleton \"{}\" has no animation \"{}\"", Object().Path(), name);
    // An empty clip takes the track, so PlayAsync still has a playback to wait for, and what the
    // last clip changed goes back.
    return Begin(track, {}, false, _mix);
}

Task<> Skeleton::PlayAsync(const std::string& name, int track, bool loops, CancellationToken token)
{
    return SetAnimation(track, name, loops)->WaitForEnd(std::move(token));
}

std::shared_ptr<ClipPlayback> Skeleton::Begin(int track, Clip clip, bool loops, float mixSeconds)
{
    auto playback = std::make_shared<ClipPlayback>(*this, _pose, std::move(clip), loops, EventFired);
    auto last = std::exchange(_tracks[track], playback);
    // The order matters: TakeOver reads the numbers the last clip left, SetTime then shows the new
    // one, and End comes last so that resumed waiters find the new playback in place.
    if (last)
        playback->TakeOver(*last, mixSeconds);
    playback->SetTime(0);
    if (last)
        last->End();
    return playback;
}

ClipPlayback* Skeleton::Current(int track) const
{
    auto playback = _tracks.find(track);
    return playback == _tracks.end() ? nullptr : playback->second.get();
}

void Skeleton::SetEmptyAnimation(int track, float mixSeconds)
{
    // The numbers return to where they were over mixSeconds, whereas ClearTrack leaves them as
    // they are.
    Begin(track, {}, false, mixSeconds);
}

void Skeleton::ClearTrack(int track)
{
    if (auto playback = _tracks.extract(track))
        playback.mapped()->End();
}

void Skeleton::Update()
{
    // What a clip calls may change the tracks.
    for (auto tracks = _tracks; auto& [track, playback] : tracks)
        playback->Advance(Time::Delta * _timeScale);
}

// Nobody waits for an animation that stands still.
void Skeleton::OnDisable()
{
    // A copy, as resumed waiters may change the tracks. The playbacks are not ended, so a later
    // Update carries them on.
    for (auto tracks = _tracks; auto& [track, playback] : tracks)
        playback->ResumeWaiters();
}
}
