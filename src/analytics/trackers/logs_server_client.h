#pragma once

#include "foundation/http/http_client.h"
#include "services/logs_server.h"

namespace velmora
{
// The way to the logs server. An environment without one, whose address is "local", gets the stand-in.
class LogsServerClient : public IHttpClient
{
public:
    LogsServerClient(IHttpClient& web, services::LogsServer& standIn)
        : _web(web)
        , _standIn(standIn)
    {
    }
    Task<HttpResponse> Get(std::string url, RequestOptions options, CancellationToken token) override
    {
        return _web.Get(std::move(url), std::move(options), std::move(token));
    }
    Task<HttpResponse> Post(std::string url, std::string bodyString, RequestOptions options,
                            CancellationToken token) override;

private:
    IHttpClient& _web;
    services::LogsServer& _standIn;
};
}
