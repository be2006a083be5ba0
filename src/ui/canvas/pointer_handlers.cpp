#include "ui/canvas/pointer_handlers.h"

#include "engine/scene/settings.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<PointerDownHandler> PointerDownHandlerRegistered;
const RegisterComponent<PointerUpHandler> PointerUpHandlerRegistered;

void InvokeAll(const AuthoredEvent& event)
{
    for (auto& call : event)
        call.Invoke();
}
}

void AuthoredCall::Describe(Fields<AuthoredCall>& fields)
{
    fields("target", &AuthoredCall::target)("component", &AuthoredCall::component);
    fields("function", &AuthoredCall::function);
}

void AuthoredCall::Invoke() const
{
    for (auto& one : target->Components())
        if (one->Type().name == component)
            for (auto& field : one->Type().fields)
                if (field.isCall && field.name == function)
                {
                    detail::NoReferences linker;
                    return field.read(*one, FieldValue(Json(), linker));
                }
    throw std::runtime_error(fmt::format("\"{}\" has no {}.{} to call", target->Path(), component, function));
}

void PointerDownHandler::Describe(Fields<PointerDownHandler>& fields)
{
    fields("event", &PointerDownHandler::_event);
}

void PointerDownHandler::OnPointerDown(const PointerEvent&)
{
    InvokeAll(_event);
}

void PointerUpHandler::Describe(Fields<PointerUpHandler>& fields)
{
    fields("event", &PointerUpHandler::_event);
}

void PointerUpHandler::OnPointerUp(const PointerEvent&)
{
    InvokeAll(_event);
}
}
