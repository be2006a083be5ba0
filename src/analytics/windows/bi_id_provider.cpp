/*
 * Finds the reporting name of a window by asking the registered decorators which one applies.
 * Decorators are kept as bare pointers, so each must be unregistered before it is destroyed.
 */
#include "analytics/windows/bi_id_provider.h"

#include "engine/base/log.h"

namespace velmora
{
void BiIdProvider::RegisterProviderDecorator(IBiIdProvider& decorator)
{
    // Without this, a decorator registered twice would count as two in GetBiId.
    UnregisterProviderDecorator(decorator);
    _decorators.push_back(&decorator);
}

void BiIdProvider::UnregisterProviderDecorator(IBiIdProvider& decorator)
{
    std::erase(_decorators, &decorator);
}

std::string BiIdProvider::GetBiId(const std::string& windowId) const
{
    const IBiIdProvider* applicable = nullptr;
    for (auto* decorator : _decorators)
    {
        if (!decorator->IsApplicable(windowId))
            continue;
        // The search goes on after a match to notice a second one, in which case neither name is
        // used.
        if (applicable)
        {
            LogError("Multiple decorations not supported windowId={}", windowId);
            return windowId;
        }
        applicable = decorator;
    }
    return applicable ? applicable->GetBiId(windowId) : windowId;
}
}
