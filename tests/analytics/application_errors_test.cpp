#include "analytics/application_errors_tracker.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;
using testing::IsEmpty;

namespace
{
// Takes the reports, and has troubles of its own with them.
struct LogsServer : IServerLogController
{
    std::vector<std::string> errors;
    void SendClientLog(std::string, AnalyticsEventParametersBuilder) override {}
    Task<> DeliverClientLogAsync(std::string, std::string) override { return DoneTask(); }
    void SendClientError(std::string message, AnalyticsEventParametersBuilder parameters) override
    {
        errors.push_back(message + " " + parameters.GetParameterValue("error_type").ToText());
        if (message == "lost")
        {
            LogError("while sending");
            throw std::runtime_error("no server");
        }
    }
};

TEST(ApplicationErrors, AreReportedOnceWithTheNextFrame)
{
    CallStack::Here().ToText(); // or else the first one waits for this
    LogsServer server;
    auto tracker = Make<ApplicationErrorsTracker>(server);
    tracker->Initialize();
    LogWarning("nothing to speak of");
    LogError("broken");
    EXPECT_THAT(server.errors, IsEmpty());
    tracker->Tick();
    tracker->Tick();
    EXPECT_THAT(server.errors, ElementsAre("broken exception"));
    LogException(std::make_exception_ptr(std::runtime_error("thrown")));
    EXPECT_THAT(server.errors, ElementsAre("broken exception", "thrown exception")) << "at once";

    // What can't be reported isn't tried again in every frame, and what goes wrong meanwhile isn't lost.
    LogError("lost");
    EXPECT_THROW(tracker->Tick(), std::runtime_error);
    tracker->Tick();
    tracker->Tick();
    EXPECT_EQ(server.errors.size(), 4);
    EXPECT_EQ(server.errors.back(), "while sending exception");

    tracker->Dispose();
    LogError("too late");
    tracker->Tick();
    EXPECT_EQ(server.errors.size(), 4);
}
}
