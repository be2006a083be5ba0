#pragma once

#include "engine/animation/clip_playback.h"

#include <map>

namespace engine
{
// A character made of parts: the objects below it are its bones, so what should follow one hangs on it. It moves by
// named clips, on several tracks at once; where two of them move the same, the higher one is seen. A template says:
//
//     "Skeleton": {"animations": {"Idle": "diz/idle", "Throw": "diz/throw"}, "animation": "Idle", "loop": true}
class Skeleton : public Component
{
public:
    static void Describe(Fields<Skeleton>& fields);

    // A text among the events of its clips.
    Event<const std::string&> EventFired;

    // It takes the track from what was there. One that doesn't exist is logged, and over at once.
    std::shared_ptr<ClipPlayback> SetAnimation(int track, const std::string& name, bool loops);
    // Until it comes to its end, for the first time if it loops, or another one takes the track.
    Task<> PlayAsync(const std::string& name, int track = 0, bool loops = false, CancellationToken token = {});
    // On the first track, looping or not as the template says.
    void SetAnimation(const std::string& name) { SetAnimation(0, name, _loops); }
    const std::string& AnimationName() const { return _animation; }
    bool Loops() const { return _loops; }

    // Nothing when the track is free.
    ClipPlayback* Current(int track) const;
    // Its bones go back to where they belong, in so many seconds.
    void SetEmptyAnimation(int track, float mixSeconds = 0);
    // Its bones stay where they are.
    void ClearTrack(int track);
    void SetToSetupPose() { _pose.PutBack(); }

    float TimeScale() const { return _timeScale; }
    void SetTimeScale(float scale) { _timeScale = scale; }

protected:
    void Awake() override;
    void Update() override;
    void OnDisable() override;

private:
    std::shared_ptr<ClipPlayback> Begin(int track, Clip clip, bool loops, float mixSeconds);

    OrderedMap<std::string, Clip> _animations;
    std::string _animation;
    bool _loops = true;
    float _timeScale = 1;
    float _mix = 0; // seconds for one animation to turn into the next

    Pose _pose;
    std::map<int, std::shared_ptr<ClipPlayback>> _tracks;
};
}
