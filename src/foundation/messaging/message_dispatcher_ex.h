#pragma once

#include "engine/base/enum_names.h"
#include "engine/events/message_dispatcher.h"
#include "engine/tasks/task.h"
#include "game.h"

#include <algorithm>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
// The game's own ways to use named messages: an enumeration's values as names, several names at once, hearing or
// awaiting a message once.
class MessageDispatcherEx
{
public:
    // A handler without arguments listens to one message at a time.
    template <class T, class Base>
    static void AddListener(std::string_view messageType, T* listener, void (Base::*handler)())
    {
        if (MessageDispatcher::IsListening(listener, handler))
            throw std::invalid_argument("A handler of " + std::string(messageType) + " is already listening");
        MessageDispatcher::AddListener(messageType, listener, handler);
    }
    template <class T, class Base>
    static void RemoveListener(std::string_view messageType, T* listener, void (Base::*handler)())
    {
        MessageDispatcher::RemoveListener(messageType, listener, handler);
    }

    template <class T, class Method>
    static void AddListeners(const std::vector<std::string>& messageTypes, T* listener, Method handler)
    {
        for (auto& messageType : messageTypes)
            MessageDispatcher::AddListener(messageType, listener, handler);
    }
    template <class T, class Method>
    static void RemoveListeners(const std::vector<std::string>& messageTypes, T* listener, Method handler)
    {
        for (auto& messageType : messageTypes)
            MessageDispatcher::RemoveListener(messageType, listener, handler);
    }

    // Hears the next message only, unless the handle is disposed before. A handler that fails keeps listening.
    [[nodiscard]] static Disposable AddListenerOnce(std::string messageType, std::function<void()> handler);

    // Ends in the first frame after the message was sent.
    static Task<> WaitMessageFired(std::string messageType, CancellationToken token = {});

    // ---- Messages named by an enumeration's value

    // "velmora.TutorialMessageTypes:LevelTutorialStepStarting"
    template <class E>
        requires std::is_enum_v<E>
    static std::string ToMessageName(E messageType)
    {
        return EnumMessageName(FullTypeName<E>(), EnumName(messageType));
    }
    template <class E, class T, class Method>
        requires std::is_enum_v<E>
    static void AddListener(E messageType, T* listener, Method handler)
    {
        MessageDispatcher::AddListener(ToMessageName(messageType), listener, handler);
    }
    template <class E, class T, class Method>
        requires std::is_enum_v<E>
    static void RemoveListener(E messageType, T* listener, Method handler)
    {
        MessageDispatcher::RemoveListener(ToMessageName(messageType), listener, handler);
    }
    template <class E>
        requires std::is_enum_v<E>
    static void SendMessage(E messageType, float delay = 0)
    {
        MessageDispatcher::SendMessage(ToMessageName(messageType), delay);
    }
    template <class E, class Data>
        requires std::is_enum_v<E>
    static void SendMessageData(E messageType, Data data, float delay = 0)
    {
        MessageDispatcher::SendMessageData(ToMessageName(messageType), std::move(data), delay);
    }
    template <class E>
        requires std::is_enum_v<E>
    static Task<> WaitMessageFired(E messageType, CancellationToken token = {})
    {
        return WaitMessageFired(ToMessageName(messageType), std::move(token));
    }

private:
    static std::string EnumMessageName(std::string_view type, std::string_view value);
};
}
