#include "engine/outside/http.h"

#include "engine/text/text.h"

#include <curl/curl.h>

#include <map>
#include <stdexcept>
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

// One request on its way. The library keeps pointers into it, so it stays where it is.
class Transfer
{
public:
    explicit Transfer(HttpRequest request)
        : _request(std::move(request))
    {
        bool isPost = _request.method == HttpMethod::Post;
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
    }
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    CURL* Handle() const { return _handle.get(); }

    void Finish(CURLcode result)
    {
        Cancelling.Dispose();
        if (result == CURLE_OK)
        {
            long status = 0;
            curl_easy_getinfo(Handle(), CURLINFO_RESPONSE_CODE, &status);
            _response.status = static_cast<int>(status);
            Source.SetResult(std::move(_response));
            return;
        }
        const char* reason = *_error ? _error : curl_easy_strerror(result);
        Source.SetError(std::make_exception_ptr(std::runtime_error(_request.url + ": " + reason)));
    }

    CompletionSource<HttpResponse> Source;
    Disposable Cancelling;

private:
    void Set(CURLoption option, auto value) { curl_easy_setopt(Handle(), option, value); }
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

class Transfers
{
public:
    // Never freed: a task may be cancelled while the program ends.
    static Transfers& Instance()
    {
        static auto& instance = *new Transfers;
        return instance;
    }

    void Add(std::unique_ptr<Transfer> transfer)
    {
        auto* handle = transfer->Handle();
        curl_multi_add_handle(_multi, handle);
        _running.emplace(handle, std::move(transfer));
    }

    std::unique_ptr<Transfer> Remove(CURL* handle)
    {
        auto found = _running.extract(handle);
        if (!found)
            return nullptr;
        curl_multi_remove_handle(_multi, handle);
        return std::move(found.mapped());
    }

    void Poll()
    {
        if (_running.empty())
            return;
        int count = 0;
        curl_multi_perform(_multi, &count);
        // Who waits may start or cancel others, so all that ended leave the library first.
        std::vector<std::pair<std::unique_ptr<Transfer>, CURLcode>> ended;
        while (auto* message = curl_multi_info_read(_multi, &count))
        {
            auto result = message->data.result;
            ended.emplace_back(Remove(message->easy_handle), result);
        }
        for (auto& [transfer, result] : ended)
            transfer->Finish(result);
    }

private:
    Transfers()
    {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        _multi = curl_multi_init();
    }
    CURLM* _multi;
    std::map<CURL*, std::unique_ptr<Transfer>> _running;
};
}

Task<HttpResponse> Http::SendAsync(HttpRequest request, CancellationToken token)
{
    if (token.IsCancelled())
        return CancelledTask<HttpResponse>();
    auto transfer = std::make_unique<Transfer>(std::move(request));
    transfer->Cancelling = token.Register(
        [source = transfer->Source, handle = transfer->Handle()]
        {
            auto aborted = Transfers::Instance().Remove(handle);
            source.SetCancelled();
        });
    auto task = transfer->Source.Task();
    Transfers::Instance().Add(std::move(transfer));
    return task;
}

void Http::Poll()
{
    Transfers::Instance().Poll();
}
}
