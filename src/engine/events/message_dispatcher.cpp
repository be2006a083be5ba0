#include "engine/events/message_dispatcher.h"

#include "engine/tasks/waits.h"

#include <algorithm>
#include <map>

namespace engine
{
namespace
{
std::map<std::string, Event<const Message&>, std::less<>> events;
CancellationSource pending;
}

Event<const Message&>& MessageDispatcher::EventOf(std::string_view name)
{
    auto at = events.find(name);
    return at != events.end() ? at->second : events[std::string(name)];
}

void MessageDispatcher::AddListener(std::string_view name, const void* key,
                                    std::function<void(const Message&)> callback)
{
    EventOf(name).Add(key, std::move(callback));
}

void MessageDispatcher::RemoveListener(std::string_view name, const void* key)
{
    EventOf(name).Remove(key);
}

bool MessageDispatcher::HasListeners(std::string_view name)
{
    return EventOf(name).HasListeners();
}

bool MessageDispatcher::AnyEvent(const std::function<bool(const Event<const Message&>&)>& test)
{
    return std::ranges::any_of(events, [&](auto& named) { return test(named.second); });
}

void MessageDispatcher::Send(Message message, float delay)
{
    if (delay > 0)
        Forget(SendLaterAsync(std::move(message), delay, pending.Token()));
    else
        EventOf(message.Name()).Raise(message);
}

Task<> MessageDispatcher::SendLaterAsync(Message message, float delay, CancellationToken token)
{
    co_await Delay(delay, token);
    EventOf(message.Name()).Raise(message);
}

// The events themselves stay: one of them may be calling right now.
void MessageDispatcher::ClearListeners()
{
    for (auto& [name, event] : events)
        event.Clear();
}

void MessageDispatcher::ClearMessages()
{
    std::exchange(pending, CancellationSource()).Cancel();
}
}
