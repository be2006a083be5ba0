#pragma once

#include "engine/animation/clip_playback.h"

namespace engine
{
// Shows one clip after another on its object, as it is told. What a clip has changed stays as it is.
class ClipPlayer : public Component
{
public:
    static void Describe(Fields<ClipPlayer>& fields);

    // A text among the clip's events.
    Event<const std::string&> EventFired;

    void SetClip(Clip clip) { _clip = std::move(clip); }
    // From its beginning, even when it plays already. When it is hidden it plays as soon as it is shown.
    void Play();
    // Until it ends, and for one that loops, until it ends for the first time; or until it is stopped.
    Task<> PlayAsync(CancellationToken token = {});
    void Stop();
    bool IsPlaying() const { return IsWorking() && _playback && !_playback->IsOver(); }
    void SetSpeed(float speed);

protected:
    void OnEnable() override;
    void Update() override;
    void OnDisable() override { Stop(); }

private:
    Clip _clip;
    bool _playOnAwake = true;
    float _speed = 1;
    std::shared_ptr<ClipPlayback> _playback;
};
}
