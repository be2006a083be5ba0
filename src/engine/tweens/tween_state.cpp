/*
 * Turns the time on a clock into a loop and a part of it, and sees to it that a tween ends only
 * once. Step asks ShowAt, which calls Begin before the first Show; reaching the end leads to
 * Finish, anything else that ends it to Kill. Both wake whoever waits.
 */
#include "engine/tweens/tween_state.h"

#include "engine/tasks/time.h"

#include <limits>

namespace engine::detail
{
namespace
{
// The sum of many frame times falls short of a round number by a hair.
constexpr double Hair = 1e-6;
}

void TweenState::SetClock(TimeKind clock)
{
    _clock = clock == TimeKind::Game ? &Time::Now : &Time::RealNow;
    _startedAt = *_clock;
}

double TweenState::FullSeconds() const
{
    // With infinity the test for the end in ShowAt is never met.
    return loops < 0 ? std::numeric_limits<double>::infinity() : seconds * loops;
}

void TweenState::Take()
{
    if (!IsFree() || _end)
        throw std::logic_error("Only a new tween that nobody waits for can become part of a sequence");
    _isTaken = true;
}

void TweenState::Step()
{
    if (!IsRunning())
        Kill();
    else if (ShowAt(*_clock - _startedAt))
        Finish();
}

bool TweenState::ShowAt(double time)
{
    if (!IsRunning())
        return false;
    time -= delay;
    // Holds back only until it has begun. Later a sequence may go back to a time before the delay,
    // and then the start must be shown.
    if (time < -Hair && !_hasBegun)
        return false;
    if (!std::exchange(_hasBegun, true))
        Begin();

    bool isOver = time >= FullSeconds() - Hair;
    // With 0.5 seconds, 3 loops and time 0.7 this is 1.4: loop 1, part 0.4, which Yoyo shows as
    // 0.6. At the end it is the last loop with part 1, not a further loop with part 0.
    double loopsDone = isOver || seconds == 0 ? 0 : std::max(time, 0.0) / seconds;
    _loopNumber = isOver ? loops - 1 : static_cast<int>(loopsDone);
    float part = isOver || seconds == 0 ? 1 : static_cast<float>(loopsDone - _loopNumber);
    Show(_loopNumber, loop == Loop::Yoyo && _loopNumber % 2 == 1 ? 1 - part : part);
    return isOver;
}

float TweenState::Eased(float part) const
{
    return curve ? curve.At(part) : engine::Eased(ease, part);
}

void TweenState::Complete()
{
    if (!IsRunning())
        return Kill();
    // Gives an endless tween a last loop, the present one, so that FullSeconds is finite below.
    if (loops < 0)
        loops = _loopNumber + 1;
    ShowAt(delay + FullSeconds());
    Finish();
}

void TweenState::Finish()
{
    // Set before the callback runs, so a callback that completes or kills this same tween changes
    // nothing.
    if (std::exchange(_hasEnded, true))
        return;
    // Whatever the callback does, who waits for the tween goes on.
    Disposable resume([this] { Resume(); });
    if (auto callback = std::move(onComplete))
        callback();
}

void TweenState::Kill()
{
    if (std::exchange(_hasEnded, true))
        return;
    onComplete = nullptr;
    Resume();
}

void TweenState::Rewind()
{
    // Before Begin there is no starting value to put back.
    if (_hasBegun && IsRunning())
        Show(0, 0);
    Kill();
}

void TweenState::Resume()
{
    if (_end)
        _end->SetResult();
}

Task<> TweenState::WaitForEnd()
{
    if (_hasEnded)
        return DoneTask();
    if (_isTaken)
        throw std::logic_error("A tween in a sequence can't be waited for: wait for the sequence");
    // One source serves all who wait, and from now on Take refuses the tween.
    if (!_end)
        _end.emplace();
    return _end->Task();
}
}
