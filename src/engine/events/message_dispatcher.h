#pragma once

#include "engine/base/type_name.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"

#include <any>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine
{
// What the listeners of a named message receive.
class Message
{
public:
    explicit Message(std::string name, std::any data = {})
        : _name(std::move(name))
        , _data(std::move(data))
    {
    }

    const std::string& Name() const { return _name; }
    bool HasData() const { return _data.has_value(); }

    // What was sent with it.
    template <class T>
    const T& Data() const
    {
        if (auto* data = std::any_cast<T>(&_data))
            return *data;
        throw std::runtime_error("The message " + _name + " brings no " + std::string(TypeName<T>()));
    }

private:
    std::string _name;
    std::any _data;
};

// The game's moments by name, for whoever wants to hear them, wherever it lives. Listeners run inside the call that
// sends, in the order in which they were added. Every one hears; then the first error reaches the sender.
//
//     MessageDispatcher::AddListener("LevelFinished", this, &LivesController::OnLevelFinished);
//     MessageDispatcher::SendMessageData("LevelFinished", LevelFinishedMessagePayload{true});
//
//     void LivesController::OnLevelFinished(const Message& message)    // or without the parameter
class MessageDispatcher
{
public:
    template <class T, class Method>
    static void AddListener(std::string_view name, T* listener, Method method)
    {
        EventOf(name).Add(listener, method);
    }
    template <class T, class Method>
    static void RemoveListener(std::string_view name, T* listener, Method method)
    {
        EventOf(name).Remove(listener, method);
    }
    // For callers without an object of their own.
    static void AddListener(std::string_view name, const void* key, std::function<void(const Message&)> callback);
    static void RemoveListener(std::string_view name, const void* key);
    static bool HasListeners(std::string_view name);
    // Under any name.
    template <class T, class Method>
    static bool IsListening(T* listener, Method method)
    {
        return AnyEvent([&](const Event<const Message&>& event) { return event.Has(listener, method); });
    }

    // After `delay` seconds of game time; at once without one.
    static void SendMessage(std::string name, float delay = 0) { Send(Message(std::move(name)), delay); }
    template <class T>
    static void SendMessageData(std::string name, T data, float delay = 0)
    {
        Send(Message(std::move(name), std::move(data)), delay);
    }

    static void ClearListeners();
    // Those that were sent with a delay and haven't arrived.
    static void ClearMessages();

private:
    static bool AnyEvent(const std::function<bool(const Event<const Message&>&)>& test);
    static Event<const Message&>& EventOf(std::string_view name);
    static void Send(Message message, float delay);
    static Task<> SendLaterAsync(Message message, float delay, CancellationToken token);
};
}
