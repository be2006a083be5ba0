#include "ui/event_wait.h"

#include "engine/tasks/time.h"

#include <fmt/format.h>

namespace velmora
{
EventWait::EventWait(Event<>& event)
    : _event(&event)
{
    event.Add(this, [this] { _isOver = true; });
}

EventWait::~EventWait()
{
    _event->Remove(this);
    if (_other)
        _other->Remove(this);
    if (_failed)
        _failed->Remove(this);
}

EventWait& EventWait::Or(Event<>& event)
{
    _other = &event;
    event.Add(this, [this] { _isOver = true; });
    return *this;
}

EventWait& EventWait::Unless(Event<std::exception_ptr>& failed)
{
    _failed = &failed;
    failed.Add(this,
               [this](std::exception_ptr error)
               {
                   _error = error;
                   _isOver = true;
               });
    return *this;
}

Task<> EventWait::Wait(CancellationToken token)
{
    co_await WaitUntil([this] { return _isOver; }, std::move(token));
    Check();
}

Task<> EventWait::WaitOrCancel(std::optional<double> timeoutSeconds)
{
    CancellationSource source;
    if (timeoutSeconds)
        source.CancelAfter(*timeoutSeconds);
    co_await Wait(source.Token());
}

Task<> EventWait::WaitOrFail(double timeoutSeconds)
{
    double end = Time::RealNow + timeoutSeconds;
    co_await WaitUntil([this, end] { return _isOver || Time::RealNow >= end; });
    if (!_isOver)
        throw TimedOut(fmt::format("Not raised within {} seconds", timeoutSeconds));
    Check();
}

void EventWait::Check() const
{
    if (_error)
        std::rethrow_exception(_error);
}
}
