#pragma once

#include "engine/container/container.h"
#include "foundation/http/i_online_service.h"

namespace velmora
{
// Nobody asks whether there is a network: whoever misses something that the player can't go on without says so, and
// this turns it into one event for all.
class NetworkReachabilityController : public IInitializable
{
public:
    explicit NetworkReachabilityController(All<IOnlineService> services)
        : _services(std::move(services))
    {
    }

    Event<> ConnectivityIssueReceived;

    void Initialize() override
    {
        for (auto* service : _services)
            service->OnRequestFailed.Add(this, &NetworkReachabilityController::OnRequestFailed);
    }

private:
    void OnRequestFailed(const std::exception_ptr&, bool showNetworkIssuesErrorOnFail)
    {
        if (showNetworkIssuesErrorOnFail)
            ConnectivityIssueReceived();
    }

    All<IOnlineService> _services;
};
}
