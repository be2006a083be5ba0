#pragma once

#include "engine/tasks/waits.h"
#include "game.h"

#include <exception>
#include <optional>

namespace velmora
{
// One wait for something that an event tells. It ends in the update that follows, when whoever raised the event has
// done the rest of what it does then.
class EventWait
{
public:
    explicit EventWait(Event<>& event);
    ~EventWait();
    EventWait(const EventWait&) = delete;
    EventWait& operator=(const EventWait&) = delete;

    // Another event that ends it as well.
    EventWait& Or(Event<>& event);
    // Ends it with the error.
    EventWait& Unless(Event<std::exception_ptr>& failed);

    Task<> Wait(CancellationToken token);
    // Too late is a cancellation. Without a limit it waits as long as it takes.
    Task<> WaitOrCancel(std::optional<double> timeoutSeconds);
    // Too late is the error TimedOut.
    Task<> WaitOrFail(double timeoutSeconds);

private:
    void Check() const;

    Event<>* _event;
    Event<>* _other = nullptr;
    Event<std::exception_ptr>* _failed = nullptr;
    bool _isOver = false;
    std::exception_ptr _error;
};
}
