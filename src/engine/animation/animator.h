#pragma once

#include "engine/animation/clip_playback.h"

#include <map>
#include <set>

namespace engine
{
// Plays the clips of an object by what the object is doing. It is always in one of its states, and goes to another
// when the game sets what a transition waits for, or when a clip is over. A template says:
//
//     "Animator": {
//         "states": {"Idle": {"clip": "cannon/idle"}, "Shoot": {"clip": "cannon/shoot", "speed": 2}},
//         "transitions": [
//             {"to": "Shoot", "trigger": "Shoot"},                   // from any state
//             {"from": "Shoot", "to": "Idle"},                       // when its clip is over
//             {"from": "Idle", "to": "Fly", "flag": "IsFlying"},     // "is": false for the opposite
//             {"to": "Blue", "trigger": "Change", "integer": "Color", "equals": 1, "mix": 0.2}
//         ]
//     }
//
// Whenever it is shown it begins anew, with the first state. What a state's clip doesn't change goes back to how it
// was before any clip.
class Animator : public Component
{
public:
    static void Describe(Fields<Animator>& fields);

    Event<const std::string&> EventFired; // a text among a clip's events
    Event<const std::string&> StateEntered;
    Event<const std::string&> StateLeft; // NormalizedTime() is still that of the state

    // Goes there at once, anywhere in its clip: 0.5 is the middle.
    void Play(const std::string& state, float normalizedTime = 0);
    // Until the state's clip is over for the first time or the state is left.
    Task<> PlayAsync(const std::string& state, CancellationToken token = {});
    const std::string& CurrentState() const { return _state; }
    float NormalizedTime() const { return _playback ? _playback->NormalizedTime() : 0; }

    // A trigger waits until a transition uses it up.
    void SetTrigger(const std::string& name);
    void ResetTrigger(const std::string& name) { _triggers.erase(name); }
    void SetBool(const std::string& name, bool value) { _values[name] = value; }
    void SetInteger(const std::string& name, int value) { _values[name] = value; }

    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }

protected:
    void Awake() override;
    void OnEnable() override;
    void Update() override;
    void OnDisable() override;

private:
    struct State
    {
        Clip clip;
        float speed = 1;
        static void Describe(Fields<State>& fields);
    };
    struct Transition
    {
        std::string from;
        std::string to;
        std::string trigger;
        std::string flag;
        bool is = true;
        std::string integer;
        int equals = 0;
        float mix = 0; // seconds for the one clip to turn into the other
        static void Describe(Fields<Transition>& fields);
    };

    bool IsDue(const Transition& transition) const;
    int Value(const std::string& name) const;
    void Enter(const std::string& state, float normalizedTime, float mix);

    OrderedMap<std::string, State> _states;
    std::vector<Transition> _transitions;
    float _speed = 1;

    std::set<std::string> _triggers;
    std::map<std::string, int> _values; // flags and integers
    std::string _state;
    Pose _pose;
    std::shared_ptr<ClipPlayback> _playback;
};
}
