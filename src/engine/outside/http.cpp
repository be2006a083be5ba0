#include "engine/outside/http.h"

#include "engine/text/text.h"

#include <curl/curl.h>

#include <stdexcept>
#include <unistd.h>
#include <vector>

namespace engine
{
namespace
{
std::size_t TakeBody(char* data, std::size_t, std::size_t size, void* response)
{
    static_cast<HttpResponse*>(response)->body.append(data, size);
    return size;
}

std::size_t TakeHeader(char* data, std::size_t, std::size_t size, void* response)
{
    auto& headers = static_cast<HttpResponse*>(response)->headers;
    std::string_view line(data, size);
    auto colon = line.find(':');
    if (line.starts_with("HTTP/")) // the answer after a redirection begins anew
        headers.clear();
    else if (colon != line.npos)
        headers[ToLower(line.substr(0, colon))] = Trim(line.substr(colon + 1));
    return size;
}

// All requests that are on their way. Never freed: a task may end while the program does.
CURLM* Running()
{
    static CURLM* running = []
    {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        return curl_multi_init();
    }();
    return running;
}
int RunningCount = 0;
const pid_t Program = getpid();

// One request on its way, which ends with whoever waits for it. The library keeps pointers into it, so it stays where
// it is.
class Transfer
{
public:
    explicit Transfer(HttpRequest request)
        : _request(std::move(request))
    {
        bool isPost = _request.method == HttpMethod::Post;
        Set(CURLOPT_PRIVATE, this);
        Set(CURLOPT_URL, _request.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 10L);
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_ERRORBUFFER, _error);
        Set(CURLOPT_WRITEFUNCTION, TakeBody);
        Set(CURLOPT_WRITEDATA, &_response);
        Set(CURLOPT_HEADERFUNCTION, TakeHeader);
        Set(CURLOPT_HEADERDATA, &_response);
        if (isPost)
        {
            Set(CURLOPT_POST, 1L);
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_request.body.size()));
            Set(CURLOPT_POSTFIELDS, _request.body.data());
            AddHeader("Content-Type:"); // nothing but what the caller says
            AddHeader("Expect:");       // would wait a second for a server that doesn't know it
        }
        for (auto& [name, value] : _request.headers)
            AddHeader(name + ": " + value);
        Set(CURLOPT_HTTPHEADER, _headers.get());
        curl_multi_add_handle(Running(), _handle.get());
        RunningCount++;
    }
    ~Transfer()
    {
        curl_multi_remove_handle(Running(), _handle.get());
        RunningCount--;
    }
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    HttpResponse TakeResponse(CURLcode result)
    {
        if (result != CURLE_OK)
            throw std::runtime_error(_request.url + ": " + (*_error ? _error : curl_easy_strerror(result)));
        long status = 0;
        curl_easy_getinfo(_handle.get(), CURLINFO_RESPONSE_CODE, &status);
        _response.status = static_cast<int>(status);
        return std::move(_response);
    }

    CompletionSource<CURLcode> Ended;

private:
    void Set(CURLoption option, auto value) { curl_easy_setopt(_handle.get(), option, value); }
    void AddHeader(const std::string& line)
    {
        if (line.find_first_of("\r\n") != line.npos)
            throw std::invalid_argument("A header has more than one line: " + line);
        _headers.reset(curl_slist_append(_headers.release(), line.c_str()));
    }

    HttpRequest _request;
    HttpResponse _response;
    char _error[CURL_ERROR_SIZE] = "";
    std::unique_ptr<curl_slist, void (*)(curl_slist*)> _headers{nullptr, curl_slist_free_all};
    std::unique_ptr<CURL, void (*)(CURL*)> _handle{curl_easy_init(), curl_easy_cleanup};
};
}

Task<HttpResponse> Http::SendAsync(HttpRequest request, CancellationToken token)
{
    token.ThrowIfCancelled();
    Transfer transfer(std::move(request));
    auto registration = token.Register([ended = transfer.Ended] { ended.SetCancelled(); });
    auto result = co_await transfer.Ended.Task();
    co_return transfer.TakeResponse(result);
}

void Http::Poll()
{
    // A copy of the program (fork) has the same connections, and would take the answers away.
    if (RunningCount == 0 || getpid() != Program)
        return;
    int count = 0;
    curl_multi_perform(Running(), &count);
    // Who waits may start or cancel others, so first all that ended are known.
    std::vector<std::pair<CompletionSource<CURLcode>, CURLcode>> ended;
    while (auto* message = curl_multi_info_read(Running(), &count))
    {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        ended.emplace_back(transfer->Ended, message->data.result);
    }
    for (auto& [transfer, result] : ended)
        transfer.SetResult(result);
}
}
