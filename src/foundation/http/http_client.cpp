/*
 * Sends requests with a time limit and optional retries. Get and Post only build the request;
 * SendAsync adds the caller's headers and runs the attempts. An unsuccessful status is turned into
 * an exception, so it takes the same path as a failed connection. After the last attempt the error
 * is announced, then thrown to the caller.
 */
#include "foundation/http/http_client.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
namespace
{
Task<HttpResponse> AttemptAsync(HttpRequest request, CancellationToken token)
{
    auto response = co_await Http::SendAsync(request, std::move(token));
    if (!response.IsSuccessful())
        throw std::runtime_error(fmt::format("{}: the server answers with status {}", request.url, response.status));
    co_return response;
}
}

Task<HttpResponse> EngineWebRequestHttpClient::Get(std::string url, RequestOptions options, CancellationToken token)
{
    return SendAsync({.url = std::move(url)}, std::move(options), std::move(token));
}

Task<HttpResponse> EngineWebRequestHttpClient::Post(std::string url, std::string bodyString, RequestOptions options,
                                                    CancellationToken token)
{
    HttpRequest request{.url = std::move(url), .method = HttpMethod::Post, .body = std::move(bodyString)};
    // Set before SendAsync adds the caller's headers, so a Content-Type among those replaces it.
    if (!request.body.empty())
        request.headers["Content-Type"] = "application/json; charset=UTF-8";
    return SendAsync(std::move(request), std::move(options), std::move(token));
}

Task<HttpResponse> EngineWebRequestHttpClient::SendAsync(HttpRequest request, RequestOptions options,
                                                         CancellationToken token)
{
    for (auto& [name, value] : options.headers)
        request.headers[name] = value;
    // One limit for all attempts together: of 10 seconds, a first attempt that fails after 7
    // leaves 3 for the rest.
    CancellationSource limited{token};
    limited.CancelAfter(options.timeoutSeconds);

    // Kept outside the loop because the last error is needed after its handler has ended.
    std::exception_ptr error;
    // Retries come on top of the first attempt: a MaxRetries of 2 would allow three. With 0 the
    // loop still runs once.
    int retriesLeft = options.retryable ? MaxRetries : 0;
    do
        try
        {
            // The request is copied, not moved, since a retry needs it again.
            co_return co_await AttemptAsync(request, limited.Token());
        }
        catch (...)
        {
            error = std::current_exception();
        }
    while (retriesLeft-- > 0 && !limited.IsCancelled());

    Tell("A request failed", OnRequestFailed, error, options.showNetworkIssuesErrorOnFail);
    std::rethrow_exception(error);
}
}
