#include "engine/events/signal_bus.h"

#include "engine/base/log.h"

namespace engine
{
SignalBus::SignalBus(Container& container)
    : _container(container)
    , _parent(container.Parent() ? container.Parent()->TryResolve<SignalBus>() : nullptr)
{
}

void SignalBus::Declare(const detail::Type& type, std::shared_ptr<detail::DeclaredSignal> signal)
{
    if (!_signals.emplace(&type, std::move(signal)).second)
        throw ContainerError(fmt::format("{} is declared twice in {}", type.name, _container.Path()));
}

const std::shared_ptr<detail::DeclaredSignal>& SignalBus::Find(const detail::Type& type) const
{
    for (auto* bus = this; bus; bus = bus->_parent)
        if (auto at = bus->_signals.find(&type); at != bus->_signals.end())
            return at->second;
    throw ContainerError(fmt::format("The signal {} isn't declared in {}", type.name, _container.Path()));
}

void SignalBus::Fire(const detail::Type& type, const void* signal)
{
    auto declared = Find(type);
    bool heard = false;
    detail::FirstError error;
    error.Catch([&] { declared->Raise(signal, heard); });
    for (auto& [interface, cast] : declared->interfaces)
        error.Catch([&] { Find(*interface)->Raise(cast(signal), heard); });
    if (!heard && !declared->mayBeUnheard)
        LogWarning("Nobody listens to {}", type.name);
    error.Throw();
}
}
