/*
 * Serves HTTP on the loopback address from a thread of its own, so that tests can talk to a real
 * socket. The constructor opens the socket and starts Serve, which reads one request at a time,
 * passes it to the given function and writes back what that returns. Connections left unanswered
 * stay open until the destructor, which first ends the thread. Answer builds a complete response
 * for the function to return.
 */
#pragma once

#include <arpa/inet.h>
#include <functional>
#include <netinet/in.h>
#include <string>
#include <sys/socket.h>
#include <sys/time.h>
#include <thread>
#include <unistd.h>
#include <vector>

namespace engine
{
// Answers every connection with what `answer` makes of the request; an empty answer leaves it waiting.
class LocalServer
{
public:
    // The function runs on the server's thread, so what it shares with the test needs its own
    // protection.
    explicit LocalServer(std::function<std::string(const std::string& request)> answer)
        : _answer(std::move(answer))
        , _socket(socket(AF_INET, SOCK_STREAM, 0))
    {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof(address);
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 8);
        // The port was left at 0, so the system picks a free one, and only this call tells which.
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        _url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        _thread = std::thread([this] { Serve(); });
    }
    ~LocalServer()
    {
        // Shutting the socket down makes the blocked accept fail, which ends the loop in Serve.
        // The thread must be joined before _waiting is read here, since it adds to that list.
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
            // Whoever stops in the middle of a request keeps nobody else waiting for ever.
            timeval patience{.tv_sec = 5};
            setsockopt(client, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof(patience));
            std::string request;
            char buffer[4096];
            // A request is whole once the blank line has come and, if a length is given, that many
            // bytes after it. With the blank line at 40 and a length of 3, that is 40 + 4 + 3 = 47
            // bytes; 16 skips "Content-Length: " itself.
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
                // Zero means that the client has closed its side; a negative result is an error or
                // the timeout.
                if (got <= 0)
                    break;
                request.append(buffer, got);
            }
            if (!isWhole())
            {
                close(client);
                continue;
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

// Each header passed in must end with its own line break, because the one added after them makes
// the blank line before the body.
inline std::string Answer(const std::string& status, const std::string& headers, const std::string& body)
{
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" +
           headers + "\r\n" + body;
}
}
