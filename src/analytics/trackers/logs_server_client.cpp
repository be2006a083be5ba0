#include "analytics/trackers/logs_server_client.h"

namespace velmora
{
Task<HttpResponse> LogsServerClient::Post(std::string url, std::string bodyString, RequestOptions options,
                                          CancellationToken token)
{
    if (!url.starts_with("local/"))
        co_return co_await _web.Post(std::move(url), std::move(bodyString), std::move(options), std::move(token));
    co_await _standIn.PostAsync(Json::Parse(bodyString));
    co_return HttpResponse{.status = 200};
}
}
