#include "foundation/messaging/message_dispatcher_ex.h"

#include "engine/tasks/waits.h"

namespace velmora
{
Disposable MessageDispatcherEx::AddListenerOnce(std::string messageType, std::function<void()> handler)
{
    auto key = std::make_shared<char>();
    MessageDispatcher::AddListener(messageType, key.get(),
                                   [messageType, handler = std::move(handler), key = key.get()](const Message&)
                                   {
                                       handler();
                                       MessageDispatcher::RemoveListener(messageType, key);
                                   });
    return Disposable([messageType, key] { MessageDispatcher::RemoveListener(messageType, key.get()); });
}

Task<> MessageDispatcherEx::WaitMessageFired(std::string messageType, CancellationToken token)
{
    bool fired = false;
    MessageDispatcher::AddListener(messageType, &fired, [&fired](const Message&) { fired = true; });
    Disposable listening([&] { MessageDispatcher::RemoveListener(messageType, &fired); });
    co_await WaitUntil([&fired] { return fired; }, token);
}

std::string MessageDispatcherEx::EnumMessageName(std::string_view type, std::string_view value)
{
    std::string name;
    for (char c : type)
        if (c != ':')
            name += c;
        else if (name.back() != '.')
            name += '.';
    return name + ":" + std::string(value);
}
}
