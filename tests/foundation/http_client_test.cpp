/*
 * Sends real requests from the client to a local server and pumps frames with PlayUntil until the
 * tasks end. The server's handler counts requests and decides between 503 and 200, while the
 * failure event fills a list with its show flag. The tests compare both with the task's own
 * outcome, so retries, reports and results are checked together.
 */
#include "foundation/http/http_client.h"
#include "tests/engine/local_server.h"
#include "tests/engine/play_until.h"

#include <gmock/gmock.h>

#include <atomic>

using namespace velmora;

namespace
{
class GameServerTest : public testing::Test
{
protected:
    // Both counters stand before the server because its handler uses them: they are built earlier
    // and destroyed later.
    std::atomic<int> asked = 0;
    std::atomic<int> failures = 0; // how many requests fail before one succeeds
    LocalServer server{[this](const std::string& request)
                       {
                           if (request.starts_with("GET /silent "))
                               return std::string();
                           // The count before the increment is compared, so with two failures
                           // requests 0 and 1 get 503 and the third gets 200. Other paths get
                           // their own request back as the body.
                           return asked++ < failures
                                      ? Answer("503 Service Unavailable", "", "")
                                      : Answer("200 OK", "", request.starts_with("GET /json ") ? "[1, 2]" : request);
                       }};
    std::vector<bool> reported;
    EngineWebRequestHttpClient client;

    GameServerTest()
    {
        client.OnRequestFailed.Add(this, [this](const std::exception_ptr&, bool show) { reported.push_back(show); });
    }
};

TEST_F(GameServerTest, RetriesWhatMayBeAskedTwice)
{
    struct Case
    {
        bool retryable;
        int failures, attempts;
        bool succeeds;
    };
    // With nine failures the client stops after four attempts, the first and three retries; what
    // isn't retryable is asked once.
    for (auto [retryable, fail, attempts, succeeds] :
         {Case{true, 2, 3, true}, Case{true, 9, 4, false}, Case{false, 1, 1, false}, Case{false, 0, 1, true}})
    {
        asked = 0;
        failures = fail;
        reported.clear();
        auto task = client.Get(server.Url("/"), {.showNetworkIssuesErrorOnFail = true, .retryable = retryable}, {});
        PlayUntil([&] { return task.IsDone(); });
        EXPECT_EQ(task.IsSuccessful(), succeeds);
        EXPECT_EQ(asked, attempts);
        // A request that fails for good is reported once, however many attempts it took.
        EXPECT_EQ(reported, succeeds ? std::vector<bool>() : std::vector{true});
        if (!succeeds)
            EXPECT_THAT(task.ErrorMessage(), testing::HasSubstr("503"));
    }
}

TEST_F(GameServerTest, GivesUpAfterHalfAMinute)
{
    auto task = client.Get(server.Url("/silent"), {.retryable = true}, {});
    PlayUntil([&] { return task.IsDone(); }, 0.5);
    EXPECT_TRUE(task.IsCancelled());
    // Running out of time ends as cancelled but is still reported, with false since the options
    // didn't ask to show it.
    EXPECT_EQ(reported, std::vector{false});

    CancellationSource cancellation;
    auto cancelled = client.Get(server.Url("/silent"), {.retryable = true}, cancellation.Token());
    cancellation.Cancel();
    EXPECT_TRUE(cancelled.IsCancelled());
}

TEST_F(GameServerTest, SpeaksJson)
{
    auto post = client.Post(server.Url("/log"), "{}", {.headers = {{"X-Key", "7"}}}, {});
    auto list = client.Get<std::vector<int>>(server.Url("/json"));
    auto wrong = client.Get<std::string>(server.Url("/json"));
    for (auto& task : std::vector<AnyTask>{post, list, wrong})
        PlayUntil([&] { return task.IsDone(); });
    // The body is the echoed request, so the headers the client sent can be read in it.
    EXPECT_THAT(post.Result().body, testing::HasSubstr("Content-Type: application/json; charset=UTF-8\r\n"));
    EXPECT_THAT(post.Result().body, testing::HasSubstr("X-Key: 7\r\n"));
    EXPECT_EQ(list.Result(), (std::vector{1, 2}));
    EXPECT_TRUE(wrong.IsFaulted());
    EXPECT_TRUE(reported.empty()) << "the request itself went well";
}
}
