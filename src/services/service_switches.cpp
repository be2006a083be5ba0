#include "services/service_switches.h"

#include "engine/tasks/waits.h"

#include <stdexcept>

namespace services
{
ServiceSwitches::ServiceSwitches(std::string name)
    : _name(std::move(name))
{
    Known.push_back(this);
}

ServiceSwitches::~ServiceSwitches()
{
    std::erase(Known, this);
}

void ServiceSwitches::Check() const
{
    if (isOffline)
        throw std::runtime_error(_name + " can't be reached");
    if (fails)
        throw std::runtime_error(_name + " answers with an error");
}

engine::Task<> ServiceSwitches::CheckAsync(engine::CancellationToken token) const
{
    if (isSlow)
        co_await engine::Delay(SlowSeconds, std::move(token), engine::TimeKind::Real);
    Check();
}
}
