#include "foundation/messaging/message_dispatcher_registrar.h"

#include "engine/scene/component_type.h"

#include <stdexcept>

namespace velmora
{
namespace
{
const RegisterComponent<MessageDispatcherRegistrar> MessageDispatcherRegistrarRegistered;
}

void MessageDispatcherRegistrar::AddAutoDisposedListener(SceneObject& object, std::string messageType, Handler handler)
{
    auto* registrar = object.Get<MessageDispatcherRegistrar>();
    if (!registrar)
        registrar = &object.Add<MessageDispatcherRegistrar>();
    registrar->Register(std::move(messageType), std::move(handler));
}

void MessageDispatcherRegistrar::Register(std::string messageType, Handler handler)
{
    auto [at, isNew] = _register.try_emplace(messageType);
    if (!isNew)
        throw std::invalid_argument(Object().Name() + " already listens to " + messageType);
    MessageDispatcher::AddListener(messageType, this, std::move(handler));
    at->second = Disposable([this, messageType] { MessageDispatcher::RemoveListener(messageType, this); });
}
}
