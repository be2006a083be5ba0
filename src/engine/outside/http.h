#pragma once

#include "engine/base/ordered_map.h"
#include "engine/tasks/task.h"

#include <string>

namespace engine
{
enum class HttpMethod : int
{
    Get,
    Post
};

struct HttpRequest
{
    std::string url;
    HttpMethod method = HttpMethod::Get;
    OrderedMap<std::string, std::string> headers;
    std::string body; // of a post
};

struct HttpResponse
{
    int status = 0;
    OrderedMap<std::string, std::string> headers; // names in small letters
    std::string body;

    bool IsSuccessful() const { return status >= 200 && status < 300; }
};

// Talks to web servers while the game goes on. Certificates are checked; redirections are followed.
struct Http
{
    // Whatever the server answers is a result, also "not found". No answer is an error. Cancelling aborts it at once.
    static Task<HttpResponse> SendAsync(HttpRequest request, CancellationToken token = {});

    // The loop calls it once a frame; requests end inside it.
    static void Poll();
};
}
