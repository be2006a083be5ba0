/*
 * Finds a clip's targets below the player's object and plays the clip on them: tracks set numbers,
 * moments change fields, call functions or raise events when their time has come. A player builds
 * it, calls TakeOver if another clip went before, then SetTime, then Advance once a frame.
 * _doneUntil, shared by SetTime, Advance and RunMoments, marks which moments are done.
 */
#include "engine/animation/clip_playback.h"

#include "engine/base/log.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

#include <algorithm>

namespace engine
{
namespace
{
// The sum of many frame times falls short of a round number by a hair.
constexpr float Hair = 1e-5f;
}

ClipPlayback::ClipPlayback(Component& player, Pose& pose, Clip clip, bool loops, const Events& events)
    : _player(player)
    , _clip(std::move(clip))
    , _loops(loops && _clip.Seconds() > 0)
    , _events(events)
    , _startedIn(Time::Frame)
{
    auto find = [&](const ClipTarget& target) -> std::shared_ptr<PoseValue>
    {
        try
        {
            return pose.Find(player.Object(), target);
        }
        catch (const std::exception& error)
        {
            LogError("{}: \"{}\" below \"{}\": {}", _clip->file, target.path, player.Object().Path(), error.what());
            return nullptr;
        }
    };
    // The pointers to curves and moments hold because _clip shares ownership of the content.
    for (auto& track : _clip->tracks)
        if (auto value = find(track.target))
            _moving.push_back({std::move(value), &track.curve});
    for (auto& moment : _clip->moments)
        if (moment.target.part == ClipTarget::Event)
            _changing.push_back({nullptr, &moment});
        else if (auto value = find(moment.target))
            _changing.push_back({std::move(value), &moment});
}

void ClipPlayback::TakeOver(const ClipPlayback& last, float mixSeconds)
{
    // Comparing pointers is enough because a Pose gives the same PoseValue for the same target;
    // both playbacks must come from one Pose.
    auto isIn = [](const auto& list, const auto& value)
    { return std::ranges::any_of(list, [&](auto& one) { return one.value == value; }); };
    for (auto& moving : last._moving)
        if (!isIn(_moving, moving.value))
            _moving.push_back({moving.value, nullptr});
    for (auto& changing : last._changing)
        if (changing.value && !isIn(_changing, changing.value))
            changing.value->PutBack();
    // Must be read before the new clip shows anything, or the mix would start from its own pose.
    for (auto& moving : _moving)
        if (moving.value->IsThere())
            moving.from = moving.value->Number();
    _mixSeconds = mixSeconds;
}

float ClipPlayback::NormalizedTime() const
{
    return _rounds + (Seconds() > 0 ? _time / Seconds() : 1);
}

void ClipPlayback::SetTime(float seconds)
{
    _time = _loops ? std::fmod(seconds, Seconds()) : std::min(seconds, Seconds());
    // At 0 the mark is -1, so a moment at time 0 still happens in the first Advance that moves on.
    // After a jump to 0.5, one at 0.5 counts as done.
    _doneUntil = _time > 0 ? _time : -1;
    for (auto& [value, moment] : _changing)
        if (value && moment->time <= _time && !moment->target.IsCall())
            Run({value, moment});
    Show();
}

void ClipPlayback::Show()
{
    // With 0.05 of 0.2 seconds mixed the share is 0.25, a quarter of the way from the old number.
    // Without a mix it is 1 at once.
    float share = _mixed < _mixSeconds ? _mixed / _mixSeconds : 1;
    for (auto& [value, curve, from] : _moving)
        if (value->IsThere())
        {
            float number = curve ? curve->At(_time) : value->NumberBefore();
            value->SetNumber(share < 1 ? value->Between(from, number, share) : number);
        }
    // What is back in its place is free for others to move.
    if (share == 1)
        std::erase_if(_moving, [](auto& moving) { return !moving.curve; });
}

void ClipPlayback::Advance(float seconds)
{
    // In the frame in which it began it stands at its beginning.
    if (_startedIn == Time::Frame || (_isOver && _mixed >= _mixSeconds))
        return;
    // The mix goes by the seconds given, whatever _speed is.
    _mixed += seconds;
    if (_isOver)
        return Show();

    float time = _time + seconds * _speed;
    // In a looping clip of 2 seconds, 2.1 leads to 0.1, while 1.999995 already counts as the end
    // and leads to 0.
    bool isAtEnd = time >= Seconds() - Hair;
    if (!isAtEnd)
        _time = time;
    else if (_loops)
        _time = std::max(0.0f, std::fmod(time + Hair, Seconds()) - Hair);
    else
        _time = Seconds();
    Show();

    // What it calls may end it.
    auto keep = shared_from_this();
    if (isAtEnd)
    {
        // First the rest of this round; then the mark returns to -1, and the last call runs what
        // the new round has already passed.
        RunMoments(Seconds());
        if (_isOver)
            return;
        if (!_loops)
            return End();
        _rounds++;
        _doneUntil = -1;
        ResumeWaiters();
    }
    RunMoments(_time);
}

void ClipPlayback::RunMoments(float until)
{
    // The windows don't overlap: with until at 0.4, a moment at 0.400005 runs now, and the next
    // window begins after 0.40001.
    float after = std::exchange(_doneUntil, until + Hair);
    for (auto& changing : _changing)
        if (!_isOver && changing.moment->time > after && changing.moment->time <= until + Hair)
            Run(changing);
}

// One that fails must not keep the next from happening: somebody may wait for it.
void ClipPlayback::Run(const Changing& changing)
{
    auto& [value, moment] = changing;
    try
    {
        if (!value)
            _events.Raise(moment->value.As<std::string>());
        else if (value->IsThere())
            value->Change(moment->value);
    }
    catch (...)
    {
        LogError("{}, at {}: {}", _clip->file, moment->time, Describe(std::current_exception()));
    }
}

void ClipPlayback::End()
{
    // Set before the waiters resume, so that they find it over.
    _isOver = true;
    ResumeWaiters();
}

Task<> ClipPlayback::WaitForEnd(CancellationToken token) const
{
    bool isShown = _player && _player->IsEnabled() && _player->Object().IsActive();
    return isShown ? WaitFor(_end.Task(), std::move(token)) : DoneTask();
}
}
