/*
 * Holds the four ways in which a service can misbehave and applies them to its requests. Each
 * object lists itself in Known while it lives, which is why it can't be copied.
 */
#include "services/service_switches.h"

#include "engine/tasks/waits.h"

#include <stdexcept>

namespace services
{
namespace
{
// Bits of one saved number: offline and slow are kept as 1 + 4 = 5. Changing a value would misread
// what was saved before.
enum : int
{
    Offline = 1,
    Fails = 2,
    Slow = 4,
    Silent = 8
};
}

ServiceSwitches::ServiceSwitches(std::string name)
    : _name(std::move(name))
{
    Known.push_back(this);
    int kept = Storage ? Storage->Get<int>(Key(), 0) : 0;
    isOffline = kept & Offline;
    fails = kept & Fails;
    isSlow = kept & Slow;
    isSilent = kept & Silent;
}

ServiceSwitches::~ServiceSwitches()
{
    std::erase(Known, this);
}

void ServiceSwitches::Save() const
{
    if (Storage)
        Storage->Set(Key(), isOffline * Offline + fails * Fails + isSlow * Slow + isSilent * Silent);
}

void ServiceSwitches::Check() const
{
    if (isOffline)
        throw std::runtime_error(_name + " can't be reached");
    if (fails)
        throw std::runtime_error(_name + " answers with an error");
}

engine::Task<> ServiceSwitches::WaitAsync(engine::CancellationToken token) const
{
    // The token is copied here because the wait below may need it too.
    if (isSlow)
        co_await engine::Delay(SlowSeconds, token, engine::TimeKind::Real);
    if (isSilent)
        co_await engine::WaitUntil([this] { return !isSilent; }, std::move(token));
}

engine::Task<> ServiceSwitches::CheckAsync(engine::CancellationToken token) const
{
    // Checked after the wait, so a switch changed meanwhile decides the answer.
    co_await WaitAsync(std::move(token));
    Check();
}
}
