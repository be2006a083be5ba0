/*
 * Checks the HTTP client against a small local server. SendAsync hands back a task, and answers
 * arrive while Http::Poll is called, so the tests poll until their tasks are done. Covered are
 * redirects and headers, cancelling, a forked copy of the process, failed requests, and requests
 * whose waiting tasks were destroyed.
 */
#include "engine/outside/http.h"
#include "tests/engine/local_server.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

#include <atomic>
#include <sys/wait.h>

using namespace engine;
using testing::HasSubstr;
using testing::Not;

namespace
{
// Gives up after 5000 rounds of at least a millisecond without reporting it; the checks that
// follow must notice that the condition was not met.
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
    // Zero bytes show that a body is not cut at the first of them.
    std::string bytes(100'000, '\0');
    LocalServer server(
        [&](const std::string& request)
        {
            if (request.starts_with("GET /moved "))
                return Answer("302 Found", "Location: /file\r\nOld: 1\r\n", "gone");
            if (request.starts_with("GET /file "))
                return Answer("200 OK", "X-Kind:  config \r\n", bytes);
            // Sends the request back as the body, so the test can look at what went over the wire.
            return Answer("404 Not Found", "", request);
        });
    auto file = Http::SendAsync({.url = server.Url("/moved")});
    auto post = Http::SendAsync({.url = server.Url("/log"),
                                 .method = HttpMethod::Post,
                                 .headers = {{"Content-Type", "application/json"}, {"X-Key", "7"}},
                                 .body = "{\"a\":1}"});
    auto empty = Http::SendAsync({.url = server.Url("/log"), .method = HttpMethod::Post});
    // Nothing has been polled yet, so the task cannot be done.
    EXPECT_FALSE(file.IsDone());
    PollUntil([&] { return file.IsDone() && post.IsDone() && empty.IsDone(); });

    EXPECT_EQ(file.Result().status, 200);
    EXPECT_EQ(file.Result().body, bytes);
    // The name is found in lower case, and the spaces around the value are gone.
    EXPECT_EQ(file.Result().headers["x-kind"], "config");
    // Headers of the redirect do not mix with those of the final answer.
    EXPECT_FALSE(file.Result().headers.Contains("old"));

    // A 404 is still a result with a body, not an error of the task.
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
    // No poll lies between the cancel and this check: the tasks end within Cancel itself.
    EXPECT_TRUE(first.IsCancelled());
    EXPECT_TRUE(second.IsCancelled());
    // With a token that is already cancelled, the task comes back cancelled.
    EXPECT_TRUE(Http::SendAsync({.url = server.Url("/")}, cancellation.Token()).IsCancelled());
    Http::Poll();
}

TEST(Http, LeavesAnswersToTheGameAndNotToItsCopies)
{
    // The handler blocks until the test sets mayAnswer, while the test itself goes on in another
    // thread; hence the atomics.
    std::atomic<bool> isAsked = false, mayAnswer = false;
    LocalServer server(
        [&](const std::string&)
        {
            isAsked = true;
            mayAnswer.wait(false);
            return Answer("200 OK", "", "all of it");
        });
    auto task = Http::SendAsync({.url = server.Url("/")});
    PollUntil([&] { return isAsked.load(); });
    mayAnswer = true;
    mayAnswer.notify_all();
    std::this_thread::sleep_for(std::chrono::milliseconds(20)); // it is there, and nobody has looked yet
    // The child inherits the open connection along with its own copy of the task. Its polls must
    // not take the answer away from the parent.
    pid_t copy = fork();
    if (copy == 0)
    {
        for (int i = 0; i < 20; i++)
            Http::Poll();
        // The exit status carries the result: 0 means that the copy heard nothing. _exit skips the
        // exit handlers and destructors that belong to the parent's test run.
        _exit(task.IsDone());
    }
    // Starts at -1, so a failed waitpid cannot pass for success.
    int status = -1;
    waitpid(copy, &status, 0);
    EXPECT_EQ(status, 0);
    PollUntil([&] { return task.IsDone(); });
    EXPECT_EQ(task.Result().body, "all of it");
}

TEST(Http, NoAnswerIsAnError)
{
    // A closed port, a scheme other than HTTP and a text that is no address all fail through the
    // task, with the address first in the message.
    for (std::string url : {"http://127.0.0.1:1/closed", "file:///etc/passwd", "not an address"})
    {
        auto task = Http::SendAsync({.url = url});
        PollUntil([&] { return task.IsDone(); });
        EXPECT_TRUE(task.IsFaulted());
        EXPECT_THAT(task.ErrorMessage(), testing::StartsWith(url + ": "));
    }
    // The line break would smuggle a second header into the request, so it is refused with an
    // error of its own.
    auto forged = Http::SendAsync({.url = "http://x", .headers = {{"Name", "a\r\nOther: b"}}});
    EXPECT_THROW(forged.Result(), std::invalid_argument);
}

// As when the game is closed while a report is on its way: the next game hears nothing of it.
TEST(Http, ARequestEndsWithThoseWhoWait)
{
    std::vector<std::string> errors;
    auto listener = NoteLog(errors, Severity::Error);
    HttpRequest unanswered{.url = "http://127.0.0.1:1/closed"};
    Forget(Http::SendAsync(unanswered));
    DestroyWaitingTasks();
    // Sends the same request again and waits for its failure, which gives the first one time to be
    // heard if it were still alive. This error goes to Result and not to the log.
    auto next = Http::SendAsync(unanswered);
    PollUntil([&] { return next.IsDone(); });
    EXPECT_THROW(next.Result(), std::runtime_error);
    EXPECT_THAT(errors, testing::IsEmpty());
}
}
