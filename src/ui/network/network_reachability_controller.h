#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/http/http_client.h"

namespace velmora
{
// Nobody asks whether there is a network: whoever misses something that the player can't go on without says so, and
// this turns it into one event for all.
class NetworkReachabilityController : public IInitializable
{
public:
    explicit NetworkReachabilityController(IHttpClient& httpClient)
        : _httpClient(httpClient)
    {
    }

    Event<> ConnectivityIssueReceived;

    void Initialize() override
    {
        _httpClient.OnRequestFailed.Add(this, &NetworkReachabilityController::OnRequestFailed);
    }

private:
    void OnRequestFailed(const std::exception_ptr&, bool showNetworkIssuesErrorOnFail)
    {
        if (showNetworkIssuesErrorOnFail)
            ConnectivityIssueReceived();
    }

    IHttpClient& _httpClient;
};
}
