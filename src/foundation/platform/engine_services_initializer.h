#pragma once

#include "engine/container/lifecycle.h"
#include "engine/tasks/task.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
// Starts the online services that purchases need. Without them there is a game, but no shop.
class EngineServicesInitializer : public IInitializable
{
public:
    void Initialize() override { Forget(InitializeAsync()); }
    bool Initialized() const { return _initialized; }

private:
    Task<> InitializeAsync();

    bool _initialized = false;
    DravoLoggerOf<EngineServicesInitializer> _logger;
};
}
