/*
 * Sends events, logs and errors through two analytics controllers and checks what arrives outside.
 * Outside plays the logs server and the SDK at once and notes one line per successful call, so the
 * order across both can be compared. SendAnalyticsController gets two such trackers, to see that
 * one failing leaves the other working, while ServerLogController gets the first in both roles.
 * Failures end up in problems through the log listener.
 */
#include "analytics/send_analytics_controller.h"
#include "analytics/server_log_controller.h"
#include "tests/engine/log_notes.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace
{
// A missing key becomes "-", so a heard line keeps its fields and shows what a record lacks.
std::string Text(const AnalyticsRecord& record, const char* key)
{
    return record.Contains(key) ? record.Find(key)->ToText() : "-";
}

// Everybody outside at once: the logs server and the SDK. Each can fail.
struct Outside : IRestApiAnalyticsEventTracker, IFirebaseAnalyticsEventTracker
{
    std::vector<std::string> heard;
    bool serverFails = false, sdkFails = false;

    Task<> TrackEventAsync(AnalyticsEvent, AnalyticsRecord record) override
    {
        // The event is dropped, since the record already carries it as message and bi_event.
        return TrackEventAsync(std::move(record));
    }
    Task<> TrackEventAsync(AnalyticsRecord record) override
    {
        if (serverFails)
            throw std::runtime_error("no server");
        heard.push_back("server " + Text(record, "log_type") + " " + Text(record, "message") + " " +
                        Text(record, "bi_event"));
        co_return;
    }
    Task<> TrackClientErrorAsync(std::string name, AnalyticsRecord record) override
    {
        if (sdkFails)
            throw std::runtime_error("no SDK");
        heard.push_back("sdk " + name + " " + Text(record, "message"));
        co_return;
    }
};

struct Envelope : IEnvelopeParametersBuilder
{
    void Build(AnalyticsEventParametersBuilder& parameters) const override { parameters.SetUserLevel(3); }
};

struct NoTaps : IAnalyticsEventFilter
{
    // True lets an event pass, so a ScreenTap is the one held back.
    bool Filter(AnalyticsEvent event) const override { return event != AnalyticsEvent::ScreenTap; }
};

class Reporting : public testing::Test
{
protected:
    std::shared_ptr<Outside> first = Make<Outside>(), second = Make<Outside>();
    // Envelope, filter and logging are declared before the controllers that are handed them, so
    // they are built earlier and destroyed later.
    Envelope envelope;
    NoTaps filter;
    DebugAnalyticsLoggingConfiguration logging{nullptr};
    std::shared_ptr<SendAnalyticsController> analytics = Make<SendAnalyticsController>(
        All<IAnalyticsEventTracker>{static_cast<IRestApiAnalyticsEventTracker*>(first.get()),
                                    static_cast<IRestApiAnalyticsEventTracker*>(second.get())},
        All<IEnvelopeParametersBuilder>{&envelope}, All<IAnalyticsEventFilter>{&filter}, logging);
    std::shared_ptr<ServerLogController> log = Make<ServerLogController>(
        All<IRestApiAnalyticsEventTracker>{first.get()}, All<IEnvelopeParametersBuilder>{&envelope}, *first);
    std::vector<std::string> problems;
    LogListener listener = NoteLog(problems);
};

TEST_F(Reporting, EveryTrackerHearsWhateverBecomesOfTheOthers)
{
    first->serverFails = true;
    analytics->TrackEvent(AnalyticsEvent::Level100_24H, AnalyticsEventParametersBuilder().SetMessage("own"));
    analytics->TrackEvent(AnalyticsEvent::ScreenTap);
    // One line for two events, as the tap was filtered. The event's name has replaced the message
    // "own", and bi_event is the same name in snake case.
    EXPECT_THAT(second->heard, ElementsAre("server bi Level100_24H level100_24_h"));
    EXPECT_THAT(problems, ElementsAre("Sending analytics event failed, tracker=\"Outside\", "
                                      "analyticsEvent=\"Level100_24H\",error=\"no server\""));
    analytics->IsTrackingEnabled = false;
    analytics->TrackEvent(AnalyticsEvent::LevelStart);
    EXPECT_EQ(second->heard.size(), 1u);
}

TEST_F(Reporting, ErrorsReachTheSdkOnceTheServerHasThem)
{
    log->SendClientLog("Low memory warning", {});
    log->SendClientError("It broke", AnalyticsEventParametersBuilder().SetMessage("own"));
    // A log goes to the server alone. An error goes there first and to the SDK second, and the
    // text given to the call wins over the builder's "own".
    EXPECT_THAT(first->heard, ElementsAre("server client_log Low memory warning -", "server client_error It broke -",
                                          "sdk client_error It broke"));
    EXPECT_THAT(problems, IsEmpty());
}

// A warning is nothing to report. An error would be, and again, in every frame.
TEST_F(Reporting, AnErrorThatCannotBeReportedIsNoneItself)
{
    first->sdkFails = true;
    log->SendClientError("It broke", {});
    // sdkFails is still set, so "no server" in the second problem shows that the SDK isn't tried
    // once the server has failed.
    first->serverFails = true;
    log->SendClientError("Again", {});
    EXPECT_THAT(problems, ElementsAre("Sending ClientError failed, message=\"It broke\", error=\"no SDK\"",
                                      "Sending ClientError failed, message=\"Again\", error=\"no server\""));
    EXPECT_THAT(first->heard, ElementsAre("server client_error It broke -"));
}
}
