#pragma once

#include "services/service_switches.h"

namespace services
{
// Stands in for the platform that accounts, saves in the cloud and analytics run on.
class CloudPlatform
{
public:
    ServiceSwitches switches{"Cloud platform"};

    // The name that the game has there.
    engine::Task<std::string> StartAsync()
    {
        co_await switches.CheckAsync();
        co_return "velmora";
    }
};
}
