#include "engine/base/disposable.h"

#include "engine/base/log.h"

namespace engine
{
// Leaving a scope has no way to report what the action threw.
void Disposable::DisposeQuietly() noexcept
{
    try
    {
        Dispose();
    }
    catch (...)
    {
        LogError("Giving back: {}", Describe(std::current_exception()));
    }
}
}
