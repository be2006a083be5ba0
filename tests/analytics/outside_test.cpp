#include "account/cloud_platform/firebase_initializer.h"
#include "account/user_model.h"
#include "analytics/push_notification_analytics_tracker.h"
#include "analytics/trackers/firebase_analytics_event_tracker.h"
#include "analytics/trackers/singular_service.h"
#include "engine/loop/application.h"
#include "engine/outside/files.h"
#include "engine/text/text.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "services/analytics_sdk.h"
#include "services/attribution_sdk.h"
#include "services/cloud_platform.h"
#include "services/push_messages.h"
#include "tests/analytics/heard_events.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace
{
class Outside : public testing::Test
{
protected:
    // Without the time.
    std::vector<std::string> Written() const
    {
        std::vector<std::string> lines;
        auto text = ReadText(log.File());
        // Keeps each line from "to" on, which cuts off the time before it. A line without it, such
        // as the empty one after the last line break, is skipped.
        for (auto line : Split(text, '\n'))
            if (auto to = line.find("\"to\""); to != line.npos)
                lines.emplace_back(line.substr(to));
        return lines;
    }

    // Declared before the log, which writes into it, so it is removed after the log is gone.
    TemporaryFolder folder;
    services::ReportLog log{folder.Path() / "reports.jsonl"};
    InMemoryPlayerPrefsRepository preferences;
};

class Attribution : public Outside
{
protected:
    Attribution()
    {
        // Set before the service is initialized, as a build that isn't for debugging. The setting
        // is global, so the destructor puts the current one back.
        Env::SetBuildConfig({.IsDebug = false});
        service->Initialize();
    }
    ~Attribution() override { Env::SetBuildConfig(EngineCloudBuildInfoConfig::Current()); }
    Task<> Track(AnalyticsEvent event, AnalyticsRecord record) { return service->TrackEventAsync(event, record); }

    UserModel user{preferences};
    services::AttributionSdk sdk{log};
    // Declared last, because it is made from the user and the sdk above.
    std::shared_ptr<SingularService> service = Make<SingularService>(sdk, user, nullptr, CancellationToken());
};

TEST_F(Attribution, HearsOfPurchasesAndAdsInItsOwnTerms)
{
    // Sent before there is a user id, and still reported. The id follows as a line of its own when
    // it is set.
    Forget(Track(AnalyticsEvent::Level100_24H, {{"coins", 5}}));
    user.SetUserId("ada");
    // The product is taken out of the parameters and reported by itself, so "coins" remains as the
    // one attribute.
    Forget(
        Track(AnalyticsEvent::PaymentSuccess, {{"purchased_product", Json::Object({{"id", "coins"}})}, {"coins", 7}}));
    Forget(Track(AnalyticsEvent::AdRevenuePaid, {{"ad_platform", "p"},
                                                 {"currency", "USD"},
                                                 {"ad_revenue", 0.0123},
                                                 {"ad_unit_id", "u"},
                                                 {"network_name", "n"},
                                                 {"placement", "here"}}));
    EXPECT_THAT(
        Written(),
        ElementsAre(
            R"("to":"attribution","initialized":true})",
            R"("to":"attribution","event":"Level100_24H","attributes":{"coins":5}})",
            R"("to":"attribution","user_id":"ada"})",
            R"("to":"attribution","purchase":"PaymentSuccess","product":{"id":"coins"},"attributes":{"coins":7},"restored":false})",
            R"("to":"attribution","ad_revenue":0.0123,"ad_platform":"p","currency":"USD","ad_unit_id":"u","network_name":"n","placement":"here"})"));
    // A missing parameter makes the task fail with a message that names it; nothing is thrown at
    // the caller.
    EXPECT_THAT(Track(AnalyticsEvent::AdRevenuePaid, {{"ad_platform", "p"}}).ErrorMessage(), HasSubstr("currency"));
}

TEST_F(Outside, LongReportsMakePlaceWhileTheGameRuns)
{
    constexpr std::size_t Line = 1 << 20;
    // The letters alone add up to LongestFile, and what is written around them takes the file past
    // it. So the next report begins an empty file and is the one line found there.
    for (std::size_t size = 0; size < services::ReportLog::LongestFile; size += Line)
        log.Write("logs", {{"words", std::string(Line, 'a')}});
    log.Write("logs", {});
    EXPECT_THAT(Written(), ElementsAre(R"("to":"logs"})"));
}

TEST_F(Outside, AnalyticsHearWhoPlaysAsSoonAsTheyCanBeReached)
{
    std::string problems;
    auto listener = NoteLog(problems);
    services::AnalyticsSdk sdk(log);
    services::CloudPlatform platform;
    FirebaseInitializer initializer(platform);
    UserModel user(preferences);
    auto tracker = Make<FirebaseAnalyticsEventTracker>(sdk, initializer, user, CancellationToken());
    tracker->Initialize();
    // Nobody can be told yet. When the connection is back, the id that counts is the latest: "ada"
    // is never reported, "bo" is.
    user.SetUserId("ada");
    initializer.Initialize();
    sdk.switches.isOffline = true;
    user.SetUserId("bo");
    // Being offline is nothing to complain about in the log.
    EXPECT_EQ(problems, "");
    sdk.switches.isOffline = false;
    // The id goes out before the event, so the event already belongs to the right player.
    Forget(tracker->TrackEventAsync(AnalyticsEvent::LevelStart, {{"coins", 5}}));
    EXPECT_THAT(Written(), ElementsAre(R"("to":"analytics","properties":{"user_id":"bo"}})",
                                       R"("to":"analytics","event":"level_start","parameters":{"coins":5}})"));
}

TEST_F(Outside, MessagesToThePlayerAreReportedAndTheTokenIsNot)
{
    std::string lines;
    // Listens from Info upwards and before anything starts, so a token written to the log at that
    // level or above would be noticed at the end.
    auto listener = NoteLog(lines, Severity::Info);
    services::PushMessages messages(folder.Path() / "push", log);
    SessionModel session(preferences);
    HeardEvents events;
    std::vector<std::string> heard;
    events.Tracked.Add(&heard, [&](AnalyticsEvent event, auto& record)
                       { heard.push_back(std::string(EnumName(event)) + " " + Json(record).Write()); });
    auto tracker = Make<PushNotificationAnalyticsTracker>(messages, session, events, preferences);
    tracker->Initialize();
    auto token = preferences.GetString(PushNotificationAnalyticsTracker::FirebaseMessagingTokenPlayerPrefsKey, "");
    EXPECT_FALSE(token.empty());

    // The file's name becomes the message's id. Of its data, "trigger" is reported and "room" is
    // left out.
    WriteFile(folder.Path() / "push/m1.json",
              R"({"type": "gift", "title": "A gift", "opened": true, "data": {"trigger": "spring", "room": "2"}})");
    Application::PutAway();
    EXPECT_THAT(
        heard,
        ElementsAre(
            R"(UserMessage {"channel":"push","sub_channel":"product","message_id":"m1","message_name":"A gift","message_status":"opened","trigger":"spring"})"));
    EXPECT_EQ(session.PushMessageId, "m1");
    // Comes while the game runs, without a title and not opened: its type takes the place of the
    // name, and its status is "in_app".
    messages.MessageReceived({.id = "m2", .type = "news"});
    EXPECT_THAT(heard.back(), HasSubstr(R"("message_name":"news","message_status":"in_app"})"));
    EXPECT_THAT(lines, Not(HasSubstr(token)));
}

TEST_F(Outside, MessagesToThePlayerWaitWhileNobodyCanBeReached)
{
    services::PushMessages messages(folder.Path() / "push", log);
    std::string heard;
    messages.TokenReceived.Add(&heard, [&](auto&) { heard += "token "; });
    messages.MessageReceived.Add(&heard, [&](auto& message) { heard += message.id + " "; });
    WriteFile(folder.Path() / "push/m1.json", "{}");
    // Set before the start, so the first attempt already fails. Neither the token nor the file is
    // lost: both arrive the next time the game is put away, the token first.
    messages.switches.fails = true;
    messages.Start();
    Application::PutAway();
    EXPECT_EQ(heard, "");
    messages.switches.fails = false;
    Application::PutAway();
    EXPECT_EQ(heard, "token m1 ");
}
}
