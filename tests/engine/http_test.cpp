#include "engine/outside/http.h"

#include <gmock/gmock.h>

#include <arpa/inet.h>
#include <atomic>
#include <netinet/in.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

using namespace engine;
using testing::HasSubstr;
using testing::Not;

namespace
{
// Answers every connection with what `answer` makes of the request; an empty answer leaves it waiting.
class LocalServer
{
public:
    explicit LocalServer(std::function<std::string(const std::string& request)> answer)
        : _answer(std::move(answer))
        , _socket(socket(AF_INET, SOCK_STREAM, 0))
    {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof(address);
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 8);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        _url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        _thread = std::thread([this] { Serve(); });
    }
    ~LocalServer()
    {
        shutdown(_socket, SHUT_RDWR);
        _thread.join();
        close(_socket);
        for (int left : _waiting)
            close(left);
    }
    std::string Url(const std::string& path) const { return _url + path; }

private:
    void Serve()
    {
        for (int client; (client = accept(_socket, nullptr, nullptr)) >= 0;)
        {
            std::string request;
            char buffer[4096];
            auto isWhole = [&]
            {
                auto end = request.find("\r\n\r\n");
                auto length = request.find("Content-Length: ");
                return end != request.npos &&
                       (length == request.npos || request.size() >= end + 4 + std::stoul(request.substr(length + 16)));
            };
            while (!isWhole())
            {
                auto got = read(client, buffer, sizeof(buffer));
                if (got <= 0)
                    break;
                request.append(buffer, got);
            }
            auto answer = _answer(request);
            if (answer.empty())
            {
                _waiting.push_back(client);
                continue;
            }
            (void)!write(client, answer.data(), answer.size());
            close(client);
        }
    }

    std::function<std::string(const std::string&)> _answer;
    int _socket;
    std::string _url;
    std::vector<int> _waiting;
    std::thread _thread;
};

std::string Answer(const std::string& status, const std::string& headers, const std::string& body)
{
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" +
           headers + "\r\n" + body;
}

void PollUntil(auto condition)
{
    for (int i = 0; i < 5000 && !condition(); i++)
    {
        Http::Poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

TEST(Http, GetsAndPosts)
{
    std::string bytes(100'000, '\0');
    LocalServer server(
        [&](const std::string& request)
        {
            if (request.starts_with("GET /moved "))
                return Answer("302 Found", "Location: /file\r\nOld: 1\r\n", "gone");
            if (request.starts_with("GET /file "))
                return Answer("200 OK", "X-Kind:  config \r\n", bytes);
            return Answer("404 Not Found", "", request);
        });
    auto file = Http::SendAsync({.url = server.Url("/moved")});
    auto post = Http::SendAsync({.url = server.Url("/log"),
                                 .method = HttpMethod::Post,
                                 .headers = {{"Content-Type", "application/json"}, {"X-Key", "7"}},
                                 .body = "{\"a\":1}"});
    auto empty = Http::SendAsync({.url = server.Url("/log"), .method = HttpMethod::Post});
    EXPECT_FALSE(file.IsDone());
    PollUntil([&] { return file.IsDone() && post.IsDone() && empty.IsDone(); });

    EXPECT_EQ(file.Result().status, 200);
    EXPECT_EQ(file.Result().body, bytes);
    EXPECT_EQ(file.Result().headers["x-kind"], "config");
    EXPECT_FALSE(file.Result().headers.Contains("old"));

    EXPECT_FALSE(post.Result().IsSuccessful());
    EXPECT_THAT(post.Result().body, HasSubstr("POST /log HTTP/1.1\r\n"));
    EXPECT_THAT(post.Result().body, HasSubstr("Content-Type: application/json\r\n"));
    EXPECT_THAT(post.Result().body, HasSubstr("X-Key: 7\r\n"));
    EXPECT_THAT(post.Result().body, testing::EndsWith("\r\n\r\n{\"a\":1}"));
    EXPECT_THAT(empty.Result().body, Not(HasSubstr("Content-Type")));
}

TEST(Http, CancellingAbortsAtOnce)
{
    std::atomic<int> asked = 0;
    LocalServer server(
        [&](const std::string&)
        {
            asked++;
            return std::string();
        });
    CancellationSource cancellation;
    auto first = Http::SendAsync({.url = server.Url("/")}, cancellation.Token());
    auto second = Http::SendAsync({.url = server.Url("/")}, cancellation.Token());
    PollUntil([&] { return asked == 2; });
    EXPECT_EQ(asked, 2);
    EXPECT_FALSE(first.IsDone());
    cancellation.Cancel();
    EXPECT_TRUE(first.IsCancelled());
    EXPECT_TRUE(second.IsCancelled());
    EXPECT_TRUE(Http::SendAsync({.url = server.Url("/")}, cancellation.Token()).IsCancelled());
    Http::Poll();
}

TEST(Http, NoAnswerIsAnError)
{
    for (std::string url : {"http://127.0.0.1:1/closed", "file:///etc/passwd", "not an address"})
    {
        auto task = Http::SendAsync({.url = url});
        PollUntil([&] { return task.IsDone(); });
        EXPECT_TRUE(task.IsFaulted());
        EXPECT_THAT(task.ErrorMessage(), testing::StartsWith(url + ": "));
    }
    EXPECT_THROW(Forget(Http::SendAsync({.url = "http://x", .headers = {{"Name", "a\r\nOther: b"}}})),
                 std::invalid_argument);
}
}
