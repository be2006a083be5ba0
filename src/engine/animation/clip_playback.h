#pragma once

#include "engine/animation/pose.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"

namespace engine
{
// A clip at work for one of the players.
class ClipPlayback : public std::enable_shared_from_this<ClipPlayback>
{
public:
    using Events = Event<const std::string&>;

    // What a clip names and the object lacks is logged, and the rest plays.
    ClipPlayback(Component& player, Pose& pose, Clip clip, bool loops, const Events& events);

    float Seconds() const { return _clip.Seconds(); }
    bool Loops() const { return _loops; }
    // How often it has come to its end, and how far it is on its way: 1.5 is the middle of the second round.
    float NormalizedTime() const;
    // Jumps there, past whatever would have been called or told until then.
    void SetTime(float seconds);
    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }

    // It has come to its end and doesn't loop, or something took its place.
    bool IsOver() const { return _isOver; }
    // Until it comes to its end for the first time. Nobody waits for ever: it counts as ended, too, when something
    // takes its place and when its player is hidden or destroyed.
    Task<> WaitForEnd(CancellationToken token = {}) const;

    // ---- For its player
    // What only the last clip changed goes back to how it was. For so many seconds the one turns into the other.
    void TakeOver(const ClipPlayback& last, float mixSeconds);
    void Advance(float seconds);
    void End();
    void ResumeWaiters() const { _end.SetResult(); }

private:
    struct Moving
    {
        std::shared_ptr<PoseValue> value;
        const Curve* curve; // none: it goes back to where it was
        float from = 0;     // while the last clip turns into this one
    };
    struct Changing
    {
        std::shared_ptr<PoseValue> value; // none: an event
        const Clip::Moment* moment;
    };

    void Show();
    void RunMoments(float until);
    void Run(const Changing& changing);

    Ref<Component> _player;
    Clip _clip;
    bool _loops;
    const Events& _events;
    std::vector<Moving> _moving;
    std::vector<Changing> _changing;
    float _speed = 1;
    int _rounds = 0;
    float _time = 0;
    float _doneUntil = -1; // moments up to this time
    float _mixSeconds = 0;
    float _mixed = 0;
    long _startedIn;
    bool _isOver = false;
    CompletionSource<> _end;
};
}
