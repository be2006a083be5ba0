/*
 * Plays tweens and callbacks along one common time line. The methods of Sequence only hand on to
 * the shared SequenceState, which keeps its items sorted by their beginning. When it is shown, it
 * turns loop and part into a time, and GoTo walks the items forward or back to it. The tweens in
 * it are taken off their own clock and are shown by ShowAt instead.
 */
#include "engine/tweens/sequence.h"

#include "engine/tweens/tween_state.h"

namespace engine
{
namespace
{
// Parts of the whole time, counted back into seconds, fall short of a round number by a hair.
constexpr double Hair = 1e-5;
}

class detail::SequenceState : public TweenState
{
public:
    explicit SequenceState(const TweenOwner& owner)
        : TweenState(owner, 0)
    {
        // The base would slow down towards the end, but the time of a sequence passes evenly
        // unless it is given an ease.
        ease = Ease::Linear;
    }

    void Append(std::shared_ptr<TweenState> tween) { Insert(seconds, std::move(tween)); }
    void Join(std::shared_ptr<TweenState> tween) { Insert(_lastAt, std::move(tween)); }
    void Insert(double at, std::shared_ptr<TweenState> tween)
    {
        if (tween->loops < 0)
            throw std::logic_error("A sequence would never come to the end of an endless tween");
        // Refuses a tween that is already in a sequence, has ended or is waited for, before
        // anything is changed here.
        tween->Take();
        // The members are filled in their order, so the length is read before the pointer is moved
        // away. It is fixed here: a delay set on the tween later doesn't change it.
        Add({.at = at, .length = tween->delay + tween->FullSeconds(), .tween = std::move(tween)});
    }
    void Wait(double time)
    {
        // A Join after a wait begins with the wait: after 1 second of tweens and Wait(0.5) it
        // begins at 1, an Append at 1.5.
        _lastAt = seconds;
        seconds += time;
    }
    void Call(std::move_only_function<void()> callback) { Add({.at = seconds, .callback = std::move(callback)}); }

private:
    struct Item
    {
        double at = 0;
        double length = 0;
        std::shared_ptr<TweenState> tween{};
        std::move_only_function<void()> callback{};
        double shown = -1; // how far into it we are; less than zero: not there yet
    };

    void Add(Item item)
    {
        _lastAt = item.at;
        seconds = std::max(seconds, item.at + item.length);
        auto next = std::ranges::upper_bound(_items, item.at, {}, &Item::at);
        _items.insert(next, std::move(item));
    }

    void Show(int loopNumber, float part) override
    {
        // Loops passed since the last call are played out first. If a long frame leads from loop 0
        // to loop 2, loops 0 and 1 are each brought to their end before loop 2 is shown.
        for (; _loopNumber < loopNumber; _loopNumber++)
        {
            bool leadsBack = loop == Loop::Yoyo && _loopNumber % 2 == 1;
            GoTo(leadsBack ? 0 : seconds);
            if (loop == Loop::Restart)
                GoTo(0);
            else if (loop == Loop::Incremental)
                GoOnFromHere();
        }
        _loopNumber = loopNumber;
        GoTo(Eased(part) * seconds);
    }

    void GoTo(double time)
    {
        // Forward goes in the order of time and back in the reverse, so where two tweens change
        // the same thing, the earlier one has the last word on the way back. An equal time counts
        // as forward; that is how items at 0 begin.
        if (time >= _time)
            for (std::size_t i = 0; i < _items.size() && _items[i].at <= time + Hair; i++)
                Forward(_items[i], std::max(0.0, time - _items[i].at));
        else
            for (std::size_t i = _items.size(); i-- > 0;)
                Back(_items[i], time - _items[i].at);
        _time = time;
    }

    void Forward(Item& item, double time)
    {
        // A callback has length 0 and is shown at -1 until it runs, so it isn't called again until
        // Back or GoOnFromHere resets it.
        if (item.shown >= item.length || !IsRunning())
            return;
        item.shown = std::min(time, item.length);
        if (item.callback)
            item.callback();
        else if (item.tween->ShowAt(item.shown))
        {
            // ShowAt may report the end a hair early. Without this line the next frame would call
            // onComplete a second time.
            item.shown = item.length;
            if (item.tween->onComplete)
                item.tween->onComplete();
        }
    }

    // Callbacks are for the way forward.
    void Back(Item& item, double time)
    {
        if (item.shown < 0 || time >= item.shown)
            return;
        item.shown = time > 0 ? time : -1;
        if (item.tween)
            item.tween->ShowAt(std::max(time, 0.0));
    }

    void GoOnFromHere()
    {
        // Each tween reads its starting value anew, so the next loop builds on what this one has
        // reached.
        for (Item& item : _items)
        {
            item.shown = -1;
            if (item.tween)
                item.tween->BeginAnew();
        }
        _time = 0;
    }

    std::vector<Item> _items; // by their times
    double _lastAt = 0;
    double _time = 0;
    int _loopNumber = 0;
};

Sequence::Sequence(const TweenOwner& owner)
    : Tween(Start(std::make_shared<detail::SequenceState>(owner)))
{
}

detail::SequenceState& Sequence::State() const
{
    return static_cast<detail::SequenceState&>(*_state);
}

Sequence Sequence::Append(const Tween& tween) const
{
    State().Append(Of(tween));
    return *this;
}

Sequence Sequence::Join(const Tween& tween) const
{
    State().Join(Of(tween));
    return *this;
}

Sequence Sequence::Insert(float at, const Tween& tween) const
{
    State().Insert(at, Of(tween));
    return *this;
}

Sequence Sequence::Wait(float seconds) const
{
    State().Wait(seconds);
    return *this;
}

Sequence Sequence::Call(std::move_only_function<void()> callback) const
{
    State().Call(std::move(callback));
    return *this;
}
}
