#pragma once

#include "engine/data/json.h"
#include "engine/outside/http.h"
#include "foundation/http/i_online_service.h"

#include <string>

namespace velmora
{
struct RequestOptions
{
    bool showNetworkIssuesErrorOnFail = false; // the player can't go on without it, and is told
    bool retryable = false;                    // asking twice does no harm
    double timeoutSeconds = 30;                // for all attempts together
    OrderedMap<std::string, std::string> headers = {};
};

// Talks to the game's servers. Only an answer that says "all is well" is a result; everything else is an error, and
// so is none in time.
class IHttpClient : public virtual IOnlineService
{
public:
    virtual Task<HttpResponse> Get(std::string url, RequestOptions options = {}, CancellationToken token = {}) = 0;
    // The body is JSON.
    virtual Task<HttpResponse> Post(std::string url, std::string bodyString, RequestOptions options = {},
                                    CancellationToken token = {}) = 0;

    // The answer as a T, which is read from JSON.
    template <class T>
    Task<T> Get(std::string url, RequestOptions options = {}, CancellationToken token = {})
    {
        auto response = co_await Get(std::move(url), std::move(options), std::move(token));
        co_return Json::Parse(response.body).template As<T>();
    }
    template <class T>
    Task<T> Post(std::string url, std::string bodyString, RequestOptions options = {}, CancellationToken token = {})
    {
        auto response = co_await Post(std::move(url), std::move(bodyString), std::move(options), std::move(token));
        co_return Json::Parse(response.body).template As<T>();
    }
};

class EngineWebRequestHttpClient : public IHttpClient
{
public:
    using IHttpClient::Get;
    using IHttpClient::Post;
    Task<HttpResponse> Get(std::string url, RequestOptions options, CancellationToken token) override;
    Task<HttpResponse> Post(std::string url, std::string bodyString, RequestOptions options,
                            CancellationToken token) override;

private:
    static constexpr int MaxRetries = 3;

    Task<HttpResponse> SendAsync(HttpRequest request, RequestOptions options, CancellationToken token);
};
}
