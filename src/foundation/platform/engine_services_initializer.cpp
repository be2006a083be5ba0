#include "foundation/platform/engine_services_initializer.h"

#include "services/online_services.h"

namespace velmora
{
Task<> EngineServicesInitializer::InitializeAsync()
{
    try
    {
        co_await services::OnlineServices::StartAsync();
        _initialized = true;
    }
    catch (const std::exception& error)
    {
        _logger.Error("Initialize failed, error=\"{}\"", error.what());
    }
}
}
