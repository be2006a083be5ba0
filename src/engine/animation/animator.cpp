/*
 * Moves an object between its states and plays the clip of each. Update first advances the clip
 * and then takes at most one transition that is due; Play skips the conditions, and both end in
 * Enter, which swaps the playback. Disabling forgets the state, triggers and values, so the next
 * enabling begins with the first state.
 */
#include "engine/animation/animator.h"

#include "engine/base/log.h"
#include "engine/tasks/time.h"

#include <algorithm>

namespace engine
{
namespace
{
const RegisterComponent<Animator> AnimatorRegistered;
}

void Animator::State::Describe(Fields<State>& fields)
{
    fields("clip", &State::clip)("speed", &State::speed);
}

void Animator::Transition::Describe(Fields<Transition>& fields)
{
    fields("from", &Transition::from)("to", &Transition::to)("mix", &Transition::mix);
    fields("trigger", &Transition::trigger)("flag", &Transition::flag)("is", &Transition::is);
    fields("integer", &Transition::integer)("equals", &Transition::equals);
}

void Animator::Describe(Fields<Animator>& fields)
{
    fields("states", &Animator::_states)("transitions", &Animator::_transitions)("speed", &Animator::_speed);
}

void Animator::Awake()
{
    // Enter looks a state up without checking that it was found, so a wrong name has to be caught
    // here. An empty "from" stands for any state.
    for (auto& transition : _transitions)
        if (!_states.Contains(transition.to) || (!transition.from.empty() && !_states.Contains(transition.from)))
            throw std::runtime_error(
                fmt::format("its animator can't go from state \"{}\" to state \"{}\"", transition.from, transition.to));
}

void Animator::OnEnable()
{
    // A state that Play has already entered by now is kept.
    if (!_playback && !_states.empty())
        Enter(_states.begin()->first, 0, 0);
}

void Animator::OnDisable()
{
    _state.clear();
    _triggers.clear();
    _values.clear();
    // The member is emptied before End runs, so whoever that wakes finds an animator that plays
    // nothing.
    if (auto playback = std::exchange(_playback, nullptr))
        playback->End();
}

void Animator::Play(const std::string& state, float normalizedTime)
{
    if (_states.Contains(state))
        Enter(state, normalizedTime, 0);
    else
        LogError("The animator of \"{}\" has no state \"{}\"", Object().Path(), state);
}

Task<> Animator::PlayAsync(const std::string& state, CancellationToken token)
{
    Play(state);
    return _playback ? _playback->WaitForEnd(std::move(token)) : DoneTask();
}

void Animator::Enter(const std::string& state, float normalizedTime, float mix)
{
    if (!_state.empty())
        Tell(Object().Path(), StateLeft, _state);
    const State& settings = *_states.Find(state);
    auto playback = std::make_shared<ClipPlayback>(*this, _pose, settings.clip, settings.clip->loops, EventFired);
    playback->SetSpeed(settings.speed);
    // The new clip takes over from the running one, over mix seconds. With none running, the pose
    // is put back instead.
    if (_playback)
        playback->TakeOver(*_playback, mix);
    else
        _pose.PutBack();
    playback->SetTime(normalizedTime * playback->Seconds());
    // The old playback is kept until the new state is set and told. Code that waited for its end
    // thus goes on in the new state.
    auto last = std::exchange(_playback, playback);
    _state = state;
    Tell(Object().Path(), StateEntered, state);
    if (last)
        last->End();
}

void Animator::SetTrigger(const std::string& name)
{
    if (std::ranges::none_of(_transitions, [&](auto& one) { return one.trigger == name; }))
        LogWarning("The animator of \"{}\" has no trigger \"{}\"", Object().Path(), name);
    _triggers.insert(name);
}

void Animator::Update()
{
    // A clip's events can change the state or hide the object while this advances. The local
    // pointer keeps the playback alive through that, and the member is looked at again afterwards.
    if (auto playback = _playback)
        playback->Advance(Time::Delta * _speed);
    if (!_playback)
        return;
    // The first one due wins, so their order in the template is their priority.
    auto next = std::ranges::find_if(_transitions, [this](auto& one) { return IsDue(one); });
    if (next == _transitions.end())
        return;
    // Used up before Enter, so a listener that sets the same trigger again there isn't undone.
    _triggers.erase(next->trigger);
    Enter(next->to, 0, next->mix);
}

bool Animator::IsDue(const Transition& transition) const
{
    // The names are bound by position and have to follow the order of Transition's members.
    auto& [from, to, trigger, flag, is, integer, equals, mix] = transition;
    // Only a trigger begins the same state anew.
    if ((!from.empty() && from != _state) || (trigger.empty() && to == _state))
        return false;
    // With no condition at all, it waits for the clip to be over.
    if (trigger.empty() && flag.empty() && integer.empty())
        return NormalizedTime() >= 1;
    // All conditions that are given have to hold. Flags and integers share one map, and a name
    // never set counts as 0: "equals": 0 holds from the start, and so does "is": false.
    return (trigger.empty() || _triggers.contains(trigger)) && (flag.empty() || Value(flag) == is) &&
           (integer.empty() || Value(integer) == equals);
}

int Animator::Value(const std::string& name) const
{
    auto value = _values.find(name);
    return value == _values.end() ? 0 : value->second;
}
}
